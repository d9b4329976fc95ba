/*
 * Holds the rules of the cash box that need no React: who handles money, which periods can be
 * chosen, and how a period becomes a range of dates.
 */
import { dateOf, firstOfMonth, stepDays, todayYMD, type YmdDate, ymdOf } from '../../core/dates';
import type { CashRange } from '../../core/money';
import type { Role } from '../../core/session/records';

export const handlesMoney = (role: Role | undefined) => role === 'ADMIN' || role === 'ACCOUNTANT';

export type PeriodKey = 'today' | 'week' | 'month' | 'year' | 'all';

export const PERIODS: readonly { key: PeriodKey; label: string }[] = [
  { key: 'today', label: 'اليوم' },
  { key: 'week', label: 'الأسبوع' },
  { key: 'month', label: 'الشهر' },
  { key: 'year', label: 'السنة' },
  { key: 'all', label: 'الكل' },
];

/** The period's range up to today. Weeks start on Sunday. */
export function rangeFor(period: PeriodKey, today: YmdDate = todayYMD()): CashRange {
  switch (period) {
    case 'all':
      return {};
    case 'today':
      return { from: today, to: today };
    case 'week':
      // `getDay()` is 0 on a Sunday, which therefore stays. Wednesday 2026-03-11 gives 3 and steps
      // back to 2026-03-08.
      return { from: stepDays(today, -dateOf(today).getDay()), to: today };
    case 'month':
      return { from: firstOfMonth(today), to: today };
    // Only 'year' gets here. A key added to `PeriodKey` without its own case would also be treated
    // as a year.
    default:
      return { from: `${today.slice(0, 4)}-01-01`, to: today };
  }
}

/** All days of the range, including both ends. */
export function eachDay(from: YmdDate, to: YmdDate, most = 400): YmdDate[] {
  const days: YmdDate[] = [];
  const [day, last] = [dateOf(from), dateOf(to)];
  // `day` is moved in place, and `setDate` rolls over the ends of months.
  for (; day <= last && days.length < most; day.setDate(day.getDate() + 1)) days.push(ymdOf(day));
  return days;
}
