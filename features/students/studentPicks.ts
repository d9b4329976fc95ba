import { useState } from 'react';

import { useAssignStudentsToSection } from '../academic/studentMoves';
import type { AfterFailure, AssignReport } from './api';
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

/** The students ticked in a list, in the order of ticking; those who were moved leave it. */
export function useStudentPicks(afterFailure: AfterFailure) {
  const [picked, setPicked] = useState<string[]>([]);
  const { mutateAsync: assign } = useAssignStudentsToSection(afterFailure);

  const toggle = (id: string) =>
    setPicked((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));

  async function assignPicked(toSectionId: string): Promise<AssignReport> {
    const report = await assign({ studentIds: picked, toSectionId });
    setPicked((ids) => ids.filter((id) => !report.moved.includes(id)));
    return report;
  }

  return { picked, setPicked, toggle, assignPicked };
}
