import type { DocumentScope } from '../../features/papers/records';
import { Collection } from '../collection';

export type StoredFile = { originalName: string; bytes: Buffer };

export type AnswerKeyRecord = {
  id: string;
  assessmentId: string;
  file: StoredFile;
  /** Null while it isn't visible to students. */
  publishedAt: string | null;
  updatedAt: string;
};

export type DocumentRecord = {
  id: string;
  academicYearId: string;
  title: string;
  description?: string;
  scope: DocumentScope;
  /** Only for documents for one section. */
  sectionId: string | null;
  /** Only for documents for chosen students. */
  studentIds: string[];
  /** The account of whoever uploaded it. */
  uploadedBy: string;
  createdAt: string;
  file: StoredFile;
};

export const paperRecords = () => ({
  answerKeys: new Collection<AnswerKeyRecord>('paper', 'الورقة غير موجودة'),
  documents: new Collection<DocumentRecord>('document', 'الورقة غير موجودة'),
});

declare module '../institute' {
  interface Institute extends ReturnType<typeof paperRecords> {}
}
