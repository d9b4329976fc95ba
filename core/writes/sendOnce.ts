import type { QueryKey } from '@tanstack/react-query';
import { CanceledError } from 'axios';

import { isRequestError } from '../http/client';
import { getErrorStatus, isInDoubt, NotSent } from '../http/errors';
import { queryClient } from '../queryClient';
import { isOwn, shownUserId } from '../session/store';
import { forget, remember, type Unanswered, unansweredOf } from './unanswered';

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
