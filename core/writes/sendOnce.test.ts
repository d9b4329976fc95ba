import { QueryObserver } from '@tanstack/react-query';
import { AxiosError, type AxiosResponse } from 'axios';

import { NotChecked, NotSent } from '../http/errors';
import { queryClient } from '../queryClient';
import { rng } from '../rng';
import { useAuthStore } from '../session/store';
import { startWithNewPhone } from '../session/testing';
import { phone } from '../storage/testing';
import { sendOnce } from './sendOnce';
import { inMemory } from './sentRequests';
import { refresh } from './useWrite';

startWithNewPhone();

/** Time that passes only when nothing else is left to do. */
function madeUpTime() {
  let now = 0;
  let events: { at: number; happen: () => void }[] = [];
  return {
    now: () => now,
    wait: (milliseconds: number) => new Promise<void>((happen) => void events.push({ at: now + milliseconds, happen })),
    passUntilEndOf: async (story: Promise<unknown>) => {
      let isOver = false;
      void story.then(() => (isOver = true));
      for (;;) {
        await new Promise(setImmediate);
        if (isOver) return;
        const next = events.reduce((first, event) => (event.at < first.at ? event : first));
        events = events.filter((event) => event !== next);
        now = next.at;
        next.happen();
      }
    },
  };
}

type Entry = { amount: number };
type Row = Entry & { id: string };
type Wanted = Entry & { isThere: boolean };
type Press = { record: Wanted; mayBeSent: boolean };

const amountsOf = (entries: Entry[]) => `${entries.map(({ amount }) => amount).sort()}`;

/** The longest of 40,000 stories takes two minutes of made-up time. */
const END_MS = 10 * 60_000;

const key = ['entries'];
const noAnswer = () => new AxiosError();
const refusal = () => new AxiosError('', '', undefined, undefined, { status: 400 } as AxiosResponse);

/**
 * Somebody has to enter one to three records, some of them equal, on a line that is slow, breaks and loses answers. They
 * press again, go back and open the form anew, or close the app, until they read of each record that it is there.
 */
