import type { YmdDate } from '../../core/dates';
import { toCents } from '../../core/money';
import type { SessionBasis, SessionStatus } from '../../features/payroll/records';
import { sumOf } from '../cashBox/amounts';
import type { AdvanceRecord, RateRecord, SessionRecord } from './records';

/** What a teacher is owed, worked out from what was written down alone. */

/** What the day says of a session as long as nobody has decided. */
export type DayBasis = { basis: Exclude<SessionBasis, 'MANUAL'>; reason?: string };

/** A session with what it is worth. */
export type PricedSession = {
  session: SessionRecord;
  basis: SessionBasis;
  status: SessionStatus;
  reason?: string;
  rate: number | null;
  /** 0 for what doesn't count, so that rows can be added up. */
  amount: number;
  /** Counts and can be paid: its day has come. */
  isEarned: boolean;
};

/** Without evidence a session counts: not every teacher is known to a gate device. */
const countsBy = (basis: SessionBasis) => basis === 'PRESENT' || basis === 'NO_EVIDENCE';

/** The rate of that day; of two that begin on one day, the newer. They come in the order in which they were set. */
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
  status === 'PAID' ? toCents(amount - appliedAmount) : 0;

/** What was paid in advance and no payout has deducted yet. */
export const outstandingOf = (advances: readonly Deductible[]) => sumOf(advances.map(leftOf));

export function dueOf(due: readonly PricedSession[], advances: readonly Deductible[]) {
  const amount = sumOf(due.map((session) => session.amount));
  const advanceOutstanding = outstandingOf(advances);
  const unpriced = due.filter(({ rate }) => rate === null);
  return {
    amount,
    advanceOutstanding,
    netAmount: Math.max(0, toCents(amount - advanceOutstanding)),
    sessions: due.length,
    unpricedSessions: unpriced.length,
    firstUnpricedDate: unpriced[0]?.session.date,
  };
}

/** Spreads an amount over what it pays for, in its order. */
export function spread<T>(amount: number, over: readonly T[], sizeOf: (item: T) => number): Map<T, number> {
  let left = amount;
  const parts = new Map<T, number>();
  for (const item of over) {
    const part = Math.min(left, sizeOf(item));
    if (part > 0) parts.set(item, part);
    left = toCents(left - part);
  }
  return parts;
}

/** Which advances a payout deducts, the oldest first; they come in the order in which they were paid. */
export const deduct = (advances: readonly Deductible[], amount: number) =>
  [...spread(amount, advances, leftOf)].map(([{ id }, part]) => ({ advanceId: id, amount: part }));

/**
 * A month's pay. What was paid in advance counts as paid of the oldest sessions that are due, whatever their month: it
 * would otherwise be offered again.
 */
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
    unpaidAmount: toCents(amount - paidAmount),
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
