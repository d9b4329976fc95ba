import { NavigationContext } from '@react-navigation/native';
import {
  type Query,
  type QueryClient,
  type QueryKey,
  useMutation,
  type UseMutationOptions,
} from '@tanstack/react-query';
import { CanceledError, isCancel } from 'axios';
import { useContext, useEffect, useId, useRef, useState } from 'react';

import { showAppAlert } from './alert';
import { isRequestError } from './http/client';
import { getErrorMessage, getErrorStatus, isInDoubt, NotSent } from './http/errors';
import { isAlertOpen, isStillInFront, whatIsInFront } from './inFront';
import { queryClient } from './queryClient';
import { isOwn, shownUserId } from './session/store';
import { forget, remember, type Unanswered, unansweredOf } from './unanswered';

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
  /** What has failed although the write as a whole has ended well. */
  failureIn?: (result: Result) => string;
  /** What the form shows, where it can change: then the person has left it, although it stays open. */
  about?: string;
  /** For what the app sends by itself: nobody waits for it, so nobody is told that it failed. */
  isUnasked?: boolean;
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
  /** The records in the list that hold all that was sent. */
  equal: (list: List, sent: Input) => readonly (Result & { id: string })[];
  /**
   * Set if the app proposes the next record as soon as the server has one. Whoever presses again before the answer has
   * come may mean the same one, so the next isn't sent either.
   */
  proposesNext?: boolean;
}

/**
 * A mutation that invalidates what it changed. It ends with the server's answer, and queries are refetched in the
 * background, unless `endsRefreshed` is set. A failure is the form's to show; whoever has left the form is told here.
 */
