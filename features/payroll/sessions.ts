/*
 * Selects payroll sessions by filter, groups them into days with a total each, and reads the net
 * amount of a due. The functions share no state and work on whatever list they are given.
 */
import type { YmdDate } from '../../core/dates';
import { toHundredths } from '../../core/rounding';
import type { PayrollDue, PayrollSession } from './records';

export type SessionFilter = 'ALL' | 'COUNTED' | 'EXCLUDED' | 'NO_EVIDENCE';

export const SESSION_FILTERS: readonly { key: SessionFilter; label: string }[] = [
  { key: 'ALL', label: 'الكل' },
  { key: 'COUNTED', label: 'المحتسبة' },
  { key: 'EXCLUDED', label: 'المستبعدة' },
  { key: 'NO_EVIDENCE', label: 'بلا توثيق' },
];

/**
 * Evidence is a basis while the other filters are statuses, so the groups can overlap: a session
 * with status COUNTED and basis NO_EVIDENCE matches both of those filters.
 */
export const matches = ({ status, basis }: Pick<PayrollSession, 'status' | 'basis'>, filter: SessionFilter) =>
  filter === 'ALL' || (filter === 'NO_EVIDENCE' ? basis : status) === filter;

export type SessionDay = { date: YmdDate; sessions: PayrollSession[]; amount: number };

/** Groups the sessions by day, in the order of the list. */
export function byDay(sessions: readonly PayrollSession[]): SessionDay[] {
  const days = new Map<YmdDate, PayrollSession[]>();
  for (const session of sessions) {
    const day = days.get(session.date);
    if (day) day.push(session);
    else days.set(session.date, [session]);
  }
  // The total is rounded once, after the addition, because adding decimals can leave a tail: 0.1 +
  // 0.2 gives 0.30000000000000004.
  return [...days].map(([date, ofDay]) => ({
    date,
    sessions: ofDay,
    amount: toHundredths(ofDay.reduce((sum, { amount }) => sum + amount, 0)),
  }));
}

/** What remains to pay after deducting advances. */
export const netOf = ({ netAmount, amount }: PayrollDue) => netAmount ?? amount;
