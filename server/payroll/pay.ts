import type { YmdDate } from '../../core/dates';
import { toHundredths } from '../../core/rounding';
import type { SessionBasis, SessionStatus } from '../../features/payroll/records';
import { sumOf } from '../cashBox/amounts';
import type { AdvanceRecord, RateRecord, SessionRecord } from './records';

/** Pure functions that compute a teacher's pay from the saved records. */

/** Why a session counts or doesn't, if no person has decided. */
export type DayBasis = { basis: Exclude<SessionBasis, 'MANUAL'>; reason?: string };

/** A session with its price. */
export type PricedSession = {
  session: SessionRecord;
  basis: SessionBasis;
  status: SessionStatus;
  reason?: string;
  rate: number | null;
  /** 0 for what doesn't count, so that rows can be added up. */
  amount: number;
  /** Whether the session counts and its day has come, so that it can be paid. */
  isEarned: boolean;
};

/** Sessions without evidence count, because not every teacher is enrolled on a gate device. */
const countsBy = (basis: SessionBasis) => basis === 'PRESENT' || basis === 'NO_EVIDENCE';

/**
 * The rate on that date. `rates` are in the order in which they were set, and of two with the same start the later one
 * applies.
 */
export function rateOn(rates: readonly Pick<RateRecord, 'effectiveFrom' | 'sessionRate'>[], date: YmdDate) {
  const inForce = rates
    .filter(({ effectiveFrom }) => effectiveFrom <= date)
    .reduce<(typeof rates)[number] | null>(
      (kept, rate) => (kept && kept.effectiveFrom > rate.effectiveFrom ? kept : rate),
      null,
    );
  return inForce?.sessionRate ?? null;
}

export function priceSession(
  session: SessionRecord,
  dayBasis: () => DayBasis,
  rates: readonly RateRecord[],
  today: YmdDate,
): PricedSession {
  const { date, decision, paidAs } = session;
  const day = paidAs || decision ? undefined : dayBasis();
  const basis = paidAs?.basis ?? day?.basis ?? 'MANUAL';
  const status = paidAs ? 'COUNTED' : (decision?.status ?? (countsBy(basis) ? 'COUNTED' : 'EXCLUDED'));
  const isEarned = status === 'COUNTED' && date <= today;
  const rate = paidAs?.rate ?? rateOn(rates, date);
  return {
    session,
    basis,
    status,
    reason: decision?.reason ?? day?.reason,
    rate,
    amount: isEarned ? (rate ?? 0) : 0,
    isEarned,
  };
}

const byAge = (a: PricedSession, b: PricedSession) =>
  a.session.date.localeCompare(b.session.date) || (a.session.startTime ?? '').localeCompare(b.session.startTime ?? '');

/** What can be paid now, of all months, the oldest first. */
export const dueSessions = (sessions: readonly PricedSession[]) =>
  sessions.filter(({ isEarned, session }) => isEarned && !session.paidAs).sort(byAge);

type Deductible = Pick<AdvanceRecord, 'id' | 'amount' | 'appliedAmount' | 'status'>;

const leftOf = ({ amount, appliedAmount, status }: Deductible) =>
  status === 'ACTIVE' ? toHundredths(amount - appliedAmount) : 0;

/** The part of the advances that no payout has deducted yet. */
export const outstandingOf = (advances: readonly Deductible[]) => sumOf(advances.map(leftOf));

export function dueOf(due: readonly PricedSession[], advances: readonly Deductible[]) {
  const amount = sumOf(due.map((session) => session.amount));
  const advanceOutstanding = outstandingOf(advances);
  const unpriced = due.filter(({ rate }) => rate === null);
  return {
    amount,
    advanceOutstanding,
    netAmount: Math.max(0, toHundredths(amount - advanceOutstanding)),
    sessions: due.length,
    unpricedSessions: unpriced.length,
    firstUnpricedDate: unpriced[0]?.session.date,
  };
}

/** Distributes an amount over items in their order, up to the size of each. */
export function spread<T>(amount: number, over: readonly T[], sizeOf: (item: T) => number): Map<T, number> {
  let left = amount;
  const parts = new Map<T, number>();
  for (const item of over) {
    const part = Math.min(left, sizeOf(item));
    if (part > 0) parts.set(item, part);
    left = toHundredths(left - part);
  }
  return parts;
}

/** Which advances a payout deducts, the oldest first; they come in the order in which they were paid. */
export const deduct = (advances: readonly Deductible[], amount: number) =>
  [...spread(amount, advances, leftOf)].map(([{ id }, part]) => ({ advanceId: id, amount: part }));

/** A month's pay. Advances count as payment of the oldest due sessions of any month, or these would be paid twice. */
export function monthFigures(
  ofMonth: readonly PricedSession[],
  due: readonly PricedSession[],
  advances: readonly Deductible[],
) {
  const filled = spread(outstandingOf(advances), due, (session) => session.amount);
  const earned = ofMonth.filter(({ isEarned }) => isEarned);
  const paid = (priced: PricedSession) => (priced.session.paidAs ? priced.amount : (filled.get(priced) ?? 0));
  const amount = sumOf(earned.map((priced) => priced.amount));
  const paidAmount = sumOf(earned.map(paid));
  const extra = earned.filter(({ session }) => session.origin === 'EXTRA').length;
  return {
    amount,
    paidAmount,
    unpaidAmount: toHundredths(amount - paidAmount),
    sessions: {
      counted: earned.length - extra,
      excluded: ofMonth.filter(({ status }) => status === 'EXCLUDED').length,
      extra,
      noEvidence: earned.filter(({ basis }) => basis === 'NO_EVIDENCE').length,
    },
  };
}

/** "12 sessions at 5000, 3 at 6000", the older rate first. */
export function breakdownOf(due: readonly PricedSession[]) {
  const byRate = new Map<number, number>();
  for (const { rate } of due) byRate.set(rate ?? 0, (byRate.get(rate ?? 0) ?? 0) + 1);
  return [...byRate].map(([rate, sessions]) => ({ sessions, rate }));
}
