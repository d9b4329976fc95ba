/*
 * Wraps the document endpoints in typed calls. An upload is sent as a form that carries the file
 * together with the text fields.
 */
import { formWith, type PickedFile } from '../../core/files';
import { read, remove, upload } from '../../core/http/calls';
import { path } from '../../core/http/path';
import type { NewDocument, StudentDocument } from './records';

export const fetchDocuments = (sectionId?: string) => read<StudentDocument[]>('/student-documents', { sectionId });

export function uploadDocument({ title, scope, description, sectionId, studentIds }: NewDocument, file: PickedFile) {
  // A form field holds text, so the ids travel as one JSON string such as ["karim","lina"].
  // Without ids the value stays undefined instead of being serialised.
  const fields = { title, scope, description, sectionId, studentIds: studentIds && JSON.stringify(studentIds) };
  return upload<StudentDocument>('/student-documents', formWith(file, fields));
}

export const deleteDocument = (id: string) => remove(path`/student-documents/${id}`);

/** The documents that this student can see. */
export const fetchStudentDocuments = (studentId: string) =>
  read<StudentDocument[]>(path`/student-documents/student/${studentId}`);
