import { formWith, type PickedFile } from '../../core/files';
import { read, remove, upload } from '../../core/http/calls';
import { path } from '../../core/http/path';
import type { NewDocument, StudentDocument } from './records';

export const fetchDocuments = (sectionId?: string) => read<StudentDocument[]>('/student-documents', { sectionId });

export const uploadDocument = ({ studentIds, ...fields }: NewDocument, file: PickedFile) =>
  upload<StudentDocument>(
    '/student-documents',
    formWith(file, { ...fields, studentIds: studentIds && JSON.stringify(studentIds) }),
  );

export const deleteDocument = (id: string) => remove(path`/student-documents/${id}`);

/** What this student may see. */
export const fetchStudentDocuments = (studentId: string) =>
  read<StudentDocument[]>(path`/student-documents/student/${studentId}`);
