/*
 * Registers student and guardian data with the institute: collections, routes, sample data and two
 * kinds of rule for deletions. A rule that prevents a removal yields false or the message that
 * explains the refusal; the one for removed persons clears what hangs on them.
 */
import type { Feature } from '../institute';
import { guardianRoutes } from './guardians';
import { studentRecords } from './records';
import { samples } from './sample';
import { studentRoutes } from './students';

/** The pupils of each year and their guardians. */
export const students: Feature = {
  records: studentRecords,
  routes: [studentRoutes, guardianRoutes],
  samples,
  preventsRemoval: {
    year: ({ students }, { id }) =>
      students.where('academicYearId', id).length > 0 && 'لا يمكن حذف سنة تحمل شعباً أو طلاباً',
    grade: ({ students }, { id }) => students.where('gradeId', id).length > 0 && 'لا يمكن حذف صف له شعب أو طلاب',
    section: ({ formerPlaces, students }, { id }) =>
      students.where('sectionId', id).length + formerPlaces.where('sectionId', id).length > 0 &&
      'لا يمكن حذف شعبة فيها طلاب',
  },
  removes: {
    // A link goes when either of its ends goes. Former places are cleared too, but left out of the
    // returned result.
    person: ({ formerPlaces, students, guardians, guardianLinks }, { studentIds, guardianIds }) => {
      formerPlaces.removeWhere(({ studentId }) => studentIds.has(studentId));
      return {
        students: students.removeWhere(({ id }) => studentIds.has(id)),
        guardians: guardians.removeWhere(({ id }) => guardianIds.has(id)),
        guardianLinks: guardianLinks.removeWhere(
          ({ guardianId, studentId }) => guardianIds.has(guardianId) || studentIds.has(studentId),
        ),
      };
    },
  },
};
