/*
 * Serves the fee plans, instalments and summary of a single student to treasurers and the family,
 * and the balances and arrears of the whole school to treasurers alone. The calculations are in
 * `balances`. The routes check access, filter and page the rows, and convert stored records to the
 * shapes that the app expects, with amounts passed through `decimal`.
 */
import { z } from 'zod';
import { MIME_TYPES } from '../../core/files/records';
import {
  BALANCE_STATUSES,
  type BalanceFilter,
  type Installment,
  type StudentBalancesPage,
  type StudentFeePlan,
} from '../../features/fees/records';
import { requireStudent } from '../access';
import type { Api } from '../api';
import { enrolmentsOf } from '../students/families';
import { decimal, sumOf, treasurers, treasurersAndFamily } from '../cashBox/amounts';
import type { Institute } from '../institute';
import { pageOf, pageQuery } from '../paging';
import { isSearched } from '../students/students';
import { arrearsOf, balancesOf, installmentsOf, summaryOf } from './balances';
import type { InstallmentRecord, StudentFeePlanRecord } from './records';

const balancesQuery = pageQuery.extend({
  search: z.string().trim().default(''),
  status: z.enum(BALANCE_STATUSES).optional(),
});

/** What students owe. */
export function balanceRoutes(api: Api): void {
  // The role alone isn't enough on these routes: each handler calls `requireStudent` for the
  // requested id before it reads anything.
  const family = { for: treasurersAndFamily };

  api.get('/finance/students/:id/fee-plans', family, (caller, { id }) => {
    requireStudent(caller, id);
    // Assignments are stored under the id of an enrolment, so all enrolments of the student are
    // searched. There can be a current plan for each school year, hence a list.
    return enrolmentsOf(caller.institute, id)
      .flatMap((enrolment) => caller.institute.studentFeePlans.where('studentId', enrolment.id))
      .filter(({ isCurrent }) => isCurrent)
      .map((assignment) => studentFeePlan(caller.institute, assignment));
  });

  api.get('/finance/students/:id/installments', family, (caller, { id }) => {
    requireStudent(caller, id);
    return installmentsOf(caller.institute, id).map((row) => installment(caller.institute, row));
  });

  api.get('/finance/students/:id/summary', family, (caller, { id }) => {
    requireStudent(caller, id);
    return summaryOf(caller.institute, id);
  });

  api.get('/finance/students', { for: treasurers, query: balancesQuery }, ({ institute }, { query }) => {
    // Kept apart from `found`, because the totals below cover the whole school whatever the search
    // or status.
    const everybody = balancesOf(institute);
    const isFound = isSearched(query.search);
    const found = everybody.filter(({ shown }) => isFound(shown));
    // Without a status it returns everybody found.
    const withStatus = (status?: BalanceFilter) => found.filter(({ shown }) => !status || shown.status === status);
    // The cast is needed because the other statuses are only filled in by the loop.
    const counts = { ALL: found.length } as Record<BalanceFilter, number>;
    for (const status of BALANCE_STATUSES) counts[status] = withStatus(status).length;
    // The counts follow the search but not the chosen status. If a search finds 12 students of
    // whom 3 are overdue, choosing `OVERDUE` pages through 3 rows while `ALL` still says 12.
    return {
      ...pageOf(withStatus(query.status), query, ({ shown }) => shown),
      counts,
      totals: {
        remaining: sumOf(everybody.map(({ remaining }) => remaining)),
        overdue: sumOf(everybody.map(({ overdue }) => overdue)),
      },
    } satisfies StudentBalancesPage;
  });

  api.get('/finance/reports/arrears', { for: treasurers }, ({ institute }) => arrearsOf(institute));

  api.get('/finance/reports/arrears/pdf', { for: treasurers }, async ({ institute }, { reply }) => {
    // Imported on request, so the module isn't loaded until somebody wants this document.
    const { arrearsReport } = await import('../documents/arrearsReport');
    reply.type(MIME_TYPES.pdf);
    return arrearsReport(institute, arrearsOf(institute));
  });

  // Uses the same rows as the list and the PDF, so the three agree.
  api.get('/finance/reports/arrears/export', { for: treasurers }, async ({ institute }, { reply }) => {
    const { arrearsSheet } = await import('../documents/arrearsSheet');
    reply.type(MIME_TYPES.xlsx);
    return arrearsSheet(arrearsOf(institute));
  });
}

/**
 * Null means that the student pays the plan's own total, so it is passed on as null and not
 * converted to an amount.
 */
function studentFeePlan({ feePlans, installments }: Institute, assignment: StudentFeePlanRecord): StudentFeePlan {
  const { id, feePlanId, overrideTotalAmount, remindersEnabled } = assignment;
  return {
    id,
    feePlanId,
    feePlan: { name: feePlans.get(feePlanId).name },
    overrideTotalAmount: overrideTotalAmount === null ? null : decimal(overrideTotalAmount),
    remindersEnabled,
    installments: installments
      .where('studentFeePlanId', id)
      .map(({ amount, paidAmount }) => ({ amount: decimal(amount), paidAmount: decimal(paidAmount) })),
  };
}

/**
 * The record knows only its assignment, so the plan's name takes two lookups.
 */
function installment({ studentFeePlans, feePlans }: Institute, row: InstallmentRecord): Installment {
  const { id, sequence, amount, paidAmount, dueDate, status, studentFeePlanId } = row;
  const { feePlanId } = studentFeePlans.get(studentFeePlanId);
  return {
    id,
    sequence,
    amount: decimal(amount),
    paidAmount: decimal(paidAmount),
    dueDate,
    status,
    studentFeePlan: { feePlan: { name: feePlans.get(feePlanId).name } },
  };
}
