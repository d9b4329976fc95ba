/*
 * Connects the papers API to React Query: cached reads of the queue and of one student's papers,
 * and the writes that upload, publish and withdraw a paper. The three writes share `changesQueue`,
 * which names the prefix common to all queue keys.
 */
import { skipToken, useQuery } from '@tanstack/react-query';

import type { PickedFile } from '../../core/files';
import { useWrite } from '../../core/writes/useWrite';
import { fetchPapersQueue, fetchStudentPapers, publishPaper, unpublishPaper, uploadPaper } from './api';
import type { PaperQueueItem, QueueFilter } from './records';

/**
 * React Query can match keys by prefix, so this one covers the queue under every filter. `queue`
 * must keep starting with it.
 */
const QUEUES = ['m12', 'papers-queue'];

export const m12Keys = {
  // Absent fields become null, so no filter and an empty filter give the same key, ending in null,
  // null. The actionable count and the unfiltered queue therefore share one cache entry.
  queue: ({ sectionId, state }: QueueFilter = {}) => [...QUEUES, sectionId ?? null, state ?? null],
  studentPapers: (studentId?: string) => ['m12', 'student-papers', studentId],
};

const queueQuery = (filter?: QueueFilter) => ({
  queryKey: m12Keys.queue(filter),
  queryFn: () => fetchPapersQueue(filter),
  staleTime: 30_000,
});

export const usePapersQueue = (filter?: QueueFilter) => useQuery(queueQuery(filter));

/** How many answer keys need the archivist's action. */
export const usePapersActionableCount = () =>
  useQuery({ ...queueQuery(), select: ({ totals }) => totals.actionable, refetchInterval: 60_000 }).data ?? 0;

export const useStudentPapers = (studentId: string | undefined) =>
  useQuery({
    queryKey: m12Keys.studentPapers(studentId),
    queryFn: studentId ? () => fetchStudentPapers(studentId) : skipToken,
    staleTime: 60_000,
  });

const changesQueue = { refreshes: [QUEUES], endsRefreshed: true };

export const useUploadPaper = () =>
  useWrite(
    ({ assessmentId, file }: Pick<PaperQueueItem, 'assessmentId' | 'title'> & { file: PickedFile }) =>
      uploadPaper(assessmentId, file),
    changesQueue,
  );

type Titled = { paperId: string; title: string };

export const usePublishPaper = () => useWrite(({ paperId }: Titled) => publishPaper(paperId), changesQueue);

export const useUnpublishPaper = () => useWrite(({ paperId }: Titled) => unpublishPaper(paperId), changesQueue);
