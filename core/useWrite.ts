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
  /** The key prefixes of the queries that the write changes. */
  refreshes: readonly QueryKey[] | ((input: Input, result?: Result) => readonly QueryKey[]);
  /**
   * Updates the cached records as soon as the server has answered. Refetching can take long on a poor line, and until
   * then no screen may fall back to the old values.
   */
  shows?: (cache: QueryClient, result: Result, input: Input) => void;
  /** Keeps the write pending until the queries on screen are refetched, where only the server knows the outcome. */
  endsRefreshed?: boolean;
  /** For writes that aren't idempotent: keeps a repeated request from creating a second record. */
  finds?: Finding<Input, Result, List>;
}

/** How to find the record that a request has created when its answer was lost. */
export interface Finding<Input, Result, List> {
  /**
   * What is created, and for whom. Requests of the same kind wait for each other, so a lost payment of one student
   * doesn't hold up the next one's.
   */
  kind: (sent: Input) => QueryKey;
  /** The query for the list that the record appears in. If the form has read it, sending needn't wait for it. */
  list: (sent: Input) => { queryKey: QueryKey; queryFn: () => Promise<List> };
  /** The records in the list that match what was sent. */
  equal: (list: List, sent: Input) => readonly (Result & { id: string })[];
}

/**
 * A mutation that invalidates what it changed. It ends with the server's answer, and queries are refetched in the
 * background, unless `endsRefreshed` is set.
 */
export function useWrite<Input = void, Result = unknown, List = unknown, Ahead = unknown>(
  write: (input: Input) => Promise<Result>,
  { refreshes, shows, finds, endsRefreshed, ...options }: Effects<Input, Result, List, Ahead>,
) {
  const refresh = async (input: Input, result?: Result) => {
    const keys = typeof refreshes === 'function' ? refreshes(input, result) : refreshes;
    // Invalidating a query doesn't restart its first fetch, which would then bring the old rows.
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
        // The promise never settles, or the next person would be told of a failure that isn't theirs.
        if (writerId && nextId && nextId !== writerId) return new Promise<Result>(() => {});
        if (failure instanceof NotSent) await refresh(input);
        else if (isOutdated(failure)) void refresh(input);
        throw failure;
      }
    },
  });
  const { isPending, error, variables } = mutation;
  /** The input of a request whose outcome isn't known yet: the form goes on showing it. */
  const unanswered = isPending || (error && isInDoubt(error)) ? variables : undefined;
  return { ...mutation, unanswered };
}

/**
 * Whether the cache may be stale after this failure: without an answer the server may have saved, 404 means that
 * somebody else has deleted the record, and 409 that somebody else has changed it.
 */
const isOutdated = (failure: unknown) => isInDoubt(failure) || [404, 409].includes(getErrorStatus(failure)!);

type Sent = { input: string; answer: Promise<unknown> };
type Lost = { input: string; find: () => Promise<unknown> };

/** By person and kind. Both outlive the form, and remain while somebody else uses the app. */
const underWay = new Map<string, Sent>();
export const lostRequests = new Map<string, Lost>();

/**
 * Creates a record only once, even when an answer got lost and the person submits again. It first looks for the record
 * that the former request has created. If there is one, it is the answer to the same input; for another input nothing
 * is sent, and the person is told.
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
    // Another person may have signed in while this request waited, and it would be sent in their name.
    if (shownUserId() !== writerId) throw new CanceledError();
    const former = lostRequests.get(key);
    const formerlyMade = await former?.find();
    lostRequests.delete(key);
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
      // Browsers may repeat an unanswered request by themselves, and the server refuses the second one with 409.
      const made = getErrorStatus(failure) === 409 ? await find().catch(() => undefined) : undefined;
      if (made) return made;
      if (isInDoubt(failure)) lostRequests.set(key, { input: text, find });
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
