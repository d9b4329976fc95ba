/*
 * Connects the document calls to the query cache. Uploading and deleting both refresh two families
 * of queries, the office's lists and the lists of single students, because either write can change
 * what each of them shows. The keys are built so that the short key of a family is a prefix of all
 * keys in it.
 */
import { skipToken, useQuery } from '@tanstack/react-query';

import type { PickedFile } from '../../core/files';
import { holds, ignoreNotFound } from '../../core/writes/recordWrites';
import { useWrite } from '../../core/writes/useWrite';
import { deleteDocument, fetchDocuments, fetchStudentDocuments, uploadDocument } from './documentApi';
import type { NewDocument } from './records';

export const documentKeys = {
  lists: ['m12', 'documents'],
  // Begins with the same two parts as the key above, so refreshing that one reaches every
  // section's list. Without a section the last part is null.
  list: (sectionId?: string) => ['m12', 'documents', sectionId ?? null],
  ofStudents: ['m12', 'student-documents'],
  forStudent: (studentId: string | undefined) => ['m12', 'student-documents', studentId],
};

const refreshes = [documentKeys.lists, documentKeys.ofStudents];

/**
 * Shared by the list hook and the upload's lookup, so that both use the same key and the same
 * cache entry.
 */
const documentsQuery = (sectionId?: string) => ({
  queryKey: documentKeys.list(sectionId),
  queryFn: () => fetchDocuments(sectionId),
  staleTime: 30_000,
});

export const useDocuments = (sectionId?: string) => useQuery(documentsQuery(sectionId));

/** What one student may see. */
export const useStudentDocuments = (studentId: string | undefined) =>
  useQuery({
    queryKey: documentKeys.forStudent(studentId),
    queryFn: studentId ? () => fetchStudentDocuments(studentId) : skipToken,
    staleTime: 60_000,
  });

type Upload = { document: NewDocument; file: PickedFile };

/**
 * The lookup for an uploaded document uses the list without a section, since the new document may
 * have any scope. Documents are compared by title and scope.
 */
export const useUploadDocument = (title?: string) =>
  useWrite(({ document, file }: Upload) => uploadDocument(document, file), {
    about: title,
    refreshes,
    finds: {
      kind: () => documentKeys.lists,
      list: () => documentsQuery(),
      // Not by the description: servers may leave it out.
      equal: (documents, { document }) => documents.filter((one) => holds(one, document, ['title', 'scope'])),
    },
  });

export const useDeleteDocument = () => useWrite(ignoreNotFound(deleteDocument), { refreshes, endsRefreshed: true });
