/*
 * Sends the requests about fees: plans, their assignment to students, instalments, payments,
 * balances and arrears. Each function makes one call through the shared HTTP helpers and returns
 * its promise, so failures reach the caller. Ids go into the URL through the path tag, while
 * filters travel as a separate object. Nothing here refreshes cached queries: after a change the
 * caller has to do that, and studentFinanceKeys lists the keys for a student.
 */
import { create, post, read, remove, update } from '../../core/http/calls';
import { path } from '../../core/http/path';
import type { PagedList } from '../../core/http/records';
import type {
  ArrearsRow,
  AssignFeePlanBody,
  BalanceStatus,
  BulkAssignBody,
  BulkAssignResult,
  FeePlan,
  FeePlanBody,
  FeePlanChanges,
  Installment,
  Payment,
  PaymentBody,
  PaymentStatus,
  ReversedPayment,
  StudentBalancesPage,
  StudentFeePlan,
  StudentFinanceSummary,
} from './records';

export type FeePlanFilter = { gradeId?: string; isActive?: boolean };
/**
 * m8Keys.payments names these fields one by one. A field added here must be added there too, or
 * lists with different filters would share a cache entry. The same goes for FeePlanFilter and
 * m8Keys.feePlans.
 */
export type PaymentParams = {
  studentId?: string;
  status?: PaymentStatus;
  dateFrom?: string;
  dateTo?: string;
  page?: number;
  limit?: number;
};
export type BalanceParams = { search?: string; status?: BalanceStatus; page?: number; limit?: number };

/** A year has few plans, so a single page of 100 is the whole list. */
export const fetchFeePlans = async (filter?: FeePlanFilter) =>
  (await read<PagedList<FeePlan>>('/finance/fee-plans', { limit: 100, ...filter })).data;

export const fetchFeePlan = (id: string) => read<FeePlan>(path`/finance/fee-plans/${id}`);

export const createFeePlan = (body: FeePlanBody) => post('/finance/fee-plans', body);

export const updateFeePlan = (id: string, changes: FeePlanChanges) => update(path`/finance/fee-plans/${id}`, changes);

export const deleteFeePlan = (id: string) => remove(path`/finance/fee-plans/${id}`);

/** The server creates the student's instalments in the same request. */
export const assignFeePlan = (studentId: string, body: AssignFeePlanBody) =>
  post(path`/finance/students/${studentId}/fee-plans`, body);

/**
 * The result covers this one body. When an assignment is split into several requests, assignEach
 * adds up their results.
 */
export const bulkAssignFeePlan = (body: BulkAssignBody) =>
  post<BulkAssignResult>('/finance/student-fee-plans/bulk', body);

export const fetchStudentFeePlans = (studentId: string) =>
  read<StudentFeePlan[]>(path`/finance/students/${studentId}/fee-plans`);

export const fetchStudentInstallments = (studentId: string) =>
  read<Installment[]>(path`/finance/students/${studentId}/installments`);

export const fetchStudentFinanceSummary = (studentId: string) =>
  read<StudentFinanceSummary>(path`/finance/students/${studentId}/summary`);

/**
 * Takes the id of the student's assignment, not that of the plan, which belongs to deleteFeePlan.
 */
export const cancelStudentFeePlan = (studentFeePlanId: string) =>
  remove(path`/finance/student-fee-plans/${studentFeePlanId}`);

export const setPlanRemindersEnabled = (studentFeePlanId: string, enabled: boolean) =>
  update(path`/finance/student-fee-plans/${studentFeePlanId}/reminders`, { enabled });

export const recordPayment = (installmentId: string, body: PaymentBody) =>
  create<Payment>(path`/finance/installments/${installmentId}/payments`, body);

/**
 * Returns the whole page, unlike fetchFeePlans, which unwraps data.
 */
export const fetchPayments = (params: PaymentParams) => read<PagedList<Payment>>('/finance/payments', params);

export const fetchPayment = (id: string) => read<Payment>(path`/finance/payments/${id}`);

export const reversePayment = (id: string, reason: string) =>
  post<ReversedPayment>(path`/finance/payments/${id}/reverse`, { reason });

export const fetchStudentBalances = (params: BalanceParams) => read<StudentBalancesPage>('/finance/students', params);

/**
 * Takes no filter or page. The rows are single instalments, which groupByStudent combines by
 * student.
 */
export const fetchArrears = () => read<ArrearsRow[]>('/finance/reports/arrears');
