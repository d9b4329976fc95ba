import type { BehavioralNote } from '../../features/behavioralNotes/records';
import { Collection } from '../collection';

export type NoteRecord = Omit<BehavioralNote, 'student' | 'section'> & {
  subjectId: string | null;
  visibleToGuardian: boolean;
  /** The year in which it was written. The section may be one of a former year. */
  academicYearId: string;
};

export const noteRecords = () => ({
  behavioralNotes: new Collection<NoteRecord>('note', 'الملاحظة غير موجودة'),
});

declare module '../institute' {
  interface Institute extends ReturnType<typeof noteRecords> {}
}
