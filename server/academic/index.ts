/*
 * Joins the academic part of the server into one feature: its collections, routes, sample data and
 * rules for removal. A rule under preventsRemoval returns a message when a record must stay and
 * false when it may go. Those under removes clear dependent records instead.
 */
import type { Feature } from '../institute';
import { academicYearRoutes } from './academicYears';
import { classScheduleRoutes } from './classSchedule';
import { gradeRoutes } from './grades';
import { academicRecords } from './records';
import { samples } from './sample';
import { sectionRoutes } from './sections';
import { subjectRoutes } from './subjects';
import { teachingAssignmentRoutes } from './teachingAssignments';

/** Years, grades and sections; what is taught there, by whom and when. */
export const academic: Feature = {
  records: academicRecords,
  routes: [
    academicYearRoutes,
    gradeRoutes,
    sectionRoutes,
    subjectRoutes,
    teachingAssignmentRoutes,
    classScheduleRoutes,
  ],
  samples,
  preventsRemoval: {
    // The active year is refused even when it is empty; any other only while it has sections.
    year: ({ sections }, { id, isActive }) =>
      isActive
        ? 'لا يمكن حذف السنة النشطة'
        : sections.where('academicYearId', id).length > 0 && 'لا يمكن حذف سنة تحمل شعباً أو طلاباً',
    grade: ({ sections }, { id }) => sections.where('gradeId', id).length > 0 && 'لا يمكن حذف صف له شعب أو طلاب',
    // Assignments and lessons are added up, so a single one of either keeps the subject.
    subject: ({ assignments, lessons }, { id }) =>
      assignments.where('subjectId', id).length + lessons.where('subjectId', id).length > 0 &&
      'لا يمكن حذف مادة لها إسنادات أو حصص',
  },
  removes: {
    // Both kinds of record point to the section by id and would be left dangling without it.
    section: ({ assignments, lessons }, { id }) =>
      [assignments, lessons].forEach((taught) => taught.removeWhere(({ sectionId }) => sectionId === id)),
    // A teacher's lessons are removed with the person, not kept without a teacher.
    person: ({ assignments, lessons }, { accountIds }) => ({
      teachingAssignments: assignments.removeWhere(({ teacherId }) => accountIds.has(teacherId)),
      classSchedule: lessons.removeWhere(({ teacherId }) => accountIds.has(teacherId)),
    }),
  },
};
