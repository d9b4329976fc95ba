/*
 * Runs `useWrite` and `sendOnce` against a served backend and checks which requests go out, what
 * callers are told and what the cached grades show. Tests of a form go through `openGrades` or
 * render the hook themselves; the others call `sendOnce` directly with the shared `finds`. The
 * hook and the assertions use the same `queryClient`, with the grades under `key`. Faults are set
 * before the request they are meant for, and promises ended by hand fix the order of answers,
 * refetches and sign-ins.
 */
import { useQuery } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';

import { serveInstitutes } from '../../server/testing/institute';
import { post, list } from '../http/calls';
import { NotChecked } from '../http/errors';
import { queryClient } from '../queryClient';
import { signInAs, startWithNewPhone } from '../session/testing';
import { inApp } from '../testing';
import { showChanged, showRemoved } from './cachedRecords';
import { sendOnce } from './sendOnce';
import { useWrite } from './useWrite';

const institutes = serveInstitutes();
startWithNewPhone();

type Grade = { id: string; name: string; order: number };
const key = ['grades'];
const readGrades = () => list<Grade>('/grades');
/**
 * Counts, so that a record shown twice is noticed too. Throws while nothing is cached under `key`,
 * so `isRead` has to come first.
 */
const named = (name: string) => queryClient.getQueryData<Grade[]>(key)!.filter((grade) => grade.name === name).length;
/**
 * The list is read from the same path, so the method has to be compared as well.
 */
const sent = async () => (await institutes.requests()).filter(({ method, path }) => method + path === 'POST/grades');
const body = { name: 'تأسيس', order: 9 };

/** The grades and the form for a new one; each reading of them ends when `held` lets it. */
async function openGrades(held?: () => Promise<unknown>) {
  await signInAs('admin@alnoor.test');
  const readAndHold = async () => {
    const grades = await readGrades();
    // Held only after the server has answered: what is returned later is the list as it was before
    // the hold.
    await held?.();
    return grades;
  };
  const { result } = renderHook(
    () => ({
      grades: useQuery({ queryKey: key, queryFn: readAndHold }),
      create: useWrite((grade: Omit<Grade, 'id'>) => post<Grade>('/grades', grade), {
        refreshes: [key],
        // While no list is cached the updater returns undefined and the cache stays empty. The new
        // grade then comes only with the refetch.
        shows: (cache, grade) => cache.setQueryData<Grade[]>(key, (grades) => grades && [...grades, grade]),
        finds: {
          kind: () => key,
          list: () => ({ queryKey: key, queryFn: readGrades }),
          equal: (grades, { name }) => grades.filter((grade) => grade.name === name),
        },
      }).mutateAsync,
    }),
    inApp,
  );
  return result;
}

/** Something that ends when the test says so. */
function pause() {
  // The executor runs at once, so `end` is assigned before `pause` returns.
  let end!: () => void;
  const ends = new Promise<void>((resolve) => (end = resolve));
  return { ends, end };
}

const isRead = () => waitFor(() => expect(queryClient.getQueryData(key)).toBeDefined());

test('the same input that is pressed again while the first is under way joins it', async () => {
  const form = await openGrades();
  await isRead();
  const [one, other] = await act(() => Promise.all([form.current.create(body), form.current.create(body)]));
  // The very same object, not just an equal one: the second press got the first one's answer.
  expect(other).toBe(one);
  expect(await sent()).toHaveLength(1);
});

test('whoever takes over while a write is under way is told nothing of it', async () => {
  await signInAs('admin@alnoor.test');
  const { ends, end } = pause();
  const { result } = renderHook(() => useWrite(() => ends.then(() => Promise.reject()), { refreshes: [] }), inApp);
  const told = jest.fn();
  // Both handlers are `told`, so settling either way would count. The promise isn't returned,
  // because `act` would wait forever for one that never settles.
  await act(async () => void result.current.mutateAsync().then(told, told));
  await act(() => signInAs('secretary@alnoor.test'));
  end();
  // Gives the pending promise callbacks time to run; without it the check below could pass too
  // early.
  await act(() => new Promise((resolve) => setTimeout(resolve)));
  expect(told).not.toHaveBeenCalled();
});

test('whatever was sent without an answer stays known until a success, and what was refused is not', async () => {
  await signInAs('admin@alnoor.test');
  // The input is only a label here: the write ignores it and reads the grades, whose answer the
  // fault decides.
  const { result } = renderHook(() => useWrite((_: number) => readGrades(), { refreshes: [] }), inApp);
  // 500 and 503 leave the outcome open and are added, 409 is a definite refusal and adds nothing,
  // and the success empties the list, 500 included.
  for (const [status, known] of [
    [500, [500]],
    [409, [500]],
    [503, [500, 503]],
    [200, []],
  ] as const) {
    if (status !== 200) await institutes.fault({ method: 'GET', path: '/grades', status });
    await act(() => result.current.mutateAsync(status).catch(() => undefined));
    expect(result.current.allInDoubt).toEqual(known);
  }
});

test('a form that first reads something sends nothing in the name of whoever has taken over', async () => {
  await signInAs('admin@alnoor.test');
  const send = jest.fn();
  const { result } = renderHook(() => useWrite(send, { refreshes: [] }), inApp);
  // Taken before the account changes, as by a form that is still reading something when the next
  // person signs in.
  const { mutateAsync } = result.current;
  await act(() => signInAs('secretary@alnoor.test'));
  await act(() => {
    void mutateAsync();
    return new Promise((resolve) => setTimeout(resolve));
  });
  expect(send).not.toHaveBeenCalled();
});

