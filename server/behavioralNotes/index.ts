/*
 * Registers behavioural notes as a feature and settles what happens to them when related records
 * go. Notes block the deletion of their section, disappear with their student, and merely lose
 * their subject when that is deleted.
 */
import type { Feature } from '../institute';
import { idempotentPosts } from '../idempotentPosts';
import { noteRecords } from './records';
import { noteRoutes } from './routes';
import { samples } from './sample';

/** Staff notes on students' behaviour. */
export const behavioralNotes: Feature = {
  records: noteRecords,
  routes: [idempotentPosts(noteRoutes)],
  samples,
  preventsRemoval: {
    // Gives the reason against the removal, or false when the section has no notes.
    section: ({ behavioralNotes }, { id }) =>
      behavioralNotes.where('sectionId', id).length > 0 && 'لا يمكن حذف شعبة لها ملاحظات سلوكية',
  },
  removes: {
    person: ({ behavioralNotes }, { studentIds }) => ({
      behavioralNotes: behavioralNotes.removeWhere(({ studentId }) => studentIds.has(studentId)),
    }),
    subject: ({ behavioralNotes }, { id }) =>
      behavioralNotes.where('subjectId', id).forEach((note) => behavioralNotes.change(note.id, { subjectId: null })),
  },
};
