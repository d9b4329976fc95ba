/*
 * Derives the archivist's queue and the families' list from the current year's assessments and
 * their answer keys. No state is stored: it is worked out on each request from the key, its
 * publication and the number of marks, so it follows new grades without any update. The publishing
 * route uses `queueItem` as well and so applies the same rule as the queue.
 */
import { isComplete } from '../../features/assessments/rules';
import type { PaperQueueItem, PaperQueueTotals, PaperState, PublishedPaper } from '../../features/papers/records';
import { assessmentShown, currentAssessments } from '../assessments/assessments';
import type { AssessmentRecord } from '../assessments/records';
import type { Institute } from '../institute';
import type { AnswerKeyRecord } from './records';

/** An assessment has one answer key at most. */
export const answerKeyOf = ({ answerKeys }: Institute, assessmentId: string): AnswerKeyRecord | undefined =>
  answerKeys.where('assessmentId', assessmentId)[0];

/** Every assessment of the current year with its answer key, the latest first. */
export const answerKeyQueue = (institute: Institute): PaperQueueItem[] =>
  currentAssessments(institute).map((assessment) => queueItem(institute, assessment));

export function queueItem(institute: Institute, assessment: AssessmentRecord): PaperQueueItem {
  // The counts of marks and students come from the calculated view of the assessment, not from its
  // record.
  const { id, title, date, subject, assessmentType, gradedCount, rosterCount } = assessmentShown(institute, assessment);
  const { name, gradeId } = institute.sections.get(assessment.sectionId);
  const paper = answerKeyOf(institute, id);
  const gradesComplete = isComplete({ gradedCount, rosterCount });
  return {
    assessmentId: id,
    title,
    date,
    state: stateOf(paper, gradedCount > 0, gradesComplete),
    section: { name, grade: { name: institute.grades.get(gradeId).name } },
    subject,
    assessmentType,
    gradedCount,
    rosterCount,
    gradesComplete,
    paper: paper ? { id: paper.id, file: { originalName: paper.file.originalName } } : null,
  };
}

/**
 * The order of the checks matters. Without a key, 0 marks of 20 gives `AWAITING_GRADES` and 5 of
 * 20 gives `MISSING`; with a key, 5 of 20 gives `DRAFT` and 20 of 20 `READY_TO_PUBLISH`.
 * Publication is checked before completeness, so a published key stays `PUBLISHED` even if a mark
 * goes missing later.
 */
function stateOf(paper: AnswerKeyRecord | undefined, hasMarks: boolean, gradesComplete: boolean): PaperState {
  if (!paper) return hasMarks ? 'MISSING' : 'AWAITING_GRADES';
  if (paper.publishedAt) return 'PUBLISHED';
  return gradesComplete ? 'READY_TO_PUBLISH' : 'DRAFT';
}

/**
 * Expects the whole queue, since a filtered one would give totals of the filter. `actionable` adds
 * the two states in which the archivist can act at once: publish or upload.
 */
export function totalsOf(queue: readonly PaperQueueItem[]): PaperQueueTotals {
  const count = (wanted: PaperState) => queue.filter(({ state }) => state === wanted).length;
  const [readyToPublish, missing] = [count('READY_TO_PUBLISH'), count('MISSING')];
  return {
    all: queue.length,
    readyToPublish,
    missing,
    draft: count('DRAFT'),
    published: count('PUBLISHED'),
    awaitingGrades: count('AWAITING_GRADES'),
    actionable: readyToPublish + missing,
  };
}

/** What the students of a section may open, the latest assessment first. */
export const publishedIn = (institute: Institute, sectionId: string | null): PublishedPaper[] =>
  currentAssessments(institute)
    .filter((assessment) => assessment.sectionId === sectionId)
    .flatMap(({ id, title, date, subjectId, assessmentTypeId }) => {
      const paper = answerKeyOf(institute, id);
      // The empty list makes `flatMap` drop the assessment, so drafts and withdrawn keys don't
      // appear.
      if (!paper?.publishedAt) return [];
      const { publishedAt, updatedAt } = paper;
      const subjectName = institute.subjects.get(subjectId).name;
      const typeName = institute.assessmentTypes.get(assessmentTypeId).name;
      return { paperId: paper.id, title, subjectName, typeName, date, publishedAt, updatedAt };
    });
