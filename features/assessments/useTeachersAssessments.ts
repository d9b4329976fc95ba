import { useQueries } from '@tanstack/react-query';

import type { Reading } from '../../ui/lists';
import type { BookSection } from './book';
import { assessmentsQuery } from './queries';
import type { Assessment } from './records';

/**
 * One teacher's assessments. The latest hundred of a whole school, which someone who acts for the teacher is given, may
 * hold none of them: `sections` are then asked for one by one as well.
 */
export function useTeachersAssessments(
  teacherId: string | undefined,
  sections: Reading<BookSection[]> | undefined,
): Reading<Assessment[]> {
  const filters = [undefined, ...(sections?.data ?? []).map(({ id }) => ({ sectionId: id }))];
  const lists = useQueries({ queries: filters.map(assessmentsQuery) });
  const readings: Reading<unknown>[] = sections ? [sections, ...lists] : lists;

  const error = readings.find((reading) => reading.error)?.error ?? null;
  const isWaiting = readings.some((reading) => reading.data === undefined && !reading.error);
  const found = new Map(lists.flatMap(({ data = [] }) => data.map((assessment) => [assessment.id, assessment])));
  const own = [...found.values()].filter((assessment) => !teacherId || assessment.teacherId === teacherId);
  return {
    // Without all lists, an empty one doesn't mean that there are none.
    data: isWaiting || (error && own.length === 0) ? undefined : own,
    error: isWaiting ? null : error,
    refetch: () => Promise.all(readings.map(({ refetch }) => refetch())),
  };
}
