import { useState } from 'react';

import { useAssignStudentsToSection } from './queries';
import type { AfterFailure, AssignReport } from '../students/api';
import type { StudentRow } from '../students/records';

/** The students who can be assigned to a section: everyone in the lists who isn't in it yet, without duplicates. */
export function assignCandidates(lists: StudentRow[][], targetSectionId: string, gradeId?: string): StudentRow[] {
  const students = new Map<string, StudentRow>();
  for (const student of lists.flat()) if (!students.has(student.id)) students.set(student.id, student);
  return [...students.values()].filter(
    (student) => student.sectionId !== targetSectionId && (!gradeId || student.gradeId === gradeId),
  );
}

/** The distinct grades of the students, for a filter. */
export function candidateGrades(students: StudentRow[]): { id: string; name: string }[] {
  const grades = students.flatMap(({ grade }) => grade ?? []);
  return [...new Map(grades.map((grade) => [grade.id, grade])).values()];
}

/**
 * Null for a section without a limit. Never negative, although a limit may have been set below the number of students.
 */
export const freePlaces = (capacity: number | null | undefined, occupied: number) =>
  capacity == null ? null : Math.max(0, capacity - occupied);

export const hasRoomFor = (free: number | null, picked: number) => free === null || picked < free;

type Roster = { data?: StudentRow[]; dataUpdatedAt: number };

/**
 * The students selected in a list, in the order of selection. Those who have been moved are deselected, also if only the
 * section's new roster tells it, because the answer was lost. An older roster may still hold students who have left the
 * section and are to come back.
 */
export function useStudentPicks(afterFailure: AfterFailure, roster?: Roster, sectionName?: string) {
  const [picked, setPicked] = useState<string[]>([]);
  const [missed, setMissed] = useState<{ ids: string[]; sentAt: number }>({ ids: [], sentAt: 0 });
  const newRoster = roster && roster.dataUpdatedAt > missed.sentAt ? roster.data : undefined;
  const isMoved = (id: string) => missed.ids.includes(id) && !!newRoster?.some((student) => student.id === id);
  if (picked.some(isMoved)) setPicked(picked.filter((id) => !isMoved(id)));
  const { mutateAsync: assign } = useAssignStudentsToSection(afterFailure, sectionName);

  const toggle = (id: string) =>
    setPicked((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));

  async function assignPicked(toSectionId: string): Promise<AssignReport> {
    const sentAt = Date.now();
    const report = await assign({ studentIds: picked, toSectionId });
    setPicked((ids) => ids.filter((id) => !report.moved.includes(id)));
    setMissed({ ids: report.missed, sentAt });
    return report;
  }

  return { picked, setPicked, toggle, assignPicked };
}
