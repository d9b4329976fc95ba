/*
 * Ties marks and assessments into the institute as one feature object: the record collections,
 * four route groups, sample data and the hooks that other removals consult.
 */
import type { Feature } from '../institute';
import { idempotentPosts } from '../idempotentPosts';
import { assessmentRoutes } from './assessmentRoutes';
import { markRoutes } from './markRoutes';
import { assessmentRecords } from './records';
import { removeMarks } from './removal';
import { samples } from './sample';
import { studentMarkRoutes } from './studentRoutes';
import { typeRoutes } from './typeRoutes';

/** What students are marked for, and their marks. */
export const assessments: Feature = {
  records: assessmentRecords,
  routes: [typeRoutes, idempotentPosts(assessmentRoutes), markRoutes, studentMarkRoutes],
  samples,
  preventsRemoval: {
    // With no assessments the comparison itself is the result, false; otherwise `&&` gives the
    // message.
    section: ({ assessments }, { id }) =>
      assessments.where('sectionId', id).length > 0 && 'لا يمكن حذف شعبة لها تقييمات',
    subject: ({ assessments }, { id }) =>
      assessments.where('subjectId', id).length > 0 && 'لا يمكن حذف مادة لها تقييمات',
  },
  removes: {
    // Counts the marks alone, though their edit requests go too.
    person: (institute, { studentIds }) => ({
      assessmentGrades: removeMarks(institute, ({ studentId }) => studentIds.has(studentId)),
    }),
  },
};
