/*
 * Works out what students owe from their instalments, across all school years. `remaining` and
 * `isOverdue` define an open and a late instalment, and the summary, the balances and the arrears
 * are all built on them, so a change there affects every figure. Nothing is stored: each call
 * reads today's date once and calculates afresh.
 */
import type { YmdDate } from '../../core/dates';
import { remainingOf } from '../../core/money';
import { compareNames } from '../../core/text/arabic';
import { daysOverdue } from '../../features/fees/arrears';
import type { ArrearsRow, BalanceStatus, StudentBalance, StudentFinanceSummary } from '../../features/fees/records';
import { activeYearOf } from '../academic/years';
import { decimal, sumOf } from '../cashBox/amounts';
import type { Institute } from '../institute';
import { enrolmentsOf, latestOf } from '../students/families';
import type { StudentRecord } from '../students/records';
import { presentPlan } from './assigning';
import type { InstallmentRecord } from './records';

/** A student's instalments of all years, as the app lists and collects them. */
export const installmentsOf = (institute: Institute, studentId: string) =>
  enrolmentsOf(institute, studentId)
    .flatMap(({ id }) => institute.installments.where('studentId', id))
    .sort((a, b) => a.dueDate.localeCompare(b.dueDate) || a.sequence - b.sequence);

/**
 * A cancelled instalment owes nothing, even if none of it was paid. That lets a replaced plan stay
 * on record without counting as debt.
 */
export const remaining = ({ amount, paidAmount, status }: InstallmentRecord) =>
  status === 'CANCELLED' ? 0 : remainingOf(amount, paidAmount);

/** An instalment isn't overdue yet on its due date. */
export const isOverdue = (installment: InstallmentRecord, today: YmdDate) =>
  installment.dueDate < today && remaining(installment) > 0;

const totalOf = (installments: InstallmentRecord[]) => sumOf(installments.map(remaining));

export function summaryOf(institute: Institute, studentId: string): StudentFinanceSummary {
  const today = institute.clock.today();
  // `remaining` already ignores cancelled instalments, but the sums of `amount` and `paidAmount`
  // don't. Without the filter, a replaced plan would be added to the total due.
  const due = installmentsOf(institute, studentId).filter(({ status }) => status !== 'CANCELLED');
  return {
    totalDue: decimal(sumOf(due.map(({ amount }) => amount))),
    totalPaid: decimal(sumOf(due.map(({ paidAmount }) => paidAmount))),
    totalRemaining: decimal(totalOf(due)),
    overdueInstallmentsCount: due.filter((installment) => isOverdue(installment, today)).length,
  };
}

/** A student's balance, with the figures by which the whole school's are added up. */
type Balance = { shown: StudentBalance; remaining: number; overdue: number };

/**
 * `yearId` matters only for a student who owes nothing, to tell `PAID_UP` from `NO_PLAN`.
 */
function balanceOf(institute: Institute, student: StudentRecord, today: YmdDate, yearId = ''): Balance {
  const installments = installmentsOf(institute, student.id).filter(({ status }) => status !== 'CANCELLED');
  const open = installments.filter((installment) => remaining(installment) > 0);
  const owed = totalOf(open);
  const overdue = totalOf(open.filter((installment) => isOverdue(installment, today)));
  // The instalments are sorted by due date, so this is the earliest one still open, possibly
  // overdue, or undefined if nothing is owed.
  const [next] = open;
  const status = (): BalanceStatus => {
    // Tested first because the overdue sum is part of what is owed. With 100 due yesterday and 200
    // due next month, `owed` is 300 and `overdue` is 100, so the status is `OVERDUE`.
    if (overdue > 0) return 'OVERDUE';
    if (owed > 0) return 'OWING';
    // A student who has paid last year's fees still needs a plan for this year.
    return presentPlan(institute, student.id, yearId) ? 'PAID_UP' : 'NO_PLAN';
  };
  // The two sums stay plain numbers here for adding up, while `shown` carries its amounts through
  // `decimal`.
  return {
    remaining: owed,
    overdue,
    shown: {
      studentId: student.id,
      fullName: student.fullName,
      academicNumber: student.academicNumber,
      gradeName: institute.grades.find(student.gradeId)?.name,
      sectionName: institute.sections.find(student.sectionId)?.name,
      status: status(),
      totalPaid: decimal(sumOf(installments.map(({ paidAmount }) => paidAmount))),
      remaining: decimal(owed),
      nextInstallment: next && {
        id: next.id,
        sequence: next.sequence,
        dueDate: next.dueDate,
        overdue: isOverdue(next, today),
        remaining: decimal(remaining(next)),
      },
    },
  };
}

/** This year's students and everybody else who still owes something, those with overdue instalments first. */
export function balancesOf(institute: Institute): Balance[] {
  const today = institute.clock.today();
  const yearId = activeYearOf(institute)?.id;
  // As a number, 1 or 0, so that the subtraction in the sort puts late students first and leaves
  // ties to the names.
  const isLate = ({ shown }: Balance) => Number(shown.status === 'OVERDUE');
  // A student can have a record for each enrolment, and `balanceOf` already gathers the
  // instalments of all of them. Keeping just the latest record prevents the same debt from being
  // listed and totalled several times. The comparison is by identity, so `latestOf` has to return
  // the stored object itself.
  return institute.students
    .all()
    .filter((student) => latestOf(institute, student.id) === student)
    .map((student) => ({ student, balance: balanceOf(institute, student, today, yearId) }))
    .filter(
      ({ student, balance }) =>
        balance.remaining > 0 || (student.status === 'ACTIVE' && student.academicYearId === yearId),
    )
    .map(({ balance }) => balance)
    .sort((a, b) => isLate(b) - isLate(a) || compareNames(a.shown.fullName, b.shown.fullName));
}

/** Every overdue instalment, also of former years and students, longest overdue first. */
export function arrearsOf(institute: Institute): ArrearsRow[] {
  const today = institute.clock.today();
  // `filter` makes a new array, so the sort doesn't reorder the stored instalments.
  return institute.installments
    .all()
    .filter((installment) => isOverdue(installment, today))
    .sort((a, b) => a.dueDate.localeCompare(b.dueDate))
    .map((installment) => {
      // The name and number come from the latest enrolment, but the plan is the one that the
      // instalment belongs to, which may be from an earlier year.
      const student = latestOf(institute, installment.studentId);
      const { feePlanId } = institute.studentFeePlans.get(installment.studentFeePlanId);
      return {
        studentId: student.id,
        studentName: student.fullName,
        studentAcademicNumber: student.academicNumber,
        installmentSequence: installment.sequence,
        feePlanName: institute.feePlans.get(feePlanId).name,
        dueDate: installment.dueDate,
        remaining: remaining(installment),
        daysOverdue: daysOverdue(installment.dueDate, today),
      };
    });
}
