/*
 * Tests the selection helpers as plain functions, and useStudentPicks with a served institute
 * behind it. The hook tests sign in, plant a fault or hold on a transfer request, select students
 * and call assignPicked. They then compare the report, the students still selected and the
 * requests that arrived. Faults must be in place before assignPicked runs, because it sends the
 * first transfer at once.
 */
import { setTimeout as wait } from 'node:timers/promises';

import { act, renderHook, waitFor } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { inApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { assignStudentToSection, fetchStudents } from '../students/api';
import type { StudentRow } from '../students/records';
import { useStudentsOfYear } from './queries';
import { assignCandidates, candidateGrades, freePlaces, useStudentPicks } from './studentPicks';

const institutes = serveInstitutes();
startWithNewPhone();

/**
 * Without a grade the row still gets gradeId "ninth": it passes a filter by that id but adds
 * nothing to candidateGrades.
 */
const student = (id: string, sectionId: string | null, grade?: StudentRow['grade']): StudentRow => ({
  id,
  fullName: id,
  academicNumber: id,
  gradeId: grade?.id ?? 'ninth',
  sectionId,
  grade,
});

test('candidates are distinct, and exclude the students of the section', () => {
  const ninth = { id: 'ninth', name: 'تاسع' };
  const tenth = { id: 'tenth', name: 'عاشر' };
  // Student 1 is in both lists with different sections and grades. The first row wins, so "b" and
  // the tenth grade count.
  const lists = [
    [student('1', 'b', tenth), student('2', 'a', ninth)],
    [student('1', 'old', ninth), student('3', null), student('4', 'b', tenth)],
  ];
  const candidates = assignCandidates(lists, 'a');
  expect(candidates.map(({ id, sectionId }) => [id, sectionId])).toEqual([
    ['1', 'b'],
    ['3', null],
    ['4', 'b'],
  ]);
  // Student 1 is judged by the first row, in tenth grade, so only student 3 is left.
  expect(assignCandidates(lists, 'a', 'ninth').map(({ id }) => id)).toEqual(['3']);
  expect(candidateGrades(candidates)).toEqual([tenth]);
});

// 30 - 31 would be -1 and is raised to 0; null stays null, which hasRoomFor takes as no limit.
test.each([
  [30, 28, 2],
  [30, 31, 0],
  [null, 5, null],
])('with a capacity of %p and %i students, %p places are free', (capacity, occupied, free) => {
  expect(freePlaces(capacity, occupied)).toBe(free);
});

const FIVE = ['student-1', 'student-3', 'student-4', 'student-9', 'student-7'];

// The refused student-4 is third: "stop" also leaves the two after it unsent, "go on" misses it
// alone. toSpliced copies, so FIVE stays intact for the other case.
test.each([
  ['stop', { moved: FIVE.slice(0, 2), missed: FIVE.slice(2) }],
  ['go on', { moved: FIVE.toSpliced(2, 1), missed: ['student-4'] }],
] as const)('with the third of five refused and the rule "%s", a retry moves the rest', async (rule, expected) => {
  await signInAs('admin@alnoor.test');
  await institutes.fault({ method: 'POST', path: '/students/student-4/transfer', status: 409, message: 'ممتلئة' });
  const { result } = renderHook(() => useStudentPicks(rule), inApp);
  // assignPicked sends the selection of its own render, so the toggles have to be rendered first.
  FIVE.forEach((id) => act(() => result.current.toggle(id)));

  const report = await act(() => result.current.assignPicked('ninth-b'));
  expect(report).toMatchObject({ ...expected, error: { response: { data: { message: 'ممتلئة' } } } });
  expect(result.current.picked).toEqual(expected.missed);

  await act(() => result.current.assignPicked('ninth-b'));
  expect(result.current.picked).toEqual([]);
  const transfers = (await institutes.requests()).filter(({ path }) => path.endsWith('/transfer'));
  // With "stop" 3 requests go out and then 3 more, with "go on" 5 and then 1. A retry that
  // repeated moved students would exceed 6.
  expect(transfers).toHaveLength(6);
  expect(await fetchStudents({ sectionId: 'ninth-b' })).toHaveLength(8);
});

test('an old roster deselects nobody, and the new one only whom a request without an answer has moved', async () => {
  await signInAs('admin@alnoor.test');
  const useSectionPicks = () => {
    const roster = useStudentsOfYear({ sectionId: 'ninth-b' });
    return { roster, ...useStudentPicks('go on', roster) };
  };
  const { result } = renderHook(useSectionPicks, inApp);
  await waitFor(() => expect(result.current.roster.data?.map(({ id }) => id)).toContain('student-2'));
  // Calling the API directly leaves the cached roster as it was, with student-2 still in it.
  await assignStudentToSection('student-2', 'ninth-a');
  ['student-2', 'student-3'].forEach((id) => act(() => result.current.toggle(id)));
  expect(result.current.picked).toEqual(['student-2', 'student-3']);

  // Both students are reported as missed, but student-2 has in fact been moved. Only the roster
  // fetched after sending can show that.
  await institutes.fault({ method: 'POST', path: '/students/student-2/transfer', loseAnswer: true });
  await institutes.fault({ method: 'POST', path: '/students/student-3/transfer', status: 409 });
  await act(() => result.current.assignPicked('ninth-b'));
  expect(result.current.picked).toEqual(['student-3']);
});

test('students who are still to be moved when another person takes over stay where they are', async () => {
  await signInAs('admin@alnoor.test');
  const { result } = renderHook(() => useStudentPicks('go on'), inApp);
  FIVE.forEach((id) => act(() => result.current.toggle(id)));
  const path = '/students/student-3/transfer';
  // student-3 is second in FIVE, so one transfer is done, one is pending and three are unsent when
  // the account changes.
  const release = await institutes.hold({ method: 'POST', path });
  act(() => void result.current.assignPicked('ninth-b'));
  const transfers = async () => (await institutes.requests()).filter((request) => request.path.endsWith('/transfer'));
  await waitFor(async () => expect(await transfers()).toHaveLength(2));

  await act(() => signInAs('secretary@alnoor.test'));
  await act(async () => void (await release()));
  // A request that must not come can't be waited for, so a third one gets 100 ms to appear.
  await act(() => wait(100));
  expect(await transfers()).toHaveLength(2);
});