test('what waits for an earlier request is not sent in the name of whoever has taken over', async () => {
  await signInAs('admin@alnoor.test');
  const { ends, end } = pause();
  // `equal` finds nothing, so no existing record can pass for the second request's answer and be
  // the reason why it isn't sent.
  const finds = { kind: () => key, list: () => ({ queryKey: key, queryFn: readGrades }), equal: () => [] };
  const second = jest.fn();
  // The inputs differ, so the second can't join the first; it waits until `end` is called, after
  // the other person has signed in.
  const sending = Promise.allSettled([sendOnce(1, () => ends, finds, 'a form'), sendOnce(2, second, finds, 'a form')]);
  await signInAs('secretary@alnoor.test');
  end();
  await sending;
  expect(second).not.toHaveBeenCalled();
});

/** Grades by their names, for requests that are sent without a form. */
const finds = {
  kind: () => key,
  list: () => ({ queryKey: key, queryFn: readGrades }),
  equal: (grades: Grade[], { name }: { name: string }) => grades.filter((grade) => grade.name === name),
};
/**
 * Fails without a server answer and posts nothing, so the record exists only once a test creates
 * it.
 */
const lose = () => Promise.reject<Grade>(new Error());

test('a lost request about something that is gone by now holds up no others', async () => {
  await signInAs('admin@alnoor.test');
  await expect(sendOnce(body, lose, finds, 'a form')).rejects.toThrow();
  await institutes.fault({ method: 'GET', path: '/grades', status: 404 });
  const other = { name: 'تمهيدي', order: 10 };
  expect(await sendOnce(other, () => post<Grade>('/grades', other), finds, 'another')).toMatchObject(other);
});

test('nothing is in doubt when the list that sending needs could not be read', async () => {
  await signInAs('admin@alnoor.test');
  const send = jest.fn();
  await institutes.fault({ method: 'GET', path: '/grades', drop: true });
  // `useWrite` refetches nothing after a `NotChecked`, as nothing was sent that could have changed
  // the list.
  await expect(sendOnce(body, send, finds, 'a form')).rejects.toThrow(NotChecked);
  expect(send).not.toHaveBeenCalled();
});

test('what the server carries out late is found even if a press in between could not be sent', async () => {
  await signInAs('admin@alnoor.test');
  await expect(sendOnce(body, lose, finds, 'a form')).rejects.toThrow();
  const again = jest.fn();
  // The lost request is looked for, and then the line fails.
  await institutes.fault({ method: 'GET', path: '/grades', nth: 2, drop: true });
  await expect(sendOnce(body, again, finds, 'a form')).rejects.toThrow();
  // Stands for the lost request, which the server carries out only now.
  const late = await post<Grade>('/grades', body);
  // Comparing the id shows that the late record itself is returned, not a second one with the same
  // name.
  expect(await sendOnce(body, again, finds, 'a form')).toMatchObject({ id: late.id });
  expect(again).not.toHaveBeenCalled();
});

test('a write ends with its answer, and is on show while the list is still being read again', async () => {
  const { ends, end } = pause();
  // The first reading passes at once; each later one, such as the refetch after the write, waits
  // for `end`.
  const result = await openGrades(jest.fn(() => ends).mockResolvedValueOnce());
  await isRead();
  await act(() => result.current.create(body));
  expect(named('تأسيس')).toBe(1);
  // The write has ended while its refetch still runs, so the one grade counted above comes from
  // `shows`.
  expect(queryClient.isFetching()).toBe(1);
  end();
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  // The refetched list replaces the cached one. Still one, not two: the added grade isn't kept
  // beside the server's.
  expect(named('تأسيس')).toBe(1);
});

test('a list whose first reading began before something was saved shows it all the same', async () => {
  const { ends, end } = pause();
  const held = jest.fn().mockReturnValueOnce(ends);
  const result = await openGrades(held);
  // By now the old list has left the server, without the new grade.
  await waitFor(() => expect(held).toHaveBeenCalled());
  await act(() => result.current.create(body));
  // Lets the old list arrive after the save. `refresh` has cancelled that reading, so its result
  // is dropped and the second one counts.
  end();
  await isRead();
  expect(named('تأسيس')).toBe(1);
});

// Each row has the cached value, then what is left once "b" is renamed and "a" removed. `total`
// stays 2, an emptied page stays in place, and a record cached by itself isn't removed.
test.each([
  ['a plain list', [{ id: 'a' }, { id: 'b' }], [{ id: 'b', name: 'new' }]],
  ['a page', { data: [{ id: 'a' }, { id: 'b' }], total: 2 }, { data: [{ id: 'b', name: 'new' }], total: 2 }],
  [
    'all pages so far',
    { pages: [{ data: [{ id: 'a' }] }, { data: [{ id: 'b' }] }] },
    { pages: [{ data: [] }, { data: [{ id: 'b', name: 'new' }] }] },
  ],
  ['the record by itself', { id: 'b' }, { id: 'b', name: 'new' }],
  ['another one', { id: 'a' }, { id: 'a' }],
])('%s shows at once what was changed and removed', (_, cached, expected) => {
  queryClient.setQueryData(['shapes'], cached);
  // A write may answer without a record; that must leave the cached value as it is.
  showChanged(queryClient, ['shapes'], null);
  showChanged(queryClient, ['shapes'], { id: 'b', name: 'new' } as { id: string });
  showRemoved(queryClient, ['shapes'], 'a');
  expect(queryClient.getQueryData(['shapes'])).toEqual(expected);
});
