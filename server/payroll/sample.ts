/*
 * Fills the sample institutes with payroll history. Payments go through the same functions that
 * the routes call, so they pass the same checks and reach the cash box too. The order matters:
 * rates and salaries come before the payments based on them, and a mistaken payment is reversed
 * before it is repeated. Dates are counted from the institute's clock, so the data always covers
 * the current month and the one before.
 */
import { firstOfMonth, stepDays } from '../../core/dates';
import { currentMonth, shiftMonth } from '../../features/payroll/months';
import type { Feature, Institute } from '../institute';
import { daysBefore } from '../sample/times';
import { addToManara, taughtIn } from './manara';
import { paySalary, reverseSalary, setSalary } from './staff';
import { payAdvance, payOut, reversePayout, teacherMonth } from './teachers';

const ACCOUNTANT = 'ماهر النجار';
const cash = { method: 'CASH', paidByName: ACCOUNTANT } as const;

export const samples: Feature['samples'] = {
  alnoor: (alnoor) => {
    payTeacher(alnoor);
    payStaff(alnoor);
  },
  manara: addToManara,
};

/**
 * What a reversal records, dated at the current moment of the institute's clock.
 */
const takenBack = ({ clock }: Institute, reversalReason: string) => ({
  reversedAt: clock.now().toISOString(),
  reversedByName: ACCOUNTANT,
  reversalReason,
});

/** A teacher with every kind of payroll record: two rates, a decision, an extra session, payouts and an advance. */
function payTeacher(alnoor: Institute): void {
  const { accounts, clock, sessionsGiven, teacherRates } = alnoor;
  // On 2026-02-10 these are 2026-02-01, 2026-01-31 and 2026-01-01.
  const monthStart = firstOfMonth(clock.today());
  const lastMonthEnd = stepDays(monthStart, -1);
  const lastMonthStart = firstOfMonth(lastMonthEnd);

  const teacher = accounts.get('alnoor-teacher');
  const teacherId = teacher.id;
  teacherRates.add({ id: 'rate-first', teacherId, sessionRate: 12_000, effectiveFrom: lastMonthStart });
  teacherRates.add({
    id: 'rate-second',
    teacherId,
    sessionRate: 15_000,
    effectiveFrom: monthStart,
    note: 'زيادة سنوية',
  });
  // There may be no session yet, hence the check. The exclusion comes before the payouts, because
  // a payout fixes the values of the sessions it pays.
  const [cancelled] = sessionsGiven.where('teacherId', teacherId);
  if (cancelled) {
    sessionsGiven.change(cancelled.id, {
      decision: { status: 'EXCLUDED', reason: 'أُلغيت الحصة لاجتماع المعلّمين', byName: ACCOUNTANT },
    });
  }
  // Dated today, so it lies after the `upTo` of the payouts below.
  sessionsGiven.add({
    id: 'session-extra',
    teacherId,
    date: clock.today(),
    origin: 'EXTRA',
    decision: { status: 'COUNTED', reason: 'حصة تعويضية عن عطلة', byName: ACCOUNTANT },
    paidAs: null,
  });

  // Paid on the first of this month: on the 10th it goes back 9 days.
  const payment = { ...cash, upTo: lastMonthEnd, paidAt: daysBefore(clock, Number(clock.today().slice(8)) - 1, 12) };
  // In summer and in September, last month had no lessons.
  if (taughtIn(alnoor, teacherId, lastMonthEnd.slice(0, 7))) {
    const mistaken = payOut(alnoor, teacher, payment);
    reversePayout(alnoor, mistaken, takenBack(alnoor, 'صُرف قبل مراجعة الجلسات'));
    payOut(alnoor, teacher, payment);
  }
  const { due } = teacherMonth(alnoor, teacher, monthStart.slice(0, 7));
  // Early in the month less than 10,000 may be due, and an advance can't exceed what is due.
  payAdvance(alnoor, teacher, { ...cash, amount: Math.min(10_000, due.amount), note: 'طلبها قبل نهاية الشهر' });
}

/** Three have a salary, due this month; last month one got half of it, and one was paid twice over. */
function payStaff(alnoor: Institute): void {
  const { accounts, clock } = alnoor;
  const lastMonth = shiftMonth(currentMonth(clock.now()), -1);
  // The last day of the previous month: on the 10th it goes back 10 days.
  const paidAt = daysBefore(clock, Number(clock.today().slice(8)), 13);
  const salaries = { accountant: 750_000, secretary: 600_000, archivist: 450_000 };
  for (const [name, monthlyAmount] of Object.entries(salaries)) {
    const userId = `alnoor-${name}`;
    setSalary(alnoor, {
      id: `salary-${name}`,
      userId,
      monthlyAmount,
      effectiveFrom: `${shiftMonth(lastMonth, -1)}-01`,
      createdByName: 'سامر الحلبي',
    });
    const member = accounts.get(userId);
    const payment = { ...cash, month: lastMonth, amount: monthlyAmount, paidAt };
    if (name === 'accountant') {
      // Half of 750,000 differs from the salary, so `paySalary` would refuse it without the note.
      paySalary(alnoor, member, { ...payment, amount: monthlyAmount / 2, note: 'نصف شهر — إجازة بلا راتب' });
      continue;
    }
    const payout = paySalary(alnoor, member, payment);
    if (name === 'secretary') {
      // Has to come first, because a month that counts as paid can't be paid again.
      reverseSalary(alnoor, payout, takenBack(alnoor, 'صُرف نقداً بدل الحوالة'));
      paySalary(alnoor, member, { ...payment, method: 'BANK_TRANSFER' });
    }
  }
}
