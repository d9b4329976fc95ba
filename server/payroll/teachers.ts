/*
 * Works out what teachers are owed for the sessions they gave, and carries out payouts, advances
 * and their reversals. Sessions are priced from rates, holidays and attendance, then split into
 * those of a month and those due; the displays and the payments both start from these lists. A
 * payout marks its sessions with paidAs, adds its deductions to the appliedAmount of advances and
 * books only the uncovered rest as cash. A reversal takes these steps back, and an advance that a
 * payout has used can't be reversed before that payout.
 */
import type { YmdDate } from '../../core/dates';
import type { YearMonth } from '../../core/money';
import { compareNames } from '../../core/text/arabic';
import type { CashMethod } from '../../features/cashBox/records';
import type {
  PayrollOverview,
  PayrollSession,
  TeacherPayrollLine,
  TeacherPayrollMonth,
} from '../../features/payroll/records';
import type { AccountRecord } from '../accounts/records';
import { staffDay, staffStatusOf } from '../attendance/staffDays';
import { sumOf } from '../cashBox/amounts';
import { addCashEntry, type Reversal, reverseCashOf } from '../cashBox/entries';
import { holidayOn } from '../holidays';
import type { Institute } from '../institute';
import { conflict, notFound } from '../refusal';
import {
  breakdownOf,
  type DayBasis,
  deduct,
  dueOf,
  dueSessions,
  monthFigures,
  type PricedSession,
  priceSession,
  rateOn,
} from './pay';
import type { AdvanceRecord, PayoutRecord, SessionRecord } from './records';

/**
 * LATE counts like PRESENT, so lateness alone doesn't change the basis. ABSENT is the unconfirmed
 * absence here, because basisOn handles the confirmed one itself.
 */
const BASIS_OF_DAY = { PRESENT: 'PRESENT', LATE: 'PRESENT', EXCUSED: 'EXCUSED', ABSENT: 'ABSENT' } as const;

/** Why a session counts or doesn't, by holidays and the teacher's attendance on that day. */
function basisOn(institute: Institute, teacher: AccountRecord, { date, sectionId }: SessionRecord): DayBasis {
  // The section may be gone by now.
  const holiday = holidayOn(institute, date, institute.sections.find(sectionId)?.id);
  // A holiday wins over attendance: even a teacher recorded as present that day gets the basis
  // HOLIDAY.
  if (holiday) return { basis: 'HOLIDAY', reason: holiday };
  const day = staffDay(institute, teacher, date);
  const status = day && staffStatusOf(day);
  if (!status) return { basis: 'NO_EVIDENCE' };
  // An absence is confirmed only if the day has `set`. ABSENT without it stays ABSENT, and LATE
  // gives PRESENT in both cases.
  return { basis: status === 'ABSENT' && day.set ? 'ABSENT_CONFIRMED' : BASIS_OF_DAY[status] };
}

/**
 * A month is the start of its dates' text: 2025-03-09 begins with 2025-03.
 */
const isIn = (month: YearMonth) => (priced: PricedSession) => priced.session.date.startsWith(month);

/** A teacher's sessions with their prices: those of the month and all unpaid ones, if given only up to a day. */
function pricedSessions(institute: Institute, teacher: AccountRecord, { month = '-', upTo = '' as YmdDate }) {
  // No date starts with '-', so a call without a month gets unpaid sessions only. The payments
  // rely on this.
  const { clock, sessionsGiven, teacherRates } = institute;
  const rates = teacherRates.where('teacherId', teacher.id);
  return sessionsGiven
    .where('teacherId', teacher.id)
    .filter(({ paidAs, date }) => (!paidAs || date.startsWith(month)) && (!upTo || date <= upTo))
    .map((session) => priceSession(session, () => basisOn(institute, teacher, session), rates, upTo || clock.today()));
}

/**
 * Takes both lists from one pricing, so that the overview and the teacher's page agree. `due` is
 * picked from the whole list and can hold unpaid sessions of other months. The current rate is
 * today's, even when the month is a past one.
 */
function accountOf(institute: Institute, teacher: AccountRecord, month: YearMonth) {
  const sessions = pricedSessions(institute, teacher, { month });
  const ofMonth = sessions.filter(isIn(month));
  const due = dueSessions(sessions);
  const advances = institute.teacherAdvances.where('teacherId', teacher.id);
  const currentRate = rateOn(institute.teacherRates.where('teacherId', teacher.id), institute.clock.today());
  return { ofMonth, due, advances, currentRate, summary: monthFigures(ofMonth, due, advances) };
}

