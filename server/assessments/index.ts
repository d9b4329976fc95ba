import type { Feature } from '../institute';
import { assessmentRecords } from './records';
import { samples } from './sample';

/** What students are marked for, and their marks. */
export const assessments: Feature = {
  records: assessmentRecords,
  samples,
  keeps: {
    section: ({ assessments }, { id }) =>
      assessments.where('sectionId', id).length > 0 && 'لا يمكن حذف شعبة لها تقييمات',
    subject: ({ assessments }, { id }) =>
      assessments.where('subjectId', id).length > 0 && 'لا يمكن حذف مادة لها تقييمات',
  },
  removes: {
    person: ({ marks }, { studentIds }) => ({
      assessmentGrades: marks.removeWhere(({ studentId }) => studentIds.has(studentId)),
    }),
  },
};
