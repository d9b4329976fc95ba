/*
 * Runs the write hooks next to the list hooks that show their outcome, against a served institute.
 * A test renders both, waits for the first reads, writes, and mostly looks at the lists straight
 * away: rows that are still old then mean that the write ended too early. Lost answers and
 * refusals are planted to see that repeating a write neither duplicates a record nor hides a real
 * conflict. Each test starts signed in as the administrator and ends only when no query is
 * running.
 */
import { setTimeout as wait } from 'node:timers/promises';

import { act, renderHook, waitFor } from '@testing-library/react-native';

import { getErrorStatus } from '../../core/http/errors';
import { queryClient } from '../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { inApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { createAcademicYear, fetchAcademicYears } from './api';
import {
  useAcademicYears,
  useActivateAcademicYear,
  useAssignStudentsToSection,
  useClassSchedule,
  useCreateAcademicYear,
  useCreateClassSchedule,
  useCreateGrade,
  useCreateSection,
  useCreateSubject,
  useCreateTeachingAssignment,
  useDeleteClassSchedule,
  useGrades,
  useSections,
  useStudentsOfYear,
  useSubjects,
  useTeachingAssignments,
  useUnassignStudentFromSection,
  useUpdateClassSchedule,
} from './queries';
import { useSectionOptions } from './sectionOptions';

const institutes = serveInstitutes();
startWithNewPhone();
beforeEach(() => signInAs('admin@alnoor.test'));

type Rows = { data?: { id: string }[] };

/** Waits until all queries are fetched and rendered. */
const settled = () =>
  act(async () => {
    // A finished fetch may be followed by another, so the count is polled until it is 0. The last
    // wait lets the results reach the hooks.
    while (queryClient.isFetching() > 0) await wait(10);
    await wait(10);
  });

/** Writes, and lets the screens render the outcome. */
const write = (run: () => Promise<unknown>) =>
  act(async () => {
    // A failure is returned like a result, so that tests can examine it without catching it.
    const result = await run().catch((failure) => failure);
    // Even without a delay this passes one turn of the timers, in which updates scheduled by the
    // write are rendered before act ends.
    await wait();
    return result;
  });

/** Renders the hooks once their lists have been read. */
async function render<Result>(useHooks: () => Result) {
  // Callers get the result object and read its current field anew each time; a copy of that field
  // would stay at an old render.
  const { result } = renderHook(useHooks, inApp);
  await settled();
  return result;
}

const year = { name: '2031-2032', startDate: '2031-09-01', endDate: '2032-06-30' };
const lesson = {
  sectionId: 'ninth-a',
  subjectId: 'subject-math',
  teacherId: 'alnoor-teacher',
  dayOfWeek: 6,
  startTime: '08:00',
  endTime: '08:45',
} as const;

/**
 * With never as the body, hooks with different body types all fit this type. In return the caller
 * has to cast the body.
 */
type Create = () => { mutateAsync: (body: never) => Promise<{ id: string }> };
type Case = [path: string, useList: () => Rows, useCreate: Create, body: object];

const section = { name: 'ج', gradeId: 'grade-ninth', academicYearId: 'alnoor-year-current', capacity: 20 };

test.each<Case>([
  ['/academic-years', useAcademicYears, useCreateAcademicYear, year],
  ['/grades', useGrades, useCreateGrade, { name: 'تأسيس', order: 4 }],
  ['/sections', useSections, useCreateSection, section],
  ['/subjects', useSubjects, useCreateSubject, { name: 'الفيزياء', code: 'PHYS', requiresTeacher: true }],
  [
    '/teaching-assignments',
    useTeachingAssignments,
    useCreateTeachingAssignment,
    { teacherId: 'alnoor-teacher', subjectId: 'subject-arabic', sectionId: 'ninth-b' },
  ],
  ['/class-schedule', useClassSchedule, useCreateClassSchedule, lesson],
])('%s: a retry after a lost answer creates no duplicate', async (path, useList, useCreate, body) => {
  const result = await render(() => ({ list: useList(), create: useCreate() }));
  const before = result.current.list.data!.length;

  // The server carries out the request and only the answer is lost, so the record exists although
  // the first press fails.
  await institutes.fault({ method: 'POST', path, loseAnswer: true });
  // Waiting after each press lets the lists settle before the next one, as for a person who
  // presses again later.
  const press = async () => {
    const answer = await write(() => result.current.create.mutateAsync(body as never));
    await settled();
    return answer;
  };
  expect(await press()).toBeInstanceOf(Error);
  expect(await press()).toMatchObject(body);
  // One more row, not two: the second press has returned the record that the first one created.
  expect(result.current.list.data).toHaveLength(before + 1);
});