export function useWrite<Input = void, Result = unknown, List = unknown, Ahead = unknown>(
  write: (input: Input) => Promise<Result>,
  {
    refreshes,
    shows,
    finds,
    endsRefreshed,
    failureIn,
    isUnasked,
    about = '',
    ...options
  }: Effects<Input, Result, List, Ahead>,
) {
  const formId = useId();
  /** No screen outlives a change of person, but what it does before it sends may. */
  const [writerId] = useState(shownUserId);
  const screen = useContext(NavigationContext);
  const shown = useRef<string>(undefined);
  useEffect(() => {
    shown.current = about;
    return () => void (shown.current = undefined);
  }, [about]);

  const keysOf = (input: Input, result?: Result) =>
    typeof refreshes === 'function' ? refreshes(input, result) : refreshes;
  const refresh = async (keys: readonly QueryKey[]) => {
    // Invalidating a query doesn't restart its first fetch, which would then bring the old rows.
    const predicate = ({ state }: Query) => state.data === undefined;
    await Promise.all(keys.map((queryKey) => queryClient.cancelQueries({ queryKey, predicate })));
    await Promise.all(keys.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
  };

  const mutation = useMutation({
    ...options,
    mutationFn: async (input: Input) => {
      // Forms that read or send something else first may have been left before this begins.
      const place = whatIsInFront(screen);
      /** A screen that raises an alert of its own replaces this one before it is drawn. */
      const tellIfLeft = (reason: string, title = 'تعذّر الحفظ') => {
        if (shownUserId() !== writerId || (shown.current === about && isStillInFront(place))) return;
        showAppAlert(title, [place.title, reason].filter(Boolean).join('\n'));
      };
      let isShown = false;
      const send = async () => {
        const result = await write(input);
        shows?.(queryClient, result, input);
        isShown = true;
        return result;
      };
      try {
        if (shownUserId() !== writerId) throw new CanceledError();
        const result = await (finds ? sendOnce(input, send, finds, place.window ?? formId) : send());
        const keys = keysOf(input, result);
        const unreadBefore = unreadOf(keys);
        const refreshed = refresh(keys);
        if (finds) void refreshed.then(() => shownUserId() === writerId && tellIfUnread(keys, unreadBefore));
        if (endsRefreshed || !isShown) await refreshed;
        const failure = failureIn?.(result);
        if (failure) tellIfLeft(failure);
        return result;
      } catch (failure) {
        const nextId = shownUserId();
        // The promise never settles, or the next person would be told of a failure that isn't theirs.
        if (writerId && nextId && nextId !== writerId) return new Promise<Result>(() => {});
        // The form ignores presses until then: the second one of a double tap would send it before the person has read
        // why it was held back.
        if (failure instanceof NotSent) await Promise.all([refresh(keysOf(input)), pause(DOUBLE_TAP_MS)]);
        else if (isOutdated(failure)) void refresh(keysOf(input));
        if (!isUnasked && !isCancel(failure)) {
          // After a lost answer, "failed" would invite the person to enter it again.
          tellIfLeft(getErrorMessage(failure), isInDoubt(failure) ? 'لم يتأكّد الحفظ' : undefined);
        }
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

/** Two clicks of a mouse may be as far apart; taps follow faster. */
const DOUBLE_TAP_MS = 500;
const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/** The queries on screen, of these keys, that couldn't be read. */
const unreadOf = (keys: readonly QueryKey[]) =>
  keys.flatMap((queryKey) =>
    queryClient
      .getQueryCache()
      .findAll({ queryKey, type: 'active', predicate: ({ state }) => state.status === 'error' }),
  );

/**
 * Without the new record on the list, or with an error in its place, the person would enter it again. What couldn't be
 * read before either says so itself, and may be a report behind another tab.
 */
function tellIfUnread(keys: readonly QueryKey[], before: Query[]) {
  // An open alert is the screen's own word on what was saved.
  if (!isAlertOpen() && unreadOf(keys).some((query) => !before.includes(query))) {
    showAppAlert('تم الحفظ', 'حُفظ ما أدخلته، لكن تعذّر تحديث بعض ما يُعرض. لا تُدخله مرّة أخرى.');
  }
}

/** By person and kind. It outlives the form, and remains while somebody else uses the app. */
const underWay = new Map<string, { input: unknown; form: unknown; answer: Promise<unknown> }>();

const alreadyRecorded = () => new NotSent('لم يُرسَل هذا بعد: ما أرسلته قبله مسجَّل. راجعه، ثم أرسل الجديد.');

/**
 * Creates a record only once, even when an answer got lost and the person submits again, perhaps after a restart. It
 * first looks for the record that the former request has created. If there is one, it is the answer to the same input
 * from the same form. Anything else may be meant as a second record: nothing is sent, and the person is told.
 */
export function sendOnce<Input, Result, List>(
  input: Input,
  send: () => Promise<Result>,
  { kind: kindOf, list, equal, proposesNext = false }: Finding<Input, Result, List>,
  form: unknown,
): Promise<Result> {
  const writerId = shownUserId()!;
  const kind = JSON.stringify(kindOf(input));
  const isSameInput = (former: { input: unknown }) => JSON.stringify(former.input) === JSON.stringify(input);
  const isSame = (former: { input: unknown; form?: unknown }) => former.form === form && isSameInput(former);
  const madeBy = async (request: Unanswered) => {
    const sent = request.input as Input;
    return equal(await list(sent).queryFn(), sent).filter(({ id }) => !request.before.includes(id));
  };

  const attempt = async () => {
    const former = await unansweredOf(writerId, kind);
    // Another person may have signed in while this request waited, and it would be sent in their name.
    if (shownUserId() !== writerId) throw new CanceledError();
    if (former) {
      const made = await madeBy(former).catch((failure: unknown) => {
        // It must not hold up all others when another version of the app has stored it, whose input this one can't
        // read, or when the record that it was about is gone or out of reach by now.
        if (isRequestError(failure) && ![400, 403, 404].includes(getErrorStatus(failure)!)) throw failure;
        return [];
      });
      // Otherwise it stays known until the next one is sent: the server may still be at work on it.
      if (made.length > 0) {
        forget(writerId, kind, former);
        const own = isSame(former) && made.find(isOwn);
        if (own) return own;
        throw alreadyRecorded();
      }
    }

    const { queryKey, queryFn } = list(input);
    const shown = queryClient.getQueryState<List>(queryKey);
    const isUpToDate = shown?.data !== undefined && !shown.isInvalidated && shown.fetchStatus === 'idle';
    const before = equal(isUpToDate ? shown.data! : await queryFn(), input).map(({ id }) => id);
    const request = { input, form, before, sentAt: Date.now() };
    remember(writerId, kind, request);
    try {
      const result = await send();
      forget(writerId, kind, request);
      return result;
    } catch (failure) {
      // Browsers may repeat an unanswered request by themselves, and the server refuses the second one with 409.
      const made = getErrorStatus(failure) === 409 ? await madeBy(request).catch(() => []) : [];
      if (!isInDoubt(failure)) forget(writerId, kind, request);
      const own = made.find(isOwn);
      if (own) return own;
      throw failure;
    }
  };

  const key = JSON.stringify([writerId, kind]);
  const earlier = underWay.get(key);
  if (earlier && isSame(earlier)) return earlier.answer as Promise<Result>;
  const sendAfter = async () => {
    const isMade = await earlier?.answer.then(
      () => proposesNext || isSameInput(earlier),
      () => false,
    );
    if (isMade) throw alreadyRecorded();
    return attempt();
  };
  const answer = sendAfter().finally(() => {
    if (underWay.get(key)?.answer === answer) underWay.delete(key);
  });
  underWay.set(key, { input, form, answer });
  return answer;
}
