import { useQueries } from '@tanstack/react-query';

import type { Reading } from '../../ui/lists';
import type { BookSection } from './book';
import { assessmentsQuery } from './queries';
import type { Assessment } from './records';

/**
 * One teacher's assessments. Users who act for a teacher get the latest hundred of the whole school, which may not
 * include any of the teacher's. So the assessments of each of the teacher's `sections` are fetched as well.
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
    // Until all lists are loaded, an empty list doesn't mean that there are no assessments.
    data: isWaiting || (error && own.length === 0) ? undefined : own,
    error: isWaiting ? null : error,
    refetch: () => Promise.all(readings.map(({ refetch }) => refetch())),
  };
}
