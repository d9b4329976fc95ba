import { type QueryClient, type QueryKey, useMutation, type UseMutationOptions } from '@tanstack/react-query';
import { isCancel } from 'axios';
import { createContext, useContext, useId, useState } from 'react';

import { AccountChanged } from '../http/client';
import { Explained, getErrorMessage, getErrorStatus, isInDoubt, NotChecked, NotSent } from '../http/errors';
import { pause } from '../pause';
import { queryClient } from '../queryClient';
import { shownUserId } from '../session/store';
import { usePlace } from '../usePlace';
import { whetherRead } from './cachedRecords';
import { addNews, follow, type News, SHORT_MS } from './news';
import { namesOf } from './recordFields';
import { type Finding, sendOnce } from './sendOnce';

interface Effects<Input, Result, List, Ahead> extends Pick<
  UseMutationOptions<Result, Error, Input, Ahead>,
  'gcTime' | 'mutationKey' | 'onMutate' | 'onError' | 'onSettled'
> {
  /** The key prefixes of the queries that the write changes. */
  refreshes: readonly QueryKey[] | ((input: Input, result?: Result) => readonly QueryKey[]);
  /**
   * Updates the cached records as soon as the server has answered. Refetching can take long on a poor line, and until
   * then no screen may fall back to the old values.
   */
  shows?: (cache: QueryClient, result: Result, input: Input) => unknown;
  /** Keeps the write pending until the queries on screen are refetched, where only the server knows the outcome. */
  endsRefreshed?: boolean;
  /** For writes that aren't idempotent: keeps a repeated request from creating a second record. */
  finds?: Finding<Input, Result, List>;
  /** Tells whoever has left of what no list shows, as new records always do. Without a text it is a mere "saved". */
  reportOf?: (result: Result) => string;
  /** The form doesn't close by itself, but shows what was saved. */
  showsReceipt?: boolean;
  /** Names what is written, where neither the screen's title nor the record does. */
  about?: string | readonly (string | undefined)[];
  /** Whose form it is, where that can change: then the person has left it, although it stays open. */
  owner?: string;
  /** For what the app sends by itself: nobody waits for it, so nobody is told that it failed. */
  isUnasked?: boolean;
}

/** Tells the screen around that it was saved, and when that was sent. */
export const TellSaved = createContext<(sentAt: number) => void>(() => {});

const NONE: readonly never[] = [];

/** Over the next form, a mere "saved" would be taken for its outcome, and the next payment wouldn't be sent. */
const TITLES = {
  saved: 'حُفظ ما أرسلته سابقاً',
  ended: 'انتهى ما أرسلته سابقاً',
  failed: 'تعذّر تنفيذ ما أرسلته سابقاً',
  notSent: 'لم يُرسَل ما أدخلته سابقاً',
  inDoubt: 'لم يتأكّد ما أرسلته سابقاً',
};

