import type { Institute } from '../institute';
import type { MarkRecord } from './records';

/** Takes out the marks that match, with the requests to change them; gives how many there were. */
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

/** The assessment with all that hangs on it. */
export function removeAssessment(institute: Institute, id: string): void {
  removeMarks(institute, ({ assessmentId }) => assessmentId === id);
  institute.answerKeys.removeWhere(({ assessmentId }) => assessmentId === id);
  institute.assessments.remove(id);
}
