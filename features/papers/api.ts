/*
 * Wraps the answer key endpoints in typed calls that pass failures on to the caller. Uploading is
 * addressed by assessment id, but publishing and unpublishing by paper id, and as both are plain
 * strings the compiler won't notice a mix-up.
 */
import { formWith, type PickedFile } from '../../core/files';
import { post, read, upload } from '../../core/http/calls';
import { path } from '../../core/http/path';
import type { AssessmentPaper, PapersQueue, PublishedPaper, QueueFilter } from './records';

/**
 * Without a filter the queue is requested unrestricted.
 */
export const fetchPapersQueue = (filter?: QueueFilter) => read<PapersQueue>('/assessment-papers', filter);

/** Uploads an assessment's answer key, or replaces the existing one. */
export const uploadPaper = (assessmentId: string, file: PickedFile) =>
  upload<AssessmentPaper>(path`/assessment-papers/assessment/${assessmentId}`, formWith(file));

export const publishPaper = (paperId: string) => post(path`/assessment-papers/${paperId}/publish`);

export const unpublishPaper = (paperId: string) => post(path`/assessment-papers/${paperId}/unpublish`);

export const fetchStudentPapers = (studentId: string) =>
  read<PublishedPaper[]>(path`/assessment-papers/student/${studentId}`);
