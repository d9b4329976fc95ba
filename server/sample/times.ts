import { toYMD } from '../../core/dates';
import type { Clock } from '../clock';

/** That time of day a number of days ago, but never later than now. */
export function daysBefore(clock: Clock, days: number, hour = 9, minute = 0): string {
  const moment = clock.now();
  moment.setDate(moment.getDate() - days);
  moment.setHours(hour, minute, 0, 0);
  return new Date(Math.min(moment.getTime(), clock.now().getTime())).toISOString();
}

/**
 * The current school year, from September to June, and the previous one. July and August belong to the year before
 * them.
 */
export function schoolYears(clock: Clock) {
  const today = clock.now();
  const startYear = today.getMonth() >= 8 ? today.getFullYear() : today.getFullYear() - 1;
  const year = (start: number) => ({
    name: `${start}-${start + 1}`,
    startDate: toYMD(start, 8, 1),
    endDate: toYMD(start + 1, 5, 30),
  });
  return { last: year(startYear - 1), current: year(startYear) };
}
