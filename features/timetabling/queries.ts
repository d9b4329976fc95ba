import { keepPreviousData, useQuery, type QueryClient, type QueryKey, useQueryClient } from '@tanstack/react-query';

import { inTurn } from '../../core/http/inTurn';
import { useAuthStore } from '../../core/session/store';
import { showAnswer } from '../../core/writes/cachedRecords';
import { useWrite } from '../../core/writes/useWrite';
import { m2Keys } from '../academic/queries';
import { timetableApi } from './api';
import { withEntry } from './changes';
import type {
  AvailabilityBody,
  GenerateRequest,
  GradeSubjectLoad,
  PlanEntry,
  SectionCurriculumRecord,
  SlotBody,
  SubjectLoad,
  TimetablePlan,
} from './records';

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

/**
 * Fetched whenever it is opened or printed, and when the app comes to the front: a colleague may have changed or
 * published it. Meanwhile each write updates the cached plan.
 */
export const usePlan = (planId = '') =>
  useQuery({
    queryKey: m12Keys.plan(planId),
    queryFn: () => timetableApi.getPlan(planId),
    enabled: planId !== '',
    staleTime: Infinity,
    refetchOnMount: 'always',
    refetchOnWindowFocus: 'always',
  });

export const useUpdateTimetableSettings = () =>
  useWrite(timetableApi.updateSettings, {
    mutationKey: m12Keys.settings,
    refreshes: [m12Keys.settings, m12Keys.availability, m12Keys.allCurricula, m12Keys.feasibility, m12Keys.plans],
    shows: showAnswer(m12Keys.settings),
  });

export const useUpdateTeacherAvailability = (teacherId: string) =>
  useWrite((body: AvailabilityBody) => timetableApi.updateTeacherAvailability(teacherId, body), {
    mutationKey: m12Keys.teacher(teacherId),
    // The screen's title is the teacher's name.
    about: 'توفّر الأستاذ',
    refreshes: [m12Keys.availability, m12Keys.feasibility],
    shows: showAnswer(m12Keys.teacher(teacherId)),
  });

export const useUpdateCurriculum = () =>
  useWrite((entries: GradeSubjectLoad[]) => timetableApi.updateCurriculum({ entries }), {
    refreshes: [m12Keys.allCurricula, m12Keys.availability, m12Keys.feasibility],
    // The reply may hold only the grade that has changed, and others may have changed the rest.
    endsRefreshed: true,
  });

export const useUpdateSectionCurriculum = (sectionId: string) =>
  useSectionWrite(sectionId, (entries: SubjectLoad[]) => timetableApi.updateSectionCurriculum(sectionId, { entries }));

/** Removes the section's own value, so that the grade's applies again. */
export const useRemoveSectionCurriculumEntry = (sectionId: string) =>
  useSectionWrite(sectionId, (subjectId: string) => timetableApi.removeSectionCurriculumEntry(sectionId, subjectId));

const useSectionWrite = <Input>(sectionId: string, write: (input: Input) => Promise<SectionCurriculumRecord>) =>
  useWrite(write, {
    refreshes: [m12Keys.availability, m12Keys.feasibility],
    shows: showAnswer(m12Keys.sectionCurriculum(sectionId)),
  });

export const useGeneratePlan = () =>
  useWrite(
    ({ body, signal }: { body: GenerateRequest; signal: AbortSignal }) => timetableApi.generatePlan(body, signal),
    {
      refreshes: [m12Keys.plans],
      shows: (cache, plan) => void cache.setQueryData(m12Keys.plan(plan.id), plan),
    },
  );

export const useDeletePlan = () =>
  useWrite(timetableApi.deletePlan, {
    refreshes: [m12Keys.plans],
    shows: (cache, _, planId) => cache.removeQueries({ queryKey: m12Keys.plan(planId) }),
    endsRefreshed: true,
  });