async function enterRecords(seed: number, { now, wait }: ReturnType<typeof madeUpTime>) {
  const draw = rng(seed * 7919);
  const between = (least: number, most: number) => Math.round(least + draw() * (most - least));
  const oneOf = <Choice>(...choices: Choice[]) => choices[Math.floor(draw() * choices.length)]!;
  const steps: string[] = [];
  const note = (step: string) => void steps.push(`${now()} ${step}`);

  const rows: Row[] = [];
  const proposesNext = oneOf(true, false);
  const openApp = () => {
    let isOpen = true;
    const closing: ((reason: Error) => void)[] = [];
    const answerAfter = async <Answer>(milliseconds: number, answer: Answer | Error) => {
      // A closed app sends nothing more, and no answer reaches it.
      if (!isOpen) throw noAnswer();
      await Promise.race([wait(milliseconds), new Promise((_, reject) => void closing.push(reject))]);
      if (answer instanceof Error) throw answer;
      return answer;
    };
    const list = {
      queryKey: key,
      queryFn: () =>
        draw() < 0.15
          ? answerAfter<Row[]>(between(500, 5000), noAnswer())
          : answerAfter<Row[]>(between(20, 1500), [...rows]),
    };
    const leaveList = new QueryObserver<Row[]>(queryClient, list).subscribe(() => {});
    return {
      isOpen: () => isOpen,
      finds: {
        kind: () => key,
        list: () => list,
        equal: (stored: Row[], { amount }: Entry) => stored.filter((row) => row.amount === amount),
        proposesNext,
      },
      send: (entry: Entry) => {
        const course = oneOf('fast', 'fast', 'slow', 'refused', 'lost', 'answer lost');
        note(`${entry.amount} is sent: ${course}`);
        if (course === 'refused') return answerAfter<Row>(between(20, 500), refusal());
        if (course === 'lost') return answerAfter<Row>(between(500, 9000), noAnswer());
        const row = { ...entry, id: `${rows.length}` };
        rows.push(row);
        if (course === 'answer lost') return answerAfter<Row>(between(500, 9000), noAnswer());
        return answerAfter<Row>(course === 'slow' ? between(1000, 8000) : between(20, 100), row);
      },
      close: async () => {
        isOpen = false;
        leaveList();
        queryClient.clear();
        closing.forEach((close) => close(noAnswer()));
        await wait(1);
        inMemory.clear();
      },
    };
  };

  let app = openApp();
  let form = {};
  const wanted = Array.from({ length: between(1, 3) }, () => ({ amount: oneOf(300, 300, 200), isThere: false }));
  const presses: Press[] = [];
  const press = async (record: Wanted) => {
    const { isOpen, send, finds } = app;
    const earlier = [...presses];
    const own = { record, mayBeSent: true };
    presses.push(own);
    const entry = { amount: record.amount };
    note(`press ${presses.length} is for ${entry.amount}`);
    let settle = () => {};
    const sender = form;
    const sending = sendOnce(entry, () => send(entry), finds, form, { whenRead: (known) => (settle = known) });
    const outcome = await sending.catch((failure: unknown) => failure);
    // Two that end together are read together, whichever is drawn first.
    own.mayBeSent = !(outcome instanceof NotSent || (outcome instanceof AxiosError && outcome.response));
    if (!isOpen()) return;
    const isLate = outcome instanceof NotSent ? !(outcome instanceof NotChecked) : oneOf(true, false);
    const refreshed = refresh([key]);
    await Promise.all([isLate && refreshed, outcome instanceof NotSent && wait(500)]);
    if (!isOpen()) return;
    // A saved record counts as known once the list was read again, and whoever has gone on reads news for a while.
    const isLeft = form !== sender || !(outcome instanceof Error);
    if (isLeft) void wait(between(500, 8000)).then(() => isOpen() && settle());
    else settle();
    note(`press ${earlier.length + 1} has ended: ${outcome}`);
    if (!(outcome instanceof Error)) record.isThere = true;
    // "What was sent before is recorded": the person thinks of the last one that they know no better of.
    if (outcome instanceof NotSent && outcome.message.includes('ما أرسلته قبله مسجَّل')) {
      const last = earlier.findLast(({ mayBeSent }) => mayBeSent);
      if (last) last.record.isThere = true;
    }
  };

  let record = wanted[0]!;
  while (!record.isThere && now() < END_MS) {
    const ended = press(record).then(() => true);
    const isRead = await oneOf(ended, Promise.race([ended, wait(between(30, 4000))]));
    // From now on the phone's storage can be read, but not written: what is unread would be lost with the app.
    if (draw() < 0.1) phone.changesLeft = 0;
    // A form takes no second press before it has shown the outcome of the first.
    const next = oneOf(
      ...(isRead ? ['the same form'] : []),
      'another form',
      ...(phone.changesLeft ? ['the app anew'] : []),
    );
    if (next === 'the app anew') {
      await app.close();
      note('the app is opened anew');
      app = openApp();
    }
    await wait(between(100, 600));
    const left = wanted.filter(({ isThere }) => !isThere);
    // Some leave what has failed for later.
    const isOther = record.isThere || (isRead && oneOf(true, false));
    if (isOther && left.length > 0) record = oneOf(...left);
    if (isOther || next !== 'the same form') form = {};
  }
  await app.close();
  return { steps, isRight: record.isThere && amountsOf(rows) === amountsOf(wanted) };
}

test('whatever is pressed and when, there is one record for each that was meant', async () => {
  for (let seed = 1; seed <= 500; seed += 1) {
    useAuthStore.setState({ user: { id: `person-${seed}` } as never });
    phone.changesLeft = Infinity;
    const time = madeUpTime();
    jest.spyOn(Date, 'now').mockImplementation(time.now);
    const story = enterRecords(seed, time);
    await time.passUntilEndOf(story);
    const { steps, isRight } = await story;
    expect(isRight ? [] : [`seed ${seed}`, ...steps]).toEqual([]);
  }
});