/** All active teachers, and former ones who taught in that month. */
export function payrollOverview(institute: Institute, month: YearMonth): PayrollOverview {
  const teachers = institute.accounts
    .where('role', 'TEACHER')
    .map((teacher) => ({ teacher, ...accountOf(institute, teacher, month) }))
    .filter(({ teacher, ofMonth }) => teacher.isActive || ofMonth.length > 0)
    .map(({ teacher, currentRate, summary }): TeacherPayrollLine => {
      // The overview's lines leave out the excluded count, which teacherMonth still returns in its
      // summary.
      const { excluded: _, ...sessions } = summary.sessions;
      return {
        ...summary,
        sessions,
        teacherId: teacher.id,
        fullName: teacher.fullName,
        isActive: teacher.isActive,
        currentRate,
      };
    })
    .sort((a, b) => compareNames(a.fullName, b.fullName));
  // Totals are summed from the finished lines, so they cover exactly the teachers listed. Extra
  // sessions are included in `counted`: a line with 18 counted and 2 extra adds 20.
  const total = (figure: (line: TeacherPayrollLine) => number) => sumOf(teachers.map(figure));
  return {
    totals: {
      amount: total(({ amount }) => amount),
      counted: total(({ sessions }) => sessions.counted + sessions.extra),
      paidAmount: total(({ paidAmount }) => paidAmount),
      unpaidAmount: total(({ unpaidAmount }) => unpaidAmount),
      withoutRate: teachers.filter(({ currentRate }) => currentRate === null).length,
    },
    teachers,
  };
}

export function teacherMonth(institute: Institute, teacher: AccountRecord, month: YearMonth): TeacherPayrollMonth {
  const { ofMonth, due, advances, currentRate, summary } = accountOf(institute, teacher, month);
  const { teacherPayouts, teacherRates } = institute;
  // Rates, advances and payouts are listed for all time, not just for the month. Sorting is
  // stable, so the reversal before it decides the order of equal dates: two rates effective from
  // the same day appear in the reverse of their stored order.
  return {
    teacher: { id: teacher.id, fullName: teacher.fullName },
    currentRate,
    summary,
    sessions: ofMonth.map(sessionShown).sort(latestFirst),
    due: dueOf(due, advances),
    rates: teacherRates
      .where('teacherId', teacher.id)
      .toReversed()
      .sort((a, b) => b.effectiveFrom.localeCompare(a.effectiveFrom))
      .map(({ id, sessionRate, effectiveFrom }) => ({ id, sessionRate, effectiveFrom })),
    advances: advances.toReversed().sort(newestPaid),
    payouts: teacherPayouts
      .where('teacherId', teacher.id)
      .toReversed()
      .sort(newestPaid)
      .map((payout) => {
        // The app gets the sum of the deductions instead of the single parts: 300 and 100 become
        // an advancesApplied of 400.
        const { deducted: _, ...shown } = payout;
        return { ...shown, advancesApplied: partsOf(payout).advances };
      }),
  };
}

/**
 * Times made by toISOString sort as text in the order of time. The swapped arguments put the
 * latest first.
 */
const newestPaid = (a: { paidAt: string }, b: { paidAt: string }) => b.paidAt.localeCompare(a.paidAt);

const latestFirst = (a: PayrollSession, b: PayrollSession) =>
  b.date.localeCompare(a.date) || (b.startTime ?? '').localeCompare(a.startTime ?? '');

function sessionShown({ session, basis, status, reason, rate, amount }: PricedSession): PayrollSession {
  const { id, date, startTime, endTime, subjectName, sectionName, origin, decision, paidAs } = session;
  return {
    ...{ id, date, startTime, endTime, subjectName, sectionName, origin, basis, status },
    statusReason: reason,
    decidedByName: decision?.byName,
    rate,
    amount,
    paid: !!paidAs,
  };
}

/**
 * An account with another role is refused with a 404, as if there were none with that id.
 */
export function teacherOf({ accounts }: Institute, id: string): AccountRecord {
  const teacher = accounts.get(id);
  if (teacher.role !== 'TEACHER') throw notFound('الأستاذ غير موجود');
  return teacher;
}

type Payment = {
  method: CashMethod;
  note?: string;
  paidByName?: string;
  /** Only for sample data. By default a payout is made now, for all sessions up to today. */
  paidAt?: string;
  upTo?: YmdDate;
};

/** The part of a payout that advances have covered, and the rest, which leaves the cash box now. */
export function partsOf({ amount, deducted }: PayoutRecord) {
  // An amount of 1000 with deductions of 300 and 100 gives 400 from advances and 600 leaving the
  // box.
  const advances = sumOf(deducted.map((part) => part.amount));
  return { advances, leaving: sumOf([amount, -advances]) };
}