/** An optimistic update: the lesson moves at once. */
export const useMoveEntry = (planId: string) =>
  usePlanWrite(
    planId,
    ({ entryId, body }: { entryId: string; body: SlotBody }) => timetableApi.moveEntry(planId, entryId, body),
    {
      before: (cache, { entryId, body }) => {
        const former = cache
          .getQueryData<TimetablePlan>(m12Keys.plan(planId))
          ?.entries.find(({ id }) => id === entryId);
        const put = (slot: SlotBody) => changeEntry(cache, planId, entryId, (entry) => ({ ...entry, ...slot }));
        put(body);
        return () => former && put({ dayOfWeek: former.dayOfWeek, periodIndex: former.periodIndex });
      },
      shows: (cache, { entry, score }) =>
        changePlan(cache, planId, (plan) => ({ ...plan, score, entries: withEntry(plan.entries, entry) })),
    },
  );

export const useSetEntryLock = (planId: string) =>
  usePlanWrite(
    planId,
    ({ entryId, locked }: { entryId: string; locked: boolean }) =>
      locked ? timetableApi.lockEntry(planId, entryId) : timetableApi.unlockEntry(planId, entryId),
    { shows: (cache, { id, isLocked }) => changeEntry(cache, planId, id, (entry) => ({ ...entry, isLocked })) },
  );

/** Copies the plan into the class schedule. */
export const usePublishPlan = (planId: string) =>
  usePlanWrite(planId, () => timetableApi.publishPlan(planId), {
    shows: (cache, { publishResult, ...plan }) => void cache.setQueryData(m12Keys.plan(planId), plan),
    refreshes: [m12Keys.plans, m2Keys.allClassSchedules, m2Keys.allTeachingAssignments],
  });

interface PlanEffects<Input, Result> {
  /** An optimistic update; returns its rollback. */
  before?: (cache: QueryClient, input: Input) => () => void;
  shows: (cache: QueryClient, result: Result) => void;
  refreshes?: readonly QueryKey[];
}

/**
 * A write to one plan. The writes are sent one after the other, because a lesson may need the slot that the previous
 * move has freed. What is read of the plan meanwhile could lack them, so that stops. It is read again once no write is
 * pending, as it is after a failure.
 */
function usePlanWrite<Input = void, Result = unknown>(
  planId: string,
  write: (input: Input) => Promise<Result>,
  { before, shows, refreshes = [] }: PlanEffects<Input, Result>,
) {
  const cache = useQueryClient();
  const queryKey = m12Keys.plan(planId);
  const readLater = () => void cache.invalidateQueries({ queryKey, refetchType: 'none' });
  const stopReading = () => {
    if (cache.isFetching({ queryKey }) === 0) return;
    void cache.cancelQueries({ queryKey });
    readLater();
  };
  return useWrite((input: Input) => inTurn(queryKey.join(), () => write(input)), {
    refreshes,
    shows: (_, result) => {
      stopReading();
      // Some servers answer with null.
      if (result) shows(cache, result);
      else readLater();
    },
    mutationKey: queryKey,
    onMutate: (input) => {
      stopReading();
      return before?.(cache, input);
    },
    onError: (_error, _input, takeBack) => {
      stopReading();
      takeBack?.();
      readLater();
    },
    onSettled: () => {
      const isLast = cache.isMutating({ mutationKey: queryKey }) === 1;
      if (isLast) void cache.refetchQueries({ queryKey, stale: true });
    },
  });
}

function changePlan(cache: QueryClient, planId: string, change: (plan: TimetablePlan) => TimetablePlan) {
  const queryKey = m12Keys.plan(planId);
  const isInDoubt = cache.getQueryState(queryKey)?.isInvalidated;
  cache.setQueryData<TimetablePlan>(queryKey, (plan) => plan && change(plan));
  // Writing into the cache marks the query as fresh, but after a failed write it still has to be refetched.
  if (isInDoubt) void cache.invalidateQueries({ queryKey, refetchType: 'none' });
}

const changeEntry = (cache: QueryClient, planId: string, entryId: string, change: (entry: PlanEntry) => PlanEntry) =>
  changePlan(cache, planId, (plan) => ({
    ...plan,
    entries: plan.entries.map((entry) => (entry.id === entryId ? change(entry) : entry)),
  }));