test('a record refused as a duplicate counts as created if it is new, but not if it existed before', async () => {
  const result = await render(() => ({ years: useAcademicYears(), create: useCreateAcademicYear() }));
  // Browsers may repeat an unanswered request by themselves.
  const { id } = await createAcademicYear(year);
  expect(await write(() => result.current.create.mutateAsync(year))).toMatchObject({ id });

  await settled();
  const [old] = await fetchAcademicYears();
  // This name was already in the list when it was first read, so the refusal has to reach the
  // caller.
  const refusal = await write(() => result.current.create.mutateAsync({ ...year, name: old!.name }));
  expect(getErrorStatus(refusal)).toBe(409);
  // The refused body has other dates than a year that may only be found by its name; the old
  // record must not take them over.
  expect((await fetchAcademicYears())[0]).toEqual(old);
});

/** Slows every read down: a write that ended before its lists were refetched would leave the old rows on screen. */
async function slowReading() {
  // Reads that are still running would use up delays meant for the refetches after a write.
  await settled();
  for (const path of ['/academic-years', '/class-schedule', '/sections', '/students'])
    await institutes.fault({ method: 'GET', path, times: 9, delayMs: 300 });
}
// Slow refetches left over from one test would otherwise run into the next.
afterEach(settled);

const idsOf = ({ data = [] }: Rows) => data.map(({ id }) => id);

test('a lesson that was moved or deleted has changed the boards once the write ends', async () => {
  const result = await render(() => ({
    ninthA: useClassSchedule({ sectionId: 'ninth-a' }),
    ninthB: useClassSchedule({ sectionId: 'ninth-b' }),
    move: useUpdateClassSchedule(),
    remove: useDeleteClassSchedule(),
  }));
  await slowReading();
  // The two boards are separate queries. The move has to refresh the one that loses the lesson as
  // well as the one that gains it.
  await write(() => result.current.move.mutateAsync({ id: 'lesson-1-0', body: { ...lesson, sectionId: 'ninth-b' } }));
  expect(idsOf(result.current.ninthA)).not.toContain('lesson-1-0');
  expect(idsOf(result.current.ninthB)).toContain('lesson-1-0');
  await write(() => result.current.remove.mutateAsync('lesson-1-0'));
  expect(idsOf(result.current.ninthB)).not.toContain('lesson-1-0');
});

test('moved students are in the new roster and counted there once the write ends', async () => {
  const result = await render(() => ({
    years: useAcademicYears(),
    sections: useSections(),
    ninthA: useStudentsOfYear({ sectionId: 'ninth-a' }),
    ninthB: useStudentsOfYear({ sectionId: 'ninth-b' }),
    assign: useAssignStudentsToSection('go on'),
    unassign: useUnassignStudentFromSection(),
  }));
  const counts = () => result.current.sections.data!.map(({ id, studentCount }) => [id, studentCount]);
  // The ids are taken before anything moves. ninth-a has exactly these three students, as the
  // comparison with the third alone shows after two have left.
  const [first, second, third] = idsOf(result.current.ninthA);
  await slowReading();

  await write(() => result.current.assign.mutateAsync({ studentIds: [first!, second!], toSectionId: 'ninth-b' }));
  expect(idsOf(result.current.ninthA)).toEqual([third]);
  expect(idsOf(result.current.ninthB)).toEqual(expect.arrayContaining([first, second]));
  await write(() => result.current.unassign.mutateAsync({ studentId: third!, sectionId: 'ninth-a' }));
  expect(idsOf(result.current.ninthA)).toEqual([]);
  // ninth-b had 3 students and gains 2, while removing the third from ninth-a only lowers the
  // count there, to 0.
  expect(counts()).toEqual(
    expect.arrayContaining([
      ['ninth-a', 0],
      ['ninth-b', 5],
    ]),
  );
});

test('the sections of the former year are gone from the lists as soon as another one is active', async () => {
  const result = await render(() => ({
    years: useAcademicYears(),
    sections: useSections(),
    eventSections: useSectionOptions('calendar'),
    activate: useActivateAcademicYear(),
  }));
  await slowReading();
  await write(() => result.current.activate.mutateAsync('alnoor-year-last'));
  expect(result.current.years.data!.filter(({ isActive }) => isActive).map(({ id }) => id)).toEqual([
    'alnoor-year-last',
  ]);
  const ofLastYear = ['last-ninth-a', 'last-scientific-a'];
  // The comparison is exact and doesn't wait, so a single section of the former year left on show
  // would fail it.
  expect(idsOf(result.current.sections)).toEqual(ofLastYear);
  // The options of the calendar may arrive after the write has ended, so they are waited for.
  await waitFor(() => expect(idsOf(result.current.eventSections)).toEqual(ofLastYear));
});
