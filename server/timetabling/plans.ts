import type { PlanPeriod, TimetablePlan } from '../../features/timetabling/records';
import { UNKNOWN_TIME } from '../../features/timetabling/time';
import type { Institute } from '../institute';
import { settingsOf } from './school';

/** The plan as people see it: a draft whose times are no longer the school's has none, until they are again. */
export function planOf(institute: Institute, id: string): TimetablePlan {
  const plan = institute.timetablePlans.get(id);
  if (plan.status === 'PUBLISHED') return plan;
  const { workingDays, periods } = settingsOf(institute);
  return {
    ...plan,
    periods: plan.periods.map((period, index) => ({ ...period, ...timesIfNow(periods[index], period) })),
    entries: plan.entries.map((entry) => {
      const now = workingDays.includes(entry.dayOfWeek) ? periods[entry.periodIndex] : undefined;
      // A lesson that was moved while the school's times were others has got those.
      return { ...entry, ...timesIfNow(now, entry, plan.periods[entry.periodIndex]) };
    }),
  };
}

type Times = Pick<PlanPeriod, 'startTime' | 'endTime'>;

function timesIfNow(now: Times | undefined, ...known: (Times | undefined)[]): Times {
  const isNow = known.some((times) => times?.startTime === now?.startTime && times?.endTime === now?.endTime);
  return now && isNow
    ? { startTime: now.startTime, endTime: now.endTime }
    : { startTime: UNKNOWN_TIME, endTime: UNKNOWN_TIME };
}

/** The sections that the plan has lessons for; all others keep what they have. */
export const sectionIdsOf = ({ entries }: TimetablePlan) => new Set(entries.map(({ sectionId }) => sectionId));
