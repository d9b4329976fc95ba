import type { QueryClient } from '@tanstack/react-query';

import { cacheRoots } from '../../core/cacheRoots';
import { showChanged, shownRecords, showSaved } from '../../core/cachedRecords';
import { useWrite } from '../../core/useWrite';
import {
  type AfterFailure,
  assignStudentsToSection,
  assignStudentToSection,
  unassignStudentFromSection,
} from '../students/api';
import type { StudentRow } from '../students/records';
import { m2Keys } from './queries';
import type { Grade, Section } from './records';
import { isOfYear } from './writes';

const refreshes = [m2Keys.allStudents, m2Keys.allSections, cacheRoots.students];

export const useAssignStudentToSection = () =>
  useWrite(
    ({ studentId, toSectionId }: { studentId: string; toSectionId: string }) =>
      assignStudentToSection(studentId, toSectionId),
    { refreshes, shows: (cache, _, { studentId, toSectionId }) => showMoved(cache, studentId, toSectionId) },
  );

/** Moves many, one after the other, and refreshes the lists once. It never fails: the report says who was refused. */
export const useAssignStudentsToSection = (afterFailure: AfterFailure) =>
  useWrite(
    ({ studentIds, toSectionId }: { studentIds: string[]; toSectionId: string }) =>
      assignStudentsToSection(studentIds, toSectionId, afterFailure),
    {
      refreshes,
      shows: (cache, { moved }, { toSectionId }) => moved.forEach((id) => showMoved(cache, id, toSectionId)),
    },
  );

export const useUnassignStudentFromSection = () =>
  useWrite(unassignStudentFromSection, {
    refreshes,
    shows: (cache, _, studentId) => showMoved(cache, studentId, null),
  });

/** Puts a student into the lists of the new section, and counts both sections anew. */
function showMoved(cache: QueryClient, studentId: string, toSectionId: string | null) {
  const student = shownRecords<StudentRow>(cache, m2Keys.allStudents)?.find(({ id }) => id === studentId);
  const sections = shownRecords<Section>(cache, m2Keys.allSections) ?? [];
  const from = sections.find(({ id }) => id === student?.sectionId);
  const to = sections.find(({ id }) => id === toSectionId);
  const place = to ?? from;
  // What isn't known here comes when the lists are read again.
  if (!student || !place || from === to || (toSectionId && !to)) return;

  const { gradeId, academicYearId } = place;
  const grade = cache.getQueryData<Grade[]>(m2Keys.grades)?.find(({ id }) => id === gradeId) ?? student.grade;
  const moved: StudentRow = { ...student, gradeId, grade, sectionId: toSectionId, section: to && { name: to.name } };
  showSaved(
    cache,
    m2Keys.allStudents,
    moved,
    ([, , listsGradeId, listsSectionId, search, year]) =>
      (!listsGradeId || listsGradeId === gradeId) &&
      (!listsSectionId || listsSectionId === toSectionId) &&
      isOfYear(cache, year, academicYearId) &&
      [moved.fullName, moved.academicNumber].some((text) => text.includes(String(search))),
  );

  const count = ({ id, studentCount = 0 }: Section, change: number) =>
    showChanged(cache, m2Keys.allSections, { id, studentCount: studentCount + change });
  if (from) count(from, -1);
  if (to) count(to, 1);
}