/** The server's reason or the app's own. "Check your connection and try again" is of no use to whoever has left. */
function reasonOf(failure: unknown) {
  if (failure instanceof AccountChanged) return 'تبدّل الحساب قبل أن يصل ردّ الخادم. تأكّد قبل إدخاله مرّة أخرى.';
  return getErrorStatus(failure) || failure instanceof Explained ? getErrorMessage(failure) : '';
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
    reportOf,
    showsReceipt,
    isUnasked,
    about,
    owner = '',
    ...options
  }: Effects<Input, Result, List, Ahead>,
) {
  const formId = useId();
  const rememberPlace = usePlace(owner);
  const tellSaved = useContext(TellSaved);
  /** All that was sent without an answer since the last success: the server may have saved any of it. */
  const [allInDoubt, setAllInDoubt] = useState<readonly Input[]>(NONE);

  const keysOf = (input: Input, result?: Result) =>
    typeof refreshes === 'function' ? refreshes(input, result) : refreshes;

  const mutation = useMutation({
    ...options,
    meta: { isUnasked },
    mutationFn: async (input: Input) => {
      // Forms that read or send something else first may have been left before this begins.
      const place = rememberPlace();
      const subject = namesOf(input, keysOf(input), [place.title, about].flat());
      const sentAt = Date.now();
      let settle = () => {};
      const newsOf = (outcome: unknown, title: string, reason = ''): News => ({
        title,
        // Of an unopened text, two lines are in sight.
        text: reason.includes(subject) ? reason : `${subject}\n${reason}`.trim(),
        readerId: place.personId,
        outcome,
        whenGone: settle,
      });
      let isShown = false;
      const send = async () => {
        const result = await write(input);
        await shows?.(queryClient, result, input);
        isShown = true;
        return result;
      };
      try {
        if (shownUserId() !== place.personId) throw new AccountChanged();
        const form = place.window ?? formId;
        const whenRead = (known: () => void) => (settle = known);
        const result = await (finds ? sendOnce(input, send, finds, form, { subject, whenRead }) : send());
        setAllInDoubt(NONE);
        if (!isUnasked) tellSaved(sentAt);
        const keys = keysOf(input, result);
        const refreshed = refresh(keys);
        if (endsRefreshed || !isShown) await refreshed;
        if (finds || reportOf) {
          const report = reportOf?.(result);
          const news = report
            ? newsOf(result, TITLES.ended, report)
            : { ...newsOf(result, TITLES.saved), lastsMs: SHORT_MS };
          const isListed = whetherRead(finds ? keys : [], finds?.list(input).queryKey);
          void follow(showsReceipt ? news : { ...news, isListed }, place);
        }
        return result;
      } catch (failure) {
        if (isInDoubt(failure)) setAllInDoubt((others) => [...others, input]);
        const how = failure instanceof NotSent ? 'notSent' : isInDoubt(failure) ? 'inDoubt' : 'failed';
        const news = newsOf(failure, TITLES[how], reasonOf(failure));
        if (failure instanceof AccountChanged || shownUserId() !== place.personId) {
          if (!isUnasked) addNews(news);
          // The promise never settles, or the next person would be told of a failure that isn't theirs.
          return new Promise<Result>(() => {});
        }
        const needsRefresh = isOutdated(failure);
        if (needsRefresh) void refresh(keysOf(input));
        // The form ignores presses until then: the second one of a double tap would send it before the person has read
        // why it was held back. The reason may be an amount that the form shows.
        if (failure instanceof NotSent) {
          await pause(DOUBLE_TAP_MS);
          if (needsRefresh) await whetherRead(keysOf(input), finds?.list(input).queryKey)();
        }
        if (!place.isLeft()) settle();
        if (!isUnasked && !isCancel(failure)) void follow(news, place);
        throw failure;
      }
    },
  });
  const { isPending, error, variables } = mutation;
  /** The input of a request whose outcome isn't known yet: the form goes on showing it. */
  const unsettled = isPending || (error && isInDoubt(error)) ? variables : undefined;
  return { ...mutation, unsettled, allInDoubt };
}

export async function refresh(keys: readonly QueryKey[]) {
  // What is being read may be older than the write. Invalidating restarts neither a first fetch nor one off screen.
  await Promise.all(keys.map((queryKey) => queryClient.cancelQueries({ queryKey })));
  await Promise.all(keys.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
}

/**
 * Whether the cache may be stale after this failure: without an answer the server may have saved, 404 means that
 * somebody else has deleted the record, and 409 that somebody else has changed it. What was held back was so for such a
 * change, unless there was no connection to look for one.
 */
const isOutdated = (failure: unknown) =>
  !(failure instanceof NotChecked) &&
  (failure instanceof NotSent || isInDoubt(failure) || [404, 409].includes(getErrorStatus(failure)!));

/** Two clicks of a mouse may be as far apart; taps follow faster. */
const DOUBLE_TAP_MS = 500;
