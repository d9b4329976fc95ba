import type { TimetablePlan } from '../../features/timetabling/records';
import { UNKNOWN_TIME } from '../../features/timetabling/time';
import type { Institute } from '../institute';
import { settingsOf } from './school';

/** The plan as people see it: a draft whose times are no longer the school's has none, until they are again. */
export function planOf(institute: Institute, id: string): TimetablePlan {
  const plan = institute.timetablePlans.get(id);
  if (plan.status === 'PUBLISHED') return plan;
  const { workingDays, periods } = settingsOf(institute);
  const withTimesOfNow = <Timed extends { startTime: string; endTime: string }>(timed: Timed, index: number): Timed => {
    const now = periods[index];
    const isSame = now?.startTime === timed.startTime && now.endTime === timed.endTime;
    return isSame ? timed : { ...timed, startTime: UNKNOWN_TIME, endTime: UNKNOWN_TIME };
  };
  return {
    ...plan,
    periods: plan.periods.map(withTimesOfNow),
    entries: plan.entries.map((entry) =>
      withTimesOfNow(entry, workingDays.includes(entry.dayOfWeek) ? entry.periodIndex : -1),
    ),
  };
}

/** Without grades, a plan is for every section of its year. */
export function sectionIdsOf({ sections }: Institute, { academicYearId, grades }: TimetablePlan): Set<string> {
  const ofYear = sections.where('academicYearId', academicYearId);
  const covered = ofYear.filter(({ gradeId }) => grades.length === 0 || grades.some(({ id }) => id === gradeId));
  return new Set(covered.map(({ id }) => id));
}
