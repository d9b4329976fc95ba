/*
 * Runs the timetable's writes and keeps the query cache in step with their replies. Each hook
 * hands `useWrite` a request and a `shows` that puts the result into the cache or, for a deleted
 * plan, takes it out; the keys in `refreshes` name other data that the write makes outdated.
 * Moving, locking and publishing go through `usePlanWrite`, which queues the writes of one plan
 * and refetches it after a failure. The cached plan is the shared state there, and changes to it
 * pass through `changePlan` when they build on the former plan.
 */
import { type QueryClient, type QueryKey, useQueryClient } from '@tanstack/react-query';

import { useWrite } from '../../core/useWrite';
import { m2Keys } from '../academic/queries';
import { timetableApi } from './api';
import { withEntry } from './changes';
import { m12Keys } from './queries';
import type {
  AvailabilityBody,
  GenerateRequest,
  GradeCurriculum,
  GradeSubjectLoad,
  PlanEntry,
  SectionCurriculumRecord,
  SlotBody,
  SubjectLoad,
  TimetablePlan,
} from './records';

/**
 * The reply is already the new settings, so it goes straight into the cache. Availability,
 * curricula, feasibility and plans are listed as well, because a change of settings makes them
 * outdated.
 */
export const useUpdateTimetableSettings = () =>
  useWrite(timetableApi.updateSettings, {
    refreshes: [m12Keys.settings, m12Keys.availability, m12Keys.allCurricula, m12Keys.feasibility, m12Keys.plans],
    shows: (cache, settings) => void cache.setQueryData(m12Keys.settings, settings),
  });

export const useUpdateTeacherAvailability = (teacherId: string) =>
  useWrite((body: AvailabilityBody) => timetableApi.updateTeacherAvailability(teacherId, body), {
    refreshes: [m12Keys.availability, m12Keys.feasibility],
    shows: (cache, teacher) => void cache.setQueryData(m12Keys.teacher(teacherId), teacher),
  });

/**
 * Merges by `gradeId`: with grades 7, 8 and 9 cached and only 8 in the reply, 7 and 9 stay and 8
 * is replaced in its place. A grade that the cache lacks isn't added, and with no cached list
 * nothing is written.
 */
export const useUpdateCurriculum = () =>
  useWrite((entries: GradeSubjectLoad[]) => timetableApi.updateCurriculum({ entries }), {
    refreshes: [m12Keys.allCurricula, m12Keys.availability, m12Keys.feasibility],
    // The reply may hold only the grade that has changed.
    shows: (cache, saved) =>
      void cache.setQueryData<GradeCurriculum[]>(m12Keys.curriculum(), (grades) =>
        grades?.map((grade) => saved.find(({ gradeId }) => gradeId === grade.gradeId) ?? grade),
      ),
  });

/**
 * `useSectionWrite` is a constant declared further down. That works because it is read when the
 * hook runs, after the module has loaded.
 */
export const useUpdateSectionCurriculum = (sectionId: string) =>
  useSectionWrite(sectionId, (entries: SubjectLoad[]) => timetableApi.updateSectionCurriculum(sectionId, { entries }));

/** Removes the section's own value, so that the grade's applies again. */
export const useRemoveSectionCurriculumEntry = (sectionId: string) =>
  useSectionWrite(sectionId, (subjectId: string) => timetableApi.removeSectionCurriculumEntry(sectionId, subjectId));

const useSectionWrite = <Input>(sectionId: string, write: (input: Input) => Promise<SectionCurriculumRecord>) =>
  useWrite(write, {
    refreshes: [m12Keys.availability, m12Keys.feasibility],
    shows: (cache, record) => void cache.setQueryData(m12Keys.sectionCurriculum(sectionId), record),
  });

/**
 * The abort signal travels with the input, so each call can be cancelled by its caller. The cache
 * key comes from the reply, since the plan has no known id before that.
 */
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
    // The plan's query is removed, not marked as stale, as there is nothing left to refetch. The
    // id comes from the input, the third argument.
    shows: (cache, _, planId) => cache.removeQueries({ queryKey: m12Keys.plan(planId) }),
    endsRefreshed: true,
  });

/** An optimistic update: the lesson moves at once. */
export const useMoveEntry = (planId: string) =>
  usePlanWrite(
    planId,
    ({ entryId, body }: { entryId: string; body: SlotBody }) => timetableApi.moveEntry(planId, entryId, body),
    {
      // The former slot must be read before `put` overwrites it. The rollback restores just the
      // day and the period of this entry, so changes to other entries survive: a lesson moved from
      // day 1, period 2 to day 3, period 4 goes back to 1 and 2. If the plan or the entry isn't
      // cached, both steps do nothing.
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

/**
 * Not optimistic: the lock changes when the reply arrives. Only `isLocked` is copied from it, so a
 * slot already shown by a move still in the queue isn't overwritten.
 */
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
    // `publishResult` is split off, so that the cache keeps holding a plain plan.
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
 * move has freed. After a failure the plan is refetched once no write is pending: an earlier reply could lack them.
 */
function usePlanWrite<Input = void, Result = unknown>(
  planId: string,
  write: (input: Input) => Promise<Result>,
  { before, shows, refreshes = [] }: PlanEffects<Input, Result>,
) {
  const cache = useQueryClient();
  const queryKey = m12Keys.plan(planId);
  // Both the mutation key and the scope come from the plan's query key. The key lets `isMutating`
  // count this plan's writes, and the shared scope makes them run one by one; writes to different
  // plans don't wait for each other.
  return useWrite(write, {
    refreshes,
    shows,
    mutationKey: queryKey,
    scope: { id: queryKey.join() },
    // A fetch already under way could land after the optimistic change and undo it, so it is
    // cancelled first. The returned rollback reaches `onError` as `takeBack`, and is undefined for
    // writes without `before`.
    onMutate: async (input) => {
      await cache.cancelQueries({ queryKey });
      return before?.(cache, input);
    },
    onError: (_error, _input, takeBack) => {
      takeBack?.();
      void cache.invalidateQueries({ queryKey, refetchType: 'none' });
    },
    onSettled: () => {
      // The write that is settling still counts as pending, so 1 means that no other is left:
      // three queued moves count 3, 2, 1, and only the last may refetch. `stale: true` limits this
      // to a stale plan, such as one marked by `onError`.
      const isLast = cache.isMutating({ mutationKey: queryKey }) === 1;
      if (isLast) void cache.refetchQueries({ queryKey, stale: true });
    },
  });
}

function changePlan(cache: QueryClient, planId: string, change: (plan: TimetablePlan) => TimetablePlan) {
  const queryKey = m12Keys.plan(planId);
  // Must be read before `setQueryData`, which clears the mark.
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
