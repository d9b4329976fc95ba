import type { PlanEntry, PlanPeriod, TimetablePlan } from '../../features/timetabling/records';
import { UNKNOWN_TIME } from '../../features/timetabling/time';
import type { Institute } from '../institute';
import { settingsOf } from './school';

/** The plan as responses contain it. A draft has no times while the school's current ones differ from the plan's. */
export function planOf(institute: Institute, id: string): TimetablePlan {
  const plan = institute.timetablePlans.get(id);
  if (plan.status === 'PUBLISHED') return plan;
  const { workingDays, periods } = settingsOf(institute);
  return {
    ...plan,
    periods: plan.periods.map((period, index) => ({ ...period, ...timesIfNow(periods[index], period) })),
    entries: plan.entries.map((entry) => {
      const now = workingDays.includes(entry.dayOfWeek) ? periods[entry.periodIndex] : undefined;
      // A lesson that was moved after the school's times had changed already has the current ones.
      return { ...entry, ...timesIfNow(now, entry, plan.periods[entry.periodIndex]) };
    }),
  };
}

/** The pinned lessons of a former plan, which the next one leaves in their places. */
export const pinnedIn = ({ timetablePlans }: Institute, planId?: string): PlanEntry[] =>
  planId ? timetablePlans.get(planId).entries.filter(({ isLocked }) => isLocked) : [];

type Times = Pick<PlanPeriod, 'startTime' | 'endTime'>;

function timesIfNow(now: Times | undefined, ...known: (Times | undefined)[]): Times {
  const isNow = known.some((times) => times?.startTime === now?.startTime && times?.endTime === now?.endTime);
  return now && isNow
    ? { startTime: now.startTime, endTime: now.endTime }
    : { startTime: UNKNOWN_TIME, endTime: UNKNOWN_TIME };
}

/** The sections with lessons in the plan. Publishing doesn't change the others. */
export const sectionIdsOf = ({ entries }: TimetablePlan) => new Set(entries.map(({ sectionId }) => sectionId));
