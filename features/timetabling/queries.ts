import { keepPreviousData, useQuery } from '@tanstack/react-query';

import { useAuthStore } from '../../core/session/store';
import { timetableApi } from './api';

/**
 * The assessment papers keep their records under the same root, so the root alone is never invalidated. Keys are nested:
 * invalidating `plans` invalidates every single plan as well.
 */
export const m12Keys = {
  all: ['m12'],
  settings: ['m12', 'settings'],
  availability: ['m12', 'availability'],
  teacher: (teacherId: string) => ['m12', 'availability', teacherId],
  allCurricula: ['m12', 'curriculum'],
  curriculum: (gradeId = 'all') => ['m12', 'curriculum', gradeId],
  sectionCurriculum: (sectionId: string) => ['m12', 'curriculum', 'section', sectionId],
  feasibility: ['m12', 'feasibility'],
  plans: ['m12', 'plans'],
  plan: (planId: string) => ['m12', 'plans', planId],
};

/** Other roles may only view the timetable. */
export const useCanEditTimetable = () => useAuthStore(({ user }) => user?.role === 'ADMIN');

export const useTimetableSettings = () =>
  useQuery({ queryKey: m12Keys.settings, queryFn: () => timetableApi.getSettings() });

export const useTeacherAvailabilityList = () =>
  useQuery({ queryKey: m12Keys.availability, queryFn: () => timetableApi.getAvailability() });

export const useTeacherAvailability = (teacherId: string) =>
  useQuery({ queryKey: m12Keys.teacher(teacherId), queryFn: () => timetableApi.getTeacherAvailability(teacherId) });

export const useCurriculum = (gradeId?: string) =>
  useQuery({ queryKey: m12Keys.curriculum(gradeId), queryFn: () => timetableApi.getCurriculum(gradeId) });

export const useSectionCurriculum = (sectionId = '') =>
  useQuery({
    queryKey: m12Keys.sectionCurriculum(sectionId),
    queryFn: () => timetableApi.getSectionCurriculum(sectionId),
    enabled: sectionId !== '',
  });

/** The previous grades' report stays visible while the new one loads. */
export function useFeasibility(enabled = true, gradeIds: string[] = [], inheritLocksFromPlanId?: string) {
  // The order in which the grades were picked doesn't matter.
  const inOrder = [...gradeIds].sort();
  return useQuery({
    queryKey: [...m12Keys.feasibility, inOrder, inheritLocksFromPlanId],
    queryFn: () => timetableApi.checkFeasibility({ gradeIds: inOrder, inheritLocksFromPlanId }),
    enabled,
    staleTime: 0,
    placeholderData: keepPreviousData,
  });
}

export const usePlans = () => useQuery({ queryKey: m12Keys.plans, queryFn: () => timetableApi.listPlans() });

/** Fetched whenever it is opened or printed. Meanwhile each write updates the cached plan. */
export const usePlan = (planId = '') =>
  useQuery({
    queryKey: m12Keys.plan(planId),
    queryFn: () => timetableApi.getPlan(planId),
    enabled: planId !== '',
    staleTime: Infinity,
    refetchOnMount: 'always',
  });
