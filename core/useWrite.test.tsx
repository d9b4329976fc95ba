/*
 * Runs `useWrite` in a rendered hook against served institutes, with faults that lose or delay
 * answers. `startWriting` signs in and mounts the list's query beside the write, so tests can
 * compare the write's outcome, the cached list and the server's own. The table at the end fills
 * the cache directly instead.
 */
import { useQuery } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';

import { serveInstitutes } from '../server/testing/institute';
import { showAdded, showChanged, showRemoved } from './cachedRecords';
import { post, list } from './http/calls';
import { queryClient } from './queryClient';
import { signInAs, startWithNewPhone } from './session/testing';
import { useWrite } from './useWrite';
import { inApp } from './testing';

const institutes = serveInstitutes();
startWithNewPhone();

type Grade = { id: string; name: string; order: number };
const key = ['grades'];
const readGrades = () => list<Grade>('/grades');

async function startWriting() {
  await signInAs('admin@alnoor.test');
  const { result } = renderHook(
    () => ({
      grades: useQuery({ queryKey: key, queryFn: readGrades }),
      createGrade: useWrite((body: Omit<Grade, 'id'>) => post<Grade>('/grades', body), {
        refreshes: [key],
        shows: (cache, grade) => showAdded(cache, key, grade),
        findsMade: async ({ name }) => (await readGrades()).find((grade) => grade.name === name),
      }).mutateAsync,
    }),
    inApp,
  );
  // The list has to be loaded first: `named` reads `data` without a check, and `refresh` would
  // cancel a first fetch still under way.
  await waitFor(() => expect(result.current.grades.isSuccess).toBe(true));
  // A failure comes back as a value, so tests can look at it without `act` rejecting.
  const add = (name: string) => act(() => result.current.createGrade({ name, order: 9 }).catch((error) => error));
  const named = (name: string) => result.current.grades.data!.filter((grade) => grade.name === name).length;
  return { add, named, write: result.current.createGrade };
}

test('a record whose answer got lost is shown, and a second press makes no double of it', async () => {
  const { add, named } = await startWriting();
  await institutes.fault({ method: 'POST', path: '/grades', loseAnswer: true });
  expect(await add('تأسيس')).toBeInstanceOf(Error);
  // `shows` runs only after an answer, so this row comes from the refetch that follows a failure
  // in doubt.
  await waitFor(() => expect(named('تأسيس')).toBe(1));

  expect(await add('تأسيس')).toMatchObject({ name: 'تأسيس' });
  expect((await readGrades()).filter(({ name }) => name === 'تأسيس')).toHaveLength(1);
});

test('whoever takes over while a write is under way is told nothing of it', async () => {
  const { write } = await startWriting();
  const told = jest.fn();
  const statuses = async () =>
    (await institutes.requests())
      .filter(({ method, path }) => method + path === 'POST/grades')
      .map((sent) => sent.status);
  await institutes.fault({ method: 'POST', path: '/grades', delayMs: 500 });
  // Not awaited, as the promise may never settle. `told` takes both outcomes, so either one would
  // be noticed.
  await act(async () => void write({ name: 'تأسيس', order: 9 }).then(told, told));
  await waitFor(async () => expect(await statuses()).toEqual([null]));

  await act(() => signInAs('secretary@alnoor.test'));
  await waitFor(async () => expect(await statuses()).toEqual([201]));
  // The server has saved by now; this leaves time for a late outcome to reach `told`.
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(told).not.toHaveBeenCalled();
});

test('a write ends with its answer, and is on show while the list is still being read again', async () => {
  const { add } = await startWriting();
  await institutes.fault({ method: 'GET', path: '/grades', delayMs: 300 });
  await add('تأسيس');
  // The write has ended while the delayed read still runs, since `endsRefreshed` isn't set. The
  // row below therefore comes from `shows`.
  expect(queryClient.isFetching()).toBe(1);
  expect(queryClient.getQueryData<Grade[]>(key)!.filter(({ name }) => name === 'تأسيس')).toHaveLength(1);
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
});

// Each shape has 'b' renamed and then 'a' removed. A total drops from 2 to 1, an emptied page
// stays in its place, and a record cached by itself is left alone even when it is the removed one.
test.each([
  ['a plain list', [{ id: 'a' }, { id: 'b' }], [{ id: 'b', name: 'new' }]],
  ['a page', { data: [{ id: 'a' }, { id: 'b' }], total: 2 }, { data: [{ id: 'b', name: 'new' }], total: 1 }],
  [
    'all pages so far',
    { pages: [{ data: [{ id: 'a' }], total: 2 }, { data: [{ id: 'b' }] }] },
    { pages: [{ data: [], total: 1 }, { data: [{ id: 'b', name: 'new' }] }] },
  ],
  ['the record by itself', { id: 'b' }, { id: 'b', name: 'new' }],
  ['another one', { id: 'a' }, { id: 'a' }],
])('%s shows at once what was changed and removed', (_, cached, expected) => {
  queryClient.setQueryData(['shapes'], cached);
  showChanged(queryClient, ['shapes'], { id: 'b', name: 'new' } as { id: string });
  showRemoved(queryClient, ['shapes'], 'a');
  expect(queryClient.getQueryData(['shapes'])).toEqual(expected);
});
