import { useState } from 'react';

import { useAssignStudentToSection } from '../academic/queries';
import type { StudentRow } from './records';

/** Who can join a section: everyone in the lists who isn't in it yet, each once, as first met. */
export function assignCandidates(lists: StudentRow[][], targetSectionId: string, gradeId?: string): StudentRow[] {
  const students = new Map<string, StudentRow>();
  for (const student of lists.flat()) if (!students.has(student.id)) students.set(student.id, student);
  return [...students.values()].filter(
    (student) => student.sectionId !== targetSectionId && (!gradeId || student.gradeId === gradeId),
  );
}

/** The grades that the students come from, for narrowing the list to one of them. */
export function candidateGrades(students: StudentRow[]): { id: string; name: string }[] {
  const grades = students.flatMap(({ grade }) => grade ?? []);
  return [...new Map(grades.map((grade) => [grade.id, grade])).values()];
}

/** Null for a section without a limit. A section can hold more than its limit, which was lowered then. */
export const freePlaces = (capacity: number | null | undefined, occupied: number) =>
  capacity == null ? null : Math.max(0, capacity - occupied);

export const hasRoomFor = (free: number | null, picked: number) => free === null || picked < free;

/** What follows a refused student: nothing more, or the next one. */
type AfterFailure = 'stop' | 'go on';

type AssignReport = { moved: string[]; missed: string[]; error?: unknown };

/** Moves the students one after the other; `error` is the last failure. */
async function assignEach(
  studentIds: string[],
  assign: (studentId: string) => Promise<unknown>,
  afterFailure: AfterFailure,
): Promise<AssignReport> {
  const moved = new Set<string>();
  let error: unknown;
  for (const studentId of studentIds) {
    try {
      await assign(studentId);
      moved.add(studentId);
    } catch (failure) {
      error = failure;
      if (afterFailure === 'stop') break;
    }
  }
  return { moved: [...moved], missed: studentIds.filter((id) => !moved.has(id)), error };
}

/** The students ticked in a list, in the order of ticking; those who were moved leave it. */
export function useStudentPicks(afterFailure: AfterFailure) {
  const [picked, setPicked] = useState<string[]>([]);
  const { mutateAsync: assign } = useAssignStudentToSection();

  const toggle = (id: string) =>
    setPicked((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));

  async function assignPicked(toSectionId: string): Promise<AssignReport> {
    const report = await assignEach(picked, (studentId) => assign({ studentId, toSectionId }), afterFailure);
    setPicked((ids) => ids.filter((id) => !report.moved.includes(id)));
    return report;
  }

  return { picked, setPicked, toggle, assignPicked };
}
