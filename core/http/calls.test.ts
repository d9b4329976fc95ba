/*
 * Tests reading and changing records against a test server that can delay, fail or hold chosen
 * requests. The reading tests make pages arrive late, small, shifted or not at all, and check that
 * `list` gives the complete list or fails as a whole. The last one checks that changes to one
 * address keep their order.
 */
import { serveInstitutes } from '../../server/testing/institute';
import { signInAs, startWithNewPhone } from '../session/testing';
import { list, put, read, update } from './calls';
import { apiClient } from './client';
import { getErrorStatus } from './errors';

const institutes = serveInstitutes();
startWithNewPhone();

/** The 606 students of a large school, who fill seven pages. */
const readStudents = async (signal?: AbortSignal) =>
  (await list<{ id: string }>('/students', {}, { signal })).map(({ id }) => id);
const students = { method: 'GET', path: '/students' };
const pagesAsked = async () => (await institutes.requests()).filter(({ path }) => path === '/students').length;

beforeEach(() => signInAs('admin@manara.test'));

test('students are complete and in order, whichever page arrives last', async () => {
  const inOrder = await readStudents();
  expect(new Set(inOrder).size).toBe(606);
  await institutes.fault({ ...students, nth: 2, delayMs: 300 });
  expect(await readStudents()).toEqual(inOrder);
});

test('a server that sends smaller pages than it was asked for leaves no student out', async () => {
  const { request } = apiClient.interceptors;
  // The server now sends 40 rows a page, so 16 pages are needed for 606 students. Counting with
  // the 100 that were asked for would stop after 7 pages, with 280.
  const limiting = request.use((asked) => ({ ...asked, params: { ...asked.params, limit: 40 } }));
  const ids = await readStudents().finally(() => request.eject(limiting));
  expect(new Set(ids).size).toBe(606);
});

test('a student who is deleted while the pages are read takes no other off the list', async () => {
  const before = await readStudents();
  const release = await institutes.hold({ ...students, nth: 7 });
  const reading = readStudents();
  // Seven requests belong to the first reading. At 14 the second has asked for its last page too,
  // which is held while the student is deleted.
  while ((await pagesAsked()) < 2 * 7) await new Promise((passed) => setTimeout(passed, 20));
  const deleted = 'manara-student-604';
  await apiClient.post('/students/bulk-delete', { ids: [deleted] });
  await release();
  // The held page counts 605 students where the first counted 606, so `list` reads everything
  // again, page by page.
  expect(await reading).toEqual(before.filter((id) => id !== deleted));
});

test.each([
  ['a page that fails', { status: 500 }, undefined, 500],
  ['a reader who goes away', {}, 100, undefined],
])('%s ends the whole reading, and no further page is asked for', async (_, answer, leavesAfterMs, status) => {
  await institutes.fault({ ...students, nth: 2, ...answer });
  await institutes.fault({ ...students, times: 20, delayMs: 400 });
  const away = new AbortController();
  // At 100 ms the first page, delayed by 400, is still on its way.
  if (leavesAfterMs) setTimeout(() => away.abort(), leavesAfterMs);
  const failure = await readStudents(away.signal).catch((error: unknown) => error);
  expect(failure).toBeInstanceOf(Error);
  expect(getErrorStatus(failure)).toBe(status);
  // Those that were under way have arrived by then.
  await new Promise((passed) => setTimeout(passed, 700));
  // After page 1, five pages are fetched together. The failure of one closes the generator, so
  // page 7 is never asked for: six requests at most.
  expect(await pagesAsked()).toBeLessThan(7);
});

test.each([
  {
    method: 'PATCH',
    save: update,
    path: '/assessment-settings',
    fillIn: (editWindowHours: number) => ({ editWindowHours }),
  },
  {
    method: 'PUT',
    save: put,
    path: '/timetable/availability/manara-teacher-1',
    fillIn: (maxPeriodsPerDay: number) => ({ windows: [], maxPeriodsPerDay, maxWorkingDays: null }),
  },
])(
  'a correction by $method stays, however late the request arrives that it corrects',
  async ({ method, save, path, fillIn }) => {
    const arrive = await institutes.hold({ method, path });
    const answers: Promise<unknown>[] = [];
    for (const value of [4, 5]) {
      // Not awaited, because the first request is held until `arrive` is called. Without the
      // queue, the 5 would reach the server during the pause and the late 4 would then overwrite
      // it.
      answers.push(save(path, fillIn(value)));
      await new Promise((passed) => setTimeout(passed, 100));
    }
    await arrive();
    await Promise.all(answers);
    expect(await read(path)).toMatchObject(fillIn(5));
  },
);
