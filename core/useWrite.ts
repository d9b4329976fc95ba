import { type QueryClient, type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query';
import { useRef } from 'react';

import { getErrorStatus } from './http/errors';
import { shownUserId } from './session/store';

interface Effects<Input, Result> {
  /** The cached records that the write changes, by the beginnings of their keys. */
  refreshes: readonly QueryKey[] | ((input: Input, result?: Result) => readonly QueryKey[]);
  /**
   * Puts what was sent or came back into the cached records at once. Reading them again can take long on a poor line, and
   * until then no screen may fall back to the old values.
   */
  shows?: (cache: QueryClient, result: Result, input: Input) => void;
  /**
   * Finds the record on the server that this input would make. It is asked before a further attempt when the answer to
   * the last one got lost: the server may have saved, and a second record would be a double.
   */
  findsMade?: (input: Input) => Promise<Result | undefined>;
  /**
   * Ends the write only when the records on show have been read again, where the server alone knows what it made of them.
   */
  endsRefreshed?: boolean;
  /** How long the answer is kept once no screen uses it; 0 for a secret. */
  gcTime?: number;
}

/**
 * A write that refreshes what it changed. It is done as soon as the server has answered; the records are read again behind
 * it, and the person goes on.
 */
export function useWrite<Input = void, Result = unknown>(
  write: (input: Input) => Promise<Result>,
  { refreshes, shows, findsMade, endsRefreshed, gcTime }: Effects<Input, Result>,
) {
  const queryClient = useQueryClient();
  const isAnswerLost = useRef(false);
  const refresh = (input: Input, result?: Result) => {
    const keys = typeof refreshes === 'function' ? refreshes(input, result) : refreshes;
    return Promise.all(keys.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
  };

  return useMutation({
    ...(gcTime !== undefined && { gcTime }),
    mutationFn: async (input: Input) => {
      const made = isAnswerLost.current ? await findsMade?.(input) : undefined;
      isAnswerLost.current = false;
      if (made !== undefined) return made;
      const writerId = shownUserId();
      try {
        return await write(input);
      } catch (failure) {
        const nextId = shownUserId();
        // It never ends then: the next person would be told of a failure that is none of theirs.
        if (writerId && nextId && nextId !== writerId) return new Promise<Result>(() => {});
        isAnswerLost.current = getErrorStatus(failure) === undefined;
        throw failure;
      }
    },
    onSuccess: (result, input) => {
      shows?.(queryClient, result, input);
      const refreshed = refresh(input, result);
      return endsRefreshed ? refreshed : undefined;
    },
    onError: (failure, input) => {
      if (isStale(getErrorStatus(failure))) void refresh(input);
    },
  });
}

/**
 * After such a failure what is on show may be wrong: without an answer the server may have saved, 404 is for what somebody
 * else has deleted, 409 for what somebody else has changed.
 */
const isStale = (status: number | undefined) => status === undefined || status === 404 || status === 409;
