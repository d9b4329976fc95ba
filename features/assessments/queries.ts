import { skipToken, useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';

import {
  type AssessmentFilter,
  fetchAssessmentGrades,
  fetchAssessments,
  fetchAssessmentSettings,
  fetchAssessmentTypes,
} from './api';
import { kindsFromTypes } from './kinds';
import { DEFAULT_RATING_SCALE } from './rules';

export const m6Keys = {
  types: ['m6', 'assessment-types'],
  settings: ['m6', 'assessment-settings'],
  allAssessments: ['m6', 'assessments'],
  assessments: ({ sectionId, subjectId }: AssessmentFilter = {}) => [
    'm6',
    'assessments',
    sectionId ?? null,
    subjectId ?? null,
  ],
  assessmentGrades: (assessmentId: string) => ['m6', 'assessment-grades', assessmentId],
  typedMarks: (assessmentId: string, userId?: string) => ['m6', 'typed-marks', assessmentId, userId],
};

const SELDOM_CHANGES_MS = 10 * 60_000;
const LIST_FRESH_MS = 30_000;

export const useAssessmentTypes = () =>
  useQuery({ queryKey: m6Keys.types, queryFn: fetchAssessmentTypes, staleTime: SELDOM_CHANGES_MS });

export const useAssessmentSettings = () =>
  useQuery({ queryKey: m6Keys.settings, queryFn: fetchAssessmentSettings, staleTime: SELDOM_CHANGES_MS });

/** The query for one list of assessments. */
export const assessmentsQuery = (filter?: AssessmentFilter) => ({
  queryKey: m6Keys.assessments(filter),
  queryFn: () => fetchAssessments(filter),
  staleTime: LIST_FRESH_MS,
});

export const useAssessments = (filter?: AssessmentFilter, { enabled = true } = {}) =>
  useQuery({ ...assessmentsQuery(filter), enabled });

export const useAssessmentGrades = (assessmentId: string | undefined) =>
  useQuery({
    queryKey: m6Keys.assessmentGrades(assessmentId ?? 'none'),
    queryFn: assessmentId ? () => fetchAssessmentGrades(assessmentId) : skipToken,
  });

/** The assessment types as the screens show them. */
export function useKinds() {
  const { data, isLoading, isError, error, refetch } = useAssessmentTypes();
  const kinds = useMemo(() => kindsFromTypes(data), [data]);
  return { kinds, hasLoaded: data !== undefined, isLoading, isError, error, refetch };
}

/** The institute's rating scale, or the default one until it has loaded. */
export const useRatingScale = () => useAssessmentSettings().data?.ratingScale ?? DEFAULT_RATING_SCALE;
