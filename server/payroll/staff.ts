/*
 * Keeps the monthly salaries of staff and pays them out. A salary holds from its first month until
 * a later one replaces it, and a month counts as paid while it has a payout that isn't reversed.
 * Paying writes two records, the payout and a cash entry that carries its id, and reversing finds
 * the entry by that id. Both functions make all their checks before the first write, so a refusal
 * changes nothing. Amounts are numbers inside and become decimal text only when shown.
 */
import { money, type YearMonth } from '../../core/money';
import type { Role } from '../../core/session/records';
import { compareNames } from '../../core/text/arabic';
import type { CashMethod } from '../../features/cashBox/records';
import { currentMonth, monthLabel } from '../../features/payroll/months';
import type {
  StaffPayout,
  StaffPayrollFile,
  StaffPayrollMonth,
  StaffPayrollRow,
  StaffSalary,
} from '../../features/payroll/records';
import { salaryForMonth, STAFF_ROLE_LABELS } from '../../features/payroll/rules';
import type { AccountRecord } from '../accounts/records';
import { decimal, sumOf } from '../cashBox/amounts';
import { addCashEntry, type Reversal, reverseCashOf } from '../cashBox/entries';
import type { Institute } from '../institute';
import { conflict, invalid, notFound } from '../refusal';
import type { SalaryRecord, StaffPayoutRecord } from './records';

/**
 * The labels decide who is salaried: a role added there gets salaries, payouts and access to its
 * own file.
 */
export const salaried = Object.keys(STAFF_ROLE_LABELS) as Role[];

/** The latest first; of two for one month, the one set later. */
const salariesOf = ({ staffSalaries }: Institute, userId: string) =>
  staffSalaries
    .where('userId', userId)
    .toReversed()
    .sort((a, b) => b.effectiveFrom.localeCompare(a.effectiveFrom));

/**
 * Null means that no salary applies to the month, which callers treat differently from an amount.
 */
function salaryOf(institute: Institute, userId: string, month: YearMonth): number | null {
  const salary = salaryForMonth(salariesOf(institute, userId), month);
  return salary === null ? null : money(salary);
}

/**
 * Reversed payouts don't count, which is what lets a month be paid again. There is at most one
 * match, because `paySalary` refuses a second.
 */
const payoutOf = ({ staffPayouts }: Institute, userId: string, month: YearMonth) =>
  staffPayouts.where('userId', userId).find((payout) => payout.month === month && payout.status === 'PAID');

/**
 * Months as `YYYY-MM` sort as text: in February 2026, '2026-02' has begun and '2026-03' hasn't.
 */
const hasBegun = ({ clock }: Institute, month: YearMonth) => month <= currentMonth(clock.now());

/** All active staff, and former staff who were paid that month. */
export function staffMonth(institute: Institute, month: YearMonth): StaffPayrollMonth {
  const rows = salaried
    .flatMap((role) => institute.accounts.where('role', role))
    .map((account) => ({
      account,
      salary: salaryOf(institute, account.id, month),
      payout: payoutOf(institute, account.id, month),
    }))
    .filter(({ account, payout }) => account.isActive || payout)
    .sort((a, b) => compareNames(a.account.fullName, b.account.fullName));
  const paid = rows.flatMap(({ payout }) => payout ?? []);
  // A payout settles the month whatever its amount. If 500,000 is paid on a salary of 600,000,
  // nothing remains, so `remaining` isn't simply `salaries` minus `paid`.
  const due = rows.flatMap(({ payout, salary }) => (payout || salary === null ? [] : salary));
  return {
    totals: {
      salaries: decimal(sumOf(rows.map(({ salary }) => salary ?? 0))),
      paid: decimal(sumOf(paid.map(({ amount }) => amount))),
      paidCount: paid.length,
      remaining: decimal(sumOf(due)),
      dueCount: due.length,
    },
    staff: rows.map(({ account, salary, payout }): StaffPayrollRow => ({
      userId: account.id,
      fullName: account.fullName,
      role: account.role,
      isActive: account.isActive,
      status: payout ? 'PAID' : salary === null ? 'NO_SALARY' : 'DUE',
      salary: salary === null ? null : decimal(salary),
      payout: payout ? { amount: decimal(payout.amount), paidAt: payout.paidAt } : null,
    })),
    payable: hasBegun(institute, month),
  };
}

/**
 * Payouts are reversed before the sort, which keeps equal elements in order, so of two paid at the
 * same moment the one added later comes first.
 */
