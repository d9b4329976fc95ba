import type { QueryKey } from '@tanstack/react-query';

import { cashKeys, keyOf, oneOf } from '../cashBox/keys';
import type { FeePlanFilter, PaymentParams } from './api';
import type { BalanceFilter } from './records';

export const m8Keys = {
  ...cashKeys,
  all: keyOf(),
  allFeePlans: keyOf('fee-plans'),
  feePlans: ({ gradeId, isActive }: FeePlanFilter = {}) => keyOf('fee-plans', gradeId, isActive),
  feePlan: (id?: string) => oneOf('fee-plan', id),
  studentPlans: (studentId?: string) => oneOf('student-plans', studentId),
  studentInstallments: (studentId?: string) => oneOf('student-installments', studentId),
  studentSummary: (studentId?: string) => oneOf('student-summary', studentId),
  allPayments: keyOf('payments'),
  /** Includes the page size: the latest payments and the first page of the log are different lists. */
  payments: ({ studentId, status, dateFrom, dateTo, page = 1, limit }: PaymentParams) =>
    keyOf('payments', studentId, status, dateFrom, dateTo, page, limit),
  payment: (id?: string) => oneOf('payment', id),
  arrears: () => keyOf('arrears'),
  allBalances: keyOf('student-balances'),
  balances: (search: string, status: BalanceFilter) => keyOf('student-balances', search, status),
};

/** The queries to invalidate after a change to a student's plans or payments. */
export const studentFinanceKeys = (studentId?: string): QueryKey[] => [
  m8Keys.studentPlans(studentId),
  m8Keys.studentInstallments(studentId),
  m8Keys.studentSummary(studentId),
  m8Keys.allPayments,
  m8Keys.arrears(),
  m8Keys.allCollections,
  m8Keys.allMonthly,
  m8Keys.allBalances,
];
