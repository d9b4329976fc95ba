import { skipToken, useQuery, useQueryClient } from '@tanstack/react-query';
import { useRef } from 'react';

import { showRemoved, shownRecords } from '../../core/cachedRecords';
import type { PickedFile } from '../../core/files';
import { unlessGone } from '../../core/recordWrites';
import { useWrite } from '../../core/useWrite';
import { deleteDocument, fetchDocuments, fetchStudentDocuments, uploadDocument } from './documentApi';
import type { NewDocument, StudentDocument } from './records';

export const documentKeys = {
  lists: ['m12', 'documents'],
  list: (sectionId?: string) => ['m12', 'documents', sectionId ?? null],
  ofStudents: ['m12', 'student-documents'],
  forStudent: (studentId: string | undefined) => ['m12', 'student-documents', studentId],
};

const refreshes = [documentKeys.lists, documentKeys.ofStudents];

export const useDocuments = (sectionId?: string) =>
  useQuery({
    queryKey: documentKeys.list(sectionId),
    queryFn: () => fetchDocuments(sectionId),
    staleTime: 30_000,
  });

/** What one student may see. */
export const useStudentDocuments = (studentId: string | undefined) =>
  useQuery({
    queryKey: documentKeys.forStudent(studentId),
    queryFn: studentId ? () => fetchStudentDocuments(studentId) : skipToken,
    staleTime: 60_000,
  });

type Upload = { document: NewDocument; file: PickedFile };

/** Uploads a document once, though the answer gets lost and the person presses again. */
export function useUploadDocument() {
  const cache = useQueryClient();
  const former = useRef<{ upload: string; knownIds: Set<string> }>(undefined);
  const keyOf = ({ document, file }: Upload) => JSON.stringify([document, file.name, file.size]);

  const upload = (input: Upload) => {
    const known = shownRecords<StudentDocument>(cache, documentKeys.lists);
    // Where no list was ever read, an older document of that title would pass for this one.
    former.current = known && { upload: keyOf(input), knownIds: new Set(known.map(({ id }) => id)) };
    return uploadDocument(input.document, input.file);
  };
  return useWrite(upload, {
    refreshes,
    findsMade: async (input) => {
      // Whatever was changed since, the audience above all, has to be sent.
      if (former.current?.upload !== keyOf(input)) return undefined;
      const { knownIds } = former.current;
      const { title, scope } = input.document;
      const documents = await fetchDocuments();
      return documents.find((one) => !knownIds.has(one.id) && one.title === title && one.scope === scope);
    },
  });
}

export const useDeleteDocument = () =>
  useWrite(unlessGone(deleteDocument), {
    refreshes,
    shows: (cache, _, id) => refreshes.forEach((lists) => showRemoved(cache, lists, id)),
  });
