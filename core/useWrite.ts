import {
  type Query,
  type QueryClient,
  type QueryKey,
  useMutation,
  type UseMutationOptions,
} from '@tanstack/react-query';
import { CanceledError } from 'axios';

import { getErrorStatus, isInDoubt, NotSent } from './http/errors';
import { queryClient } from './queryClient';
import { shownUserId } from './session/store';

interface Effects<Input, Result, List, Ahead> extends Pick<
  UseMutationOptions<Result, Error, Input, Ahead>,
  'gcTime' | 'mutationKey' | 'scope' | 'onMutate' | 'onError' | 'onSettled'
> {
  /** The cached records that the write changes, by the beginnings of their keys. */
  refreshes: readonly QueryKey[] | ((input: Input, result?: Result) => readonly QueryKey[]);
  /**
   * Puts what was sent or came back into the cached records at once. Reading them again can take long on a poor line, and
   * until then no screen may fall back to the old values.
   */
  shows?: (cache: QueryClient, result: Result, input: Input) => void;
  /** Ends the write only when the records on show have been read again: the server alone knows what it made of them. */
  endsRefreshed?: boolean;
  /** For what would be there twice if it were sent twice. */
  finds?: Finding<Input, Result, List>;
}

/** How the record is found that a request has made, though its answer got lost. */
export interface Finding<Input, Result, List> {
  /** Its kind, and whom it is for: a lost payment of one student doesn't hold up the next one's. */
  kind: (sent: Input) => QueryKey;
  /** The list that it comes into. A form that reads it when it opens needn't wait for it when it is sent. */
  list: (sent: Input) => { queryKey: QueryKey; queryFn: () => Promise<List> };
  /** The records in the list that say what was sent. */
  equal: (list: List, sent: Input) => readonly (Result & { id: string })[];
}

/**
 * A write that refreshes what it changed. It is done as soon as the server has answered; the records are read again behind
 * it, and the person goes on.
 */
export function useWrite<Input = void, Result = unknown, List = unknown, Ahead = unknown>(
  write: (input: Input) => Promise<Result>,
  { refreshes, shows, finds, endsRefreshed, ...options }: Effects<Input, Result, List, Ahead>,
) {
  const refresh = async (input: Input, result?: Result) => {
    const keys = typeof refreshes === 'function' ? refreshes(input, result) : refreshes;
    // A first reading that is under way would go on, and bring the old rows.
    const predicate = ({ state }: Query) => state.data === undefined;
    await Promise.all(keys.map((queryKey) => queryClient.cancelQueries({ queryKey, predicate })));
    await Promise.all(keys.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
  };

  const mutation = useMutation({
    ...options,
    mutationFn: async (input: Input) => {
      const writerId = shownUserId();
      let isShown = false;
      const send = async () => {
        const result = await write(input);
        shows?.(queryClient, result, input);
        isShown = true;
        return result;
      };
      try {
        const result = await (finds ? sendOnce(input, send, finds) : send());
        const refreshed = refresh(input, result);
        if (endsRefreshed || !isShown) await refreshed;
        return result;
      } catch (failure) {
        const nextId = shownUserId();
        // It never ends then: the next person would be told of a failure that is none of theirs.
        if (writerId && nextId && nextId !== writerId) return new Promise<Result>(() => {});
        if (failure instanceof NotSent) await refresh(input);
        else if (isOutdated(failure)) void refresh(input);
        throw failure;
      }
    },
  });
  const { isPending, error, variables } = mutation;
  /** What was sent, as long as nobody knows what became of it: the form goes on showing it. */
  const unanswered = isPending || (error && isInDoubt(error)) ? variables : undefined;
  return { ...mutation, unanswered };
}

/**
 * After such a failure what is on show may be wrong: without an answer the server may have saved, 404 is for what somebody
 * else has deleted, 409 for what somebody else has changed.
 */
const isOutdated = (failure: unknown) => isInDoubt(failure) || [404, 409].includes(getErrorStatus(failure)!);

type Sent = { input: string; answer: Promise<unknown> };
type Lost = { input: string; find: () => Promise<unknown> };

/** By person and kind. Both outlive the form, and the person's absence while somebody else uses the app. */
const underWay = new Map<string, Sent>();
export const lost = new Map<string, Lost>();

/**
 * Sends what makes a record, and makes no second one of it when its answer got lost and the person presses again, whatever
 * the form says by then. First it finds out what became of the former request: what that has made is the answer to the
 * same input. For another input nothing is sent, and the person is told.
 */
export function sendOnce<Input, Result, List>(
  input: Input,
  send: () => Promise<Result>,
  { kind, list, equal }: Finding<Input, Result, List>,
): Promise<Result> {
  const writerId = shownUserId();
  const key = JSON.stringify([writerId, kind(input)]);
  const text = JSON.stringify(input);

  const attempt = async () => {
    // While it waited for an earlier one, somebody else may have taken over: it would go out in their name.
    if (shownUserId() !== writerId) throw new CanceledError();
    const former = lost.get(key);
    const formerlyMade = await former?.find();
    lost.delete(key);
    if (formerlyMade && former?.input === text) return formerlyMade as Result;
    if (formerlyMade) throw new NotSent('ما أرسلته قبل قليل سُجِّل. راجعه، ثم أرسل الجديد.');

    const { queryKey, queryFn } = list(input);
    const shown = queryClient.getQueryState<List>(queryKey);
    const isUpToDate = shown?.data !== undefined && !shown.isInvalidated && shown.fetchStatus === 'idle';
    const before = equal(isUpToDate ? shown.data! : await queryFn(), input).map(({ id }) => id);
    const find = async () => equal(await queryFn(), input).find(({ id }) => !before.includes(id));
    try {
      return await send();
    } catch (failure) {
      // A browser sends again by itself what it got no answer to, and is refused because of the first.
      const made = getErrorStatus(failure) === 409 ? await find().catch(() => undefined) : undefined;
      if (made) return made;
      if (isInDoubt(failure)) lost.set(key, { input: text, find });
      throw failure;
    }
  };

  const earlier = underWay.get(key);
  if (earlier?.input === text) return earlier.answer as Promise<Result>;
  const answer = Promise.resolve(earlier?.answer)
    .catch(() => undefined)
    .then(attempt)
    .finally(() => {
      if (underWay.get(key)?.answer === answer) underWay.delete(key);
    });
  underWay.set(key, { input: text, answer });
  return answer;
}