/** Pays all sessions due up to that day and locks them. Only the part that no advance covers becomes a cash entry. */
export function payOut(institute: Institute, teacher: AccountRecord, payment: Payment): PayoutRecord {
  const { clock, sessionsGiven, teacherAdvances, teacherPayouts } = institute;
  const { upTo = clock.today(), paidAt = clock.now().toISOString(), ...paid } = payment;
  const due = dueSessions(pricedSessions(institute, teacher, { upTo }));
  const advances = teacherAdvances.where('teacherId', teacher.id);
  const { amount, unpricedSessions } = dueOf(due, advances);
  // Both checks come before the first write, so a refused payout changes nothing. A single
  // unpriced session stops the whole payout, and the `rate!` below relies on that.
  if (due.length === 0) throw conflict('لا جلسات مستحقّة للصرف');
  if (unpricedSessions > 0) throw conflict('توجد جلسات بلا سعر ساري — حدّد السعر قبل الصرف');

  const deducted = deduct(advances, amount);
  // The payout is added first because the sessions and the cash entry need its id. Its amount is
  // the full one, before deductions.
  const payout = teacherPayouts.add({
    ...paid,
    teacherId: teacher.id,
    amount,
    status: 'PAID',
    sessionsCount: due.length,
    upTo,
    paidAt,
    breakdown: breakdownOf(due),
    deducted,
  });
  // Once paidAs is set, a later payout no longer finds the session. The rate and basis of this
  // payment are saved with it.
  for (const { session, basis, rate } of due) {
    sessionsGiven.change(session.id, { paidAs: { payoutId: payout.id, rate: rate!, basis } });
  }
  applyAdvances(institute, deducted, 1);
  const { leaving } = partsOf(payout);
  // If advances cover the whole amount, nothing leaves the box and there is no cash entry.
  if (leaving > 0) {
    takeFromBox(institute, 'TEACHER_PAYOUT', teacher, { ...payout, amount: leaving }, `${due.length} جلسة`);
  }
  return payout;
}

/** Pays an advance for due sessions, which remain unpaid. */
export function payAdvance(
  institute: Institute,
  teacher: AccountRecord,
  { amount, ...payment }: Omit<Payment, 'upTo'> & { amount: number },
): AdvanceRecord {
  const { clock, teacherAdvances } = institute;
  const due = dueSessions(pricedSessions(institute, teacher, {}));
  const { netAmount } = dueOf(due, teacherAdvances.where('teacherId', teacher.id));
  // The limit itself is allowed: with a net amount of 500, an advance of 500 passes and 501 is
  // refused.
  if (amount > netAmount) throw conflict('المبلغ أكبر من الصافي المستحقّ للأستاذ');
  // The order matters: a paidAt in the payment replaces the current time, while the fields after
  // the spread can't be replaced.
  const advance = teacherAdvances.add({
    paidAt: clock.now().toISOString(),
    ...payment,
    teacherId: teacher.id,
    amount,
    appliedAmount: 0,
    status: 'ACTIVE',
  });
  // The full advance is booked as cash now, which is why payOut later leaves the deducted part out
  // of its own entry.
  takeFromBox(institute, 'TEACHER_ADVANCE', teacher, advance, 'دفعة من المستحقّ');
  return advance;
}

function takeFromBox(
  institute: Institute,
  source: 'TEACHER_PAYOUT' | 'TEACHER_ADVANCE',
  { id: teacherId, fullName }: AccountRecord,
  { id, amount, method, paidAt, paidByName }: Pick<AdvanceRecord, 'id' | 'amount' | 'method' | 'paidAt' | 'paidByName'>,
  what: string,
): void {
  addCashEntry(institute, {
    at: paidAt,
    direction: 'OUT',
    amount,
    category: 'SALARIES',
    source,
    sourceId: id,
    origin: { teacherId },
    description: `راتب الأستاذ ${fullName} — ${what}`,
    method,
    recordedByName: paidByName,
  });
}

/** Adds a payout's deductions to its advances, or subtracts them after a reversal. */
function applyAdvances({ teacherAdvances }: Institute, deducted: PayoutRecord['deducted'], sign: 1 | -1): void {
  // An advance with 100 applied and a part of 200 goes to 300, and the sign -1 brings it back to
  // 100.
  for (const { advanceId, amount } of deducted) {
    const { appliedAmount } = teacherAdvances.get(advanceId);
    teacherAdvances.change(advanceId, { appliedAmount: sumOf([appliedAmount, sign * amount]) });
  }
}

/** Reverses a payout: its sessions are due again, and the next payout deducts its advances. */
export function reversePayout(institute: Institute, payout: PayoutRecord, reversal: Reversal): PayoutRecord {
  // A second reversal would subtract the same deductions from the advances again.
  if (payout.status === 'REVERSED') throw conflict('هذا الصرف معكوس من قبل');
  const { sessionsGiven, teacherPayouts } = institute;
  for (const { id, paidAs } of sessionsGiven.where('teacherId', payout.teacherId)) {
    if (paidAs?.payoutId === payout.id) sessionsGiven.change(id, { paidAs: null });
  }
  // Uses the deductions saved in the payout, so that exactly what payOut added is taken off,
  // whatever has changed since.
  applyAdvances(institute, payout.deducted, -1);
  reverseCashOf(institute, payout.id, reversal);
  return teacherPayouts.change(payout.id, { status: 'REVERSED', ...reversal });
}

export function reverseAdvance(institute: Institute, advance: AdvanceRecord, reversal: Reversal): AdvanceRecord {
  if (advance.status === 'REVERSED') throw conflict('هذه الدفعة معكوسة من قبل');
  // The payout that used this advance paid out less cash because of it. Reversing that payout
  // first lowers appliedAmount again.
  if (advance.appliedAmount > 0) throw conflict('خُصمت هذه الدفعة من راتب صُرف — اعكس الصرف أولاً');
  reverseCashOf(institute, advance.id, reversal);
  return institute.teacherAdvances.change(advance.id, { status: 'REVERSED', ...reversal });
}
