/*
 * Joins the records, routes and samples of papers into one feature, and keeps documents in step
 * when a section or person is removed.
 */
import type { Feature } from '../institute';
import { answerKeyRoutes } from './answerKeyRoutes';
import { documentRoutes } from './documentRoutes';
import { paperRecords } from './records';
import { samples } from './sample';

/** The answer keys of assessments, and the general documents for students. */
export const papers: Feature = {
  records: paperRecords,
  routes: [answerKeyRoutes, documentRoutes],
  samples,
  removes: {
    section: ({ documents }, { id }) => void documents.removeWhere(({ sectionId }) => sectionId === id),
    // Only the ids of the removed students are taken out. A document whose last chosen student
    // goes stays, with an empty list.
    person: ({ documents }, { studentIds: gone }) =>
      documents
        .all()
        .filter(({ studentIds }) => studentIds.some((id) => gone.has(id)))
        .forEach(({ id, studentIds }) =>
          documents.change(id, { studentIds: studentIds.filter((studentId) => !gone.has(studentId)) }),
        ),
  },
};
