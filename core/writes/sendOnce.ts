import type { QueryKey } from '@tanstack/react-query';

import { AccountChanged, isRequestError } from '../http/client';
import { getErrorStatus, isInDoubt, NotChecked, NotSent, readFirst } from '../http/errors';
import { queryClient } from '../queryClient';
import { shownUserId } from '../session/store';
import { takeBack } from './news';
import { isOwn } from './recordFields';
import { forget, nextMoment, remember, type SentRequest, textOf, unreadOf } from './sentRequests';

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

interface Press {
  input: unknown;
  form: unknown;
  answer?: Promise<unknown>;
  /** The request that has created the record, which may be an earlier press's. */
  made?: SentRequest;
}

interface Sender {
  /** What is sent, in words. */
  subject?: string;
  /**
   * Is given what to call once the outcome was read. Until then the person may take the record for one that is still to
   * be entered, also after the app was closed.
   */
  whenRead?: (settle: () => void) => void;
}

/** By person and kind. It outlives the form, and remains while somebody else uses the app. */
const underWay = new Map<string, Press>();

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
  { subject, whenRead = (settle) => settle() }: Sender = {},
): Promise<Result> {
  const writerId = shownUserId()!;
  const kind = JSON.stringify(kindOf(input));
  const pressedAt = nextMoment();
  const isSame = (former: { input: unknown; form?: unknown }) =>
    former.form === form && JSON.stringify(former.input) === JSON.stringify(input);
  const madeBy = async (request: SentRequest) => {
    const sent = request.input as Input;
    return equal(await list(sent).queryFn(), sent).filter(({ id }) => !request.before.includes(id));
  };
  const madeBefore = async (former: SentRequest): Promise<readonly object[]> => {
    // Whoever goes on to another record knows what they have sent before.
    if (former.answer) return proposesNext || textOf(former.input) === textOf(input) ? [former.answer] : [];
    return madeBy(former).catch((failure: unknown) => {
      // It must not hold up all others when another version of the app has stored it, whose input this one can't read,
      // or when the record that it was about is gone or out of reach by now.
      if (!isRequestError(failure) || [400, 403, 404].includes(getErrorStatus(failure)!)) return [];
      if (isSame(former)) throw failure;
      throw new NotChecked('لم يُرسَل هذا بعد: تعذّر التحقّق ممّا أرسلته قبله. أعد المحاولة.');
    });
  };

  const attempt = async (press: Press, earlier?: Press) => {
    const answered = <Answer>(request: SentRequest, answer: Answer) => {
      press.made = Object.assign(request, { answer: answer ?? {} });
      remember(writerId, kind, request);
      return answer;
    };
    await earlier?.answer!.catch(() => undefined);
    const former = await unreadOf(writerId, kind, input, pressedAt);
    // Another person may have signed in while this request waited, and it would be sent in their name.
    if (shownUserId() !== writerId) throw new AccountChanged();
    const made = former ? await madeBefore(former) : [];
    // Otherwise it stays known until the next one is sent: the server may still be at work on it.
    if (former && made.length > 0) {
      press.made = former;
      takeBack(former.failure);
      const own = isSame(former) && made.find(isOwn);
      if (own) return answered(former, own);
      const which = former.subject ? ` (${former.subject})` : '';
      throw new NotSent(`لم يُرسَل هذا بعد: ما أرسلته قبله مسجَّل${which}. راجعه، ثم أرسل الجديد.`);
    }

    const { queryKey, queryFn } = list(input);
    const shown = queryClient.getQueryState<List>(queryKey);
    const isUpToDate = shown?.data !== undefined && !shown.isInvalidated && shown.fetchStatus === 'idle';
    // What was sent before stays in doubt as long as nobody could look.
    const readNow = () => (former && isSame(former) ? queryFn() : readFirst(queryFn()));
    const present = isUpToDate ? shown.data! : await readNow();
    const before = equal(present, input).map(({ id }) => id);
    const request: SentRequest = { input, subject, form, before, sentAt: Date.now() };
    remember(writerId, kind, request);
    try {
      return answered(request, await send());
    } catch (failure) {
      // Browsers may repeat an unanswered request by themselves, and the server refuses the second one with 409.
      const made = getErrorStatus(failure) === 409 ? await madeBy(request).catch(() => []) : [];
      const own = made.find(isOwn);
      if (own) return answered(request, own);
      if (!isInDoubt(failure)) forget(writerId, kind, request);
      request.failure = failure;
      throw failure;
    }
  };

  const key = JSON.stringify([writerId, kind]);
  const earlier = underWay.get(key);
  const press: Press = earlier && isSame(earlier) ? earlier : { input, form };
  press.answer ??= attempt(press, earlier).finally(() => {
    if (underWay.get(key) === press) underWay.delete(key);
  });
  underWay.set(key, press);
  const tell = () => {
    const { made } = press;
    if (!made) return;
    whenRead(() => {
      takeBack(made.answer);
      forget(writerId, kind, made, underWay.has(key));
    });
  };
  press.answer.then(tell, tell);
  return press.answer as Promise<Result>;
}