export function staffFile(institute: Institute, { id, fullName, role, isActive }: AccountRecord): StaffPayrollFile {
  const salaries = salariesOf(institute, id);
  const month = currentMonth(institute.clock.now());
  // The list starts with the latest, so the first that has begun is the one in force. A raise set
  // for a coming month is passed over.
  const current = salaries.find(({ effectiveFrom }) => effectiveFrom.slice(0, 7) <= month);
  return {
    user: { fullName, role, isActive },
    currentSalary: current ? salaryShown(current) : null,
    salaries: salaries.map(salaryShown),
    payouts: institute.staffPayouts
      .where('userId', id)
      .toReversed()
      .sort((a, b) => b.paidAt.localeCompare(a.paidAt))
      .map(staffPayoutShown),
  };
}

/**
 * 700000 is shown as '700000.00'.
 */
export const salaryShown = (salary: SalaryRecord): StaffSalary => ({
  ...salary,
  monthlyAmount: decimal(salary.monthlyAmount),
});

export const staffPayoutShown = (payout: StaffPayoutRecord): StaffPayout => ({
  ...payout,
  amount: decimal(payout.amount),
  baseAmount: payout.baseAmount === null ? null : decimal(payout.baseAmount),
});

/**
 * An account with another role, such as a teacher, is answered as not found, so its id can't be
 * used for a monthly salary.
 */
export function memberOf({ accounts }: Institute, id: string): AccountRecord {
  const member = accounts.get(id);
  if (!salaried.includes(member.role)) throw notFound('الموظف غير موجود');
  return member;
}

export function setSalary(institute: Institute, salary: Omit<SalaryRecord, 'id'> & { id?: string }): SalaryRecord {
  // Compares months, not days. With February paid, a salary from 2026-02-01 or earlier is refused,
  // and one from 2026-03-01 is accepted.
  const isPaidSince = institute.staffPayouts
    .where('userId', salary.userId)
    .some(({ month, status }) => status === 'PAID' && month >= salary.effectiveFrom.slice(0, 7));
  if (isPaidSince) throw conflict('صُرف راتب هذا الشهر أو ما بعده — اختر شهراً لاحقاً أو اعكس الصرف أولاً');
  return institute.staffSalaries.add(salary);
}

type Payment = {
  month: YearMonth;
  amount: number;
  method: CashMethod;
  note?: string;
  paidByName?: string;
  paidAt?: string;
};

/** Pays a month's salary. Throws if it is paid already. */
export function paySalary(institute: Institute, member: AccountRecord, payment: Payment): StaffPayoutRecord {
  // Without `paidAt` the payment is dated now; the sample data passes earlier dates.
  const { month, amount, method, note, paidByName, paidAt = institute.clock.now().toISOString() } = payment;
  if (!hasBegun(institute, month)) throw conflict('هذا الشهر لم يبدأ بعد');
  if (payoutOf(institute, member.id, month)) throw conflict(`صُرف راتب ${monthLabel(month)} مسبقاً`);
  const baseAmount = salaryOf(institute, member.id, month);
  // For 600,000, a payment of 599,999.99 needs a note. The tolerance ignores tiny errors of number
  // arithmetic. Where no salary is set there is nothing to compare with, so any amount passes
  // without a note.
  if (baseAmount !== null && Math.abs(amount - baseAmount) >= 0.01 && !note) {
    throw invalid('المبلغ يخالف الراتب — اكتب السبب');
  }
  // `baseAmount` keeps the salary as it was at the payment, so the difference stays visible after
  // a later raise.
  const payout = institute.staffPayouts.add({
    ...{ month, amount, method, note, paidByName, paidAt, baseAmount },
    userId: member.id,
    status: 'PAID',
  });
  // Shares `paidAt` with the payout, so both fall into the same period of the books.
  addCashEntry(institute, {
    at: paidAt,
    direction: 'OUT',
    amount,
    category: 'SALARIES',
    source: 'STAFF_PAYOUT',
    sourceId: payout.id,
    origin: { userId: member.id },
    description: `راتب ${member.fullName} — ${monthLabel(month)}`,
    method,
    recordedByName: paidByName,
  });
  return payout;
}

/** Reverses a salary payment, so that the month can be paid again. */
export function reverseSalary(institute: Institute, payout: StaffPayoutRecord, reversal: Reversal): StaffPayoutRecord {
  // Checked before the cash is touched, or a second call would bring the money back twice.
  if (payout.status === 'REVERSED') throw conflict('هذا الصرف معكوس من قبل');
  reverseCashOf(institute, payout.id, reversal);
  // The payout stays on file; its new status is what makes `payoutOf` pass over it.
  return institute.staffPayouts.change(payout.id, { status: 'REVERSED', ...reversal });
}
