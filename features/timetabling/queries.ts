import { keepPreviousData, useQuery } from '@tanstack/react-query';

import { useAuthStore } from '../../core/session/store';
import { timetableApi } from './api';

/**
 * The assessment papers keep their records under the same root, so nothing is ever refreshed by the root alone. Each key
 * begins with the one of the whole that it belongs to: refreshing `plans` refreshes every plan as well.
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

/** Everybody else who comes here only looks. */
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

/** The report of the former grades stays on show until the new one has come. */
export function useFeasibility(enabled = true, gradeIds: string[] = []) {
  // The same grades give the same report, in whatever order they were picked.
  const inOrder = [...gradeIds].sort();
  return useQuery({
    queryKey: [...m12Keys.feasibility, inOrder],
    queryFn: () => timetableApi.checkFeasibility(inOrder.length > 0 ? { gradeIds: inOrder } : undefined),
    enabled,
    staleTime: 0,
    placeholderData: keepPreviousData,
  });
}

export const usePlans = () => useQuery({ queryKey: m12Keys.plans, queryFn: () => timetableApi.listPlans() });

/** Read once; after that it changes with each write to it. */
export const usePlan = (planId = '') =>
  useQuery({
    queryKey: m12Keys.plan(planId),
    queryFn: () => timetableApi.getPlan(planId),
    enabled: planId !== '',
    staleTime: Infinity,
  });
