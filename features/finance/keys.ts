/*
 * Builds the TanStack Query keys under which finance data is cached, each starting with the
 * finance root. The library matches keys from their beginning, so a short key such as allPayments
 * reaches every longer one that continues it. studentFinance and cashBox collect such beginnings
 * for data that goes stale together after a change.
 */
import type { QueryKey } from '@tanstack/react-query';

import { cacheRoots } from '../../core/cacheRoots';
import type { FeePlanFilter, PaymentParams } from './api';
import type { CashEntryParams, DateRange } from './cashRecords';
import type { YearMonth } from './payrollRecords';
import type { BalanceFilter } from './records';

/**
 * An absent part becomes null and keeps its place, so a later filter can't move into an earlier
 * one's position: only isActive true gives 'fee-plans', null, true.
 */
const keyOf = (...parts: unknown[]): QueryKey => [...cacheRoots.finance, ...parts.map((part) => part ?? null)];

/** Without an id, the beginning that all such records share: then every one of them is refreshed. */
const oneOf = (kind: string, id?: string) => (id ? keyOf(kind, id) : keyOf(kind));

/**
 * The bare root under "all" is also the beginning of the payroll and staff payroll keys below, so
 * refreshing it reaches those too.
 */
export const m8Keys = {
  all: keyOf(),
  allFeePlans: keyOf('fee-plans'),
  // Called without a filter this ends in two nulls and stands for the unfiltered list alone;
  // allFeePlans is the one that covers every filter.
  feePlans: ({ gradeId, isActive }: FeePlanFilter = {}) => keyOf('fee-plans', gradeId, isActive),
  feePlan: (id?: string) => oneOf('fee-plan', id),
  studentPlans: (studentId?: string) => oneOf('student-plans', studentId),
  studentInstallments: (studentId?: string) => oneOf('student-installments', studentId),
  studentSummary: (studentId?: string) => oneOf('student-summary', studentId),
  allPayments: keyOf('payments'),
  /** With the page's size: the last five and the first page of the log are two lists. */
  payments: ({ studentId, status, dateFrom, dateTo, page = 1, limit }: PaymentParams) =>
    keyOf('payments', studentId, status, dateFrom, dateTo, page, limit),
  payment: (id?: string) => oneOf('payment', id),
  arrears: () => keyOf('arrears'),
  allCollections: keyOf('collections'),
  collections: ({ from, to }: DateRange = {}) => keyOf('collections', from, to),
  allMonthly: keyOf('collections-monthly'),
  // Parts are compared whole, so 'collections' does not reach 'collections-monthly'. That is why
  // studentFinance lists both.
  monthly: (year?: number) => keyOf('collections-monthly', year),
  allBalances: keyOf('student-balances'),
  balances: (search: string, status: BalanceFilter) => keyOf('student-balances', search, status),
  allCashEntries: keyOf('cash-entries'),
  // A missing page counts as page 1, so both ways of asking share one cached list.
  cashEntries: ({ direction, source, category, method, from, to, page = 1 }: CashEntryParams) =>
    keyOf('cash-entries', direction, source, category, method, from, to, page),
  allCashSummaries: keyOf('cash-summary'),
  cashSummary: ({ from, to }: DateRange) => keyOf('cash-summary', from, to),
  cashEntry: (id?: string) => oneOf('cash-entry', id),
};

export const payrollKeys = {
  all: keyOf('payroll'),
  overview: (month: YearMonth) => keyOf('payroll', 'overview', month),
  teachers: keyOf('payroll', 'teacher'),
  // A missing teacher becomes null here and the month still follows, so the key does not widen to
  // all teachers as oneOf would; use teachers for that.
  teacher: (teacherId: string | undefined, month: YearMonth) => keyOf('payroll', 'teacher', teacherId, month),
  mine: (month: YearMonth) => keyOf('payroll', 'me', month),
};

export const staffPayrollKeys = {
  all: keyOf('staff-payroll'),
  overview: (month: YearMonth) => keyOf('staff-payroll', 'overview', month),
  // Without an id this ends in null and matches no member's record. To refresh every member, use
  // all.
  detail: (userId?: string) => keyOf('staff-payroll', 'user', userId),
  mine: keyOf('staff-payroll', 'me'),
};

/** What changes with a student's plans and payments. */
export const studentFinance = (studentId?: string): QueryKey[] => [
  m8Keys.studentPlans(studentId),
  m8Keys.studentInstallments(studentId),
  m8Keys.studentSummary(studentId),
  m8Keys.allPayments,
  m8Keys.arrears(),
  m8Keys.allCollections,
  m8Keys.allMonthly,
  m8Keys.allBalances,
];

/** What changes with each movement of the cash box. */
export const cashBox: QueryKey[] = [
  m8Keys.allCashEntries,
  m8Keys.cashEntry(),
  m8Keys.allCashSummaries,
  m8Keys.allCollections,
];
