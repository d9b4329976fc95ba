/*
 * Computes two money reports from an institute's records and writes nothing. The range report
 * counts payments by day, takes the other income, salaries and expenses from the cash summary, and
 * adds the fee position of the active school year, which doesn't depend on the range. The monthly
 * report spreads the completed payments of one calendar year over its twelve months.
 */
import { ymdOf } from '../../core/dates';
import { type CashRange, PAYMENT_METHODS } from '../../core/money';
import type { CashSource, CollectionsReport, MonthlyCollections } from '../../features/cashBox/records';
import { activeYearOf } from '../academic/years';
import { sumOf } from '../cashBox/amounts';
import { cashSummary, isWithin } from '../cashBox/entries';
import type { Institute } from '../institute';
import { isOverdue, remaining } from './balances';
import type { PaymentRecord } from './records';

const totalOf = (payments: readonly PaymentRecord[]) => sumOf(payments.map(({ amount }) => amount));
const dayOf = (moment: string) => ymdOf(new Date(moment));

/** What came in and went out in the range, and how the school year's fees stand. */
export function collectionsReport(institute: Institute, range: CashRange): CollectionsReport {
  const { payments } = institute;
  const collected = payments.where('status', 'COMPLETED').filter(({ paidAt }) => isWithin(dayOf(paidAt), range));
  // A reversal counts on the day it was made, not the day of the payment. A payment of 3 March
  // reversed on 5 April is in April's reversed total, and is no longer in March's collected one
  // because its status has changed.
  const reversed = payments
    .where('status', 'REVERSED')
    .filter(({ reversedAt }) => reversedAt && isWithin(dayOf(reversedAt), range));
  const { bySource, net } = cashSummary(institute, range);
  const moved = (direction: 'IN' | 'OUT', ...sources: CashSource[]) =>
    sumOf(
      bySource.filter((row) => row.direction === direction && sources.includes(row.source)).map(({ amount }) => amount),
    );
  return {
    collected: totalOf(collected),
    collectedCount: collected.length,
    reversed: totalOf(reversed),
    reversedCount: reversed.length,
    otherIncome: moved('IN', 'MANUAL'),
    teacherSalaries: moved('OUT', 'TEACHER_PAYOUT', 'TEACHER_ADVANCE'),
    staffSalaries: moved('OUT', 'STAFF_PAYOUT'),
    otherExpenses: moved('OUT', 'MANUAL'),
    netCash: net,
    byMethod: PAYMENT_METHODS.flatMap((method) => {
      // A method that nobody used in the range gets no row, rather than a row of zero.
      const paidSo = collected.filter((payment) => payment.method === method);
      return paidSo.length > 0 ? [{ method, amount: totalOf(paidSo), count: paidSo.length }] : [];
    }).sort((a, b) => b.amount - a.amount),
    ...feesOfYear(institute),
  };
}

function feesOfYear(institute: Institute) {
  const { clock, feePlans, installments, studentFeePlans } = institute;
  // Without an active year this is undefined, which matches no plan's year, so the totals below
  // add up nothing.
  const yearId = activeYearOf(institute)?.id;
  const today = clock.today();
  // An instalment doesn't know its year: it is found through the student's plan and then the fee
  // plan. Cancelled ones are left out because a replaced plan leaves them behind, and they would
  // be counted beside the new ones.
  const due = installments.all().filter(({ status, studentFeePlanId }) => {
    const { feePlanId } = studentFeePlans.get(studentFeePlanId);
    return status !== 'CANCELLED' && feePlans.get(feePlanId).academicYearId === yearId;
  });
  return {
    expectedTotal: sumOf(due.map(({ amount }) => amount)),
    paidTotal: sumOf(due.map(({ paidAmount }) => paidAmount)),
    outstandingTotal: sumOf(due.map(remaining)),
    overdueTotal: sumOf(due.filter((installment) => isOverdue(installment, today)).map(remaining)),
  };
}

export function monthlyCollections({ clock, payments }: Institute, year?: number): MonthlyCollections {
  const shownYear = year ?? clock.now().getFullYear();
  const collected = payments.where('status', 'COMPLETED');
  const months = Array.from({ length: 12 }, (_, index) => ({
    month: index + 1,
    collected: totalOf(
      collected.filter(({ paidAt }) => {
        // Year and month are read in the server's local time. getMonth() starts at 0, so it
        // compares with the index, while the month shown is the index plus 1.
        const moment = new Date(paidAt);
        return moment.getFullYear() === shownYear && moment.getMonth() === index;
      }),
    ),
  }));
  const amounts = months.map((month) => month.collected);
  // The peak is the largest monthly amount, not the number of the month.
  return { year: shownYear, months, peak: Math.max(...amounts), total: sumOf(amounts) };
}
