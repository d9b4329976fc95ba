import type { Institute } from '../institute';
import type { MarkRecord } from './records';

/** Deletes the matching marks with their edit requests. Returns the number of marks. */
export function removeMarks({ marks, editRequests }: Institute, matches: (mark: MarkRecord) => boolean): number {
  const gone = new Set(
    marks
      .all()
      .filter(matches)
      .map(({ id }) => id),
  );
  editRequests.removeWhere(({ markId }) => gone.has(markId));
  return marks.removeWhere(({ id }) => gone.has(id));
}

/** Deletes an assessment with its marks and answer key. */
export function removeAssessment(institute: Institute, id: string): void {
  removeMarks(institute, ({ assessmentId }) => assessmentId === id);
  institute.answerKeys.removeWhere(({ assessmentId }) => assessmentId === id);
  institute.assessments.remove(id);
}
