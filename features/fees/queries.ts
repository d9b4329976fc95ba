/*
 * Gives screens their access to fee data: React Query hooks for reading and useWrite hooks for
 * changing. Reads are cached under keys from m8Keys, and a write names the keys whose data it
 * affects, so a new query needs a key that the relevant writes cover. Writes about one student
 * name that student's finance keys, whereas a bulk assignment can reach many students and names
 * m8Keys.all.
 */
import { skipToken, useInfiniteQuery, useQuery } from '@tanstack/react-query';

import { showChanged } from '../../core/writes/cachedRecords';
import { endlessPages } from '../../core/http/endlessPages';
import { holds } from '../../core/writes/recordWrites';
import { useWrite } from '../../core/writes/useWrite';
import { cashBox } from '../cashBox/keys';
import { REPORT_FRESH_MS } from '../cashBox/queries';
import {
  assignFeePlan,
  bulkAssignFeePlan,
  cancelStudentFeePlan,
  createFeePlan,
  deleteFeePlan,
  type FeePlanFilter,
  fetchArrears,
  fetchFeePlan,
  fetchFeePlans,
  fetchPayment,
  fetchPayments,
  fetchStudentBalances,
  fetchStudentFeePlans,
  fetchStudentFinanceSummary,
  fetchStudentInstallments,
  type PaymentParams,
  reversePayment,
  setPlanRemindersEnabled,
  updateFeePlan,
} from './api';
import { m8Keys, studentFinanceKeys } from './keys';
import { assignEach, describeOutcome } from './bulkAssign';
import type { AssignFeePlanBody, BalanceFilter, BulkAssignScope, FeePlanChanges, ReversedPayment } from './records';

/**
 * Shared by useFeePlans and the lookup in useCreateFeePlan, so both pair the same key with the
 * same request. The filter is part of the key, which keeps differently filtered lists apart in the
 * cache.
 */
const feePlansQuery = (filter?: FeePlanFilter) => ({
  queryKey: m8Keys.feePlans(filter),
  queryFn: () => fetchFeePlans(filter),
});

export const useFeePlans = (filter?: FeePlanFilter) => useQuery(feePlansQuery(filter));

/**
 * Without an id, skipToken keeps the query from running, so a screen can call the hook
 * unconditionally and the fetch starts once an id is there. An empty string counts as no id. The
 * student hooks below work the same way.
 */
export const useFeePlan = (id?: string) =>
  useQuery({ queryKey: m8Keys.feePlan(id), queryFn: id ? () => fetchFeePlan(id) : skipToken });

export const useStudentFeePlans = (studentId?: string) =>
  useQuery({
    queryKey: m8Keys.studentPlans(studentId),
    queryFn: studentId ? () => fetchStudentFeePlans(studentId) : skipToken,
  });

export const useStudentInstallments = (studentId?: string) =>
  useQuery({
    queryKey: m8Keys.studentInstallments(studentId),
    queryFn: studentId ? () => fetchStudentInstallments(studentId) : skipToken,
  });

export const useStudentFinanceSummary = (studentId?: string) =>
  useQuery({
    queryKey: m8Keys.studentSummary(studentId),
    queryFn: studentId ? () => fetchStudentFinanceSummary(studentId) : skipToken,
  });

/**
 * Plain options rather than a hook, so code outside a component can use the same key and request
 * as usePayments.
 */
export const paymentsQuery = (params: PaymentParams) => ({
  queryKey: m8Keys.payments(params),
  queryFn: () => fetchPayments(params),
});

export const usePayments = (params: PaymentParams) => useQuery(paymentsQuery(params));

export const usePayment = (id?: string) =>
  useQuery({ queryKey: m8Keys.payment(id), queryFn: id ? () => fetchPayment(id) : skipToken });

/**
 * Calling it with no argument leaves the query enabled. Rows younger than REPORT_FRESH_MS are
 * served from the cache when a screen mounts, unless they were invalidated in the meantime.
 */
export const useArrears = ({ enabled = true } = {}) =>
  useQuery({ queryKey: m8Keys.arrears(), queryFn: fetchArrears, enabled, staleTime: REPORT_FRESH_MS });

/**
 * Search and status are part of the key, so changing either starts a separate list at its first
 * page instead of adding pages to the old one. An empty search and the status ALL are passed on as
 * undefined, meaning no restriction.
 */
export const useStudentBalances = (search: string, status: BalanceFilter) =>
  useInfiniteQuery({
    queryKey: m8Keys.balances(search, status),
    ...endlessPages((page) =>
      fetchStudentBalances({
        search: search || undefined,
        status: status === 'ALL' ? undefined : status,
        page,
        limit: 30,
      }),
    ),
  });

export const useCreateFeePlan = () =>
  useWrite(createFeePlan, {
    refreshes: [m8Keys.allFeePlans],
    finds: {
      kind: () => m8Keys.allFeePlans,
      list: () => feePlansQuery(),
      // Returns all listed plans that match the sent body according to holds, so the result may be
      // empty or contain several.
      equal: (plans, sent) => plans.filter((plan) => holds(plan, sent)),
    },
  });

/**
 * The edited plan is cached on its own by useFeePlan as well as within the lists, so both keys are
 * named.
 */
export const useUpdateFeePlan = (id: string) =>
  useWrite((changes: FeePlanChanges) => updateFeePlan(id, changes), {
    refreshes: [m8Keys.allFeePlans, m8Keys.feePlan(id)],
  });

export const useDeleteFeePlan = () => useWrite(deleteFeePlan, { refreshes: [m8Keys.allFeePlans] });

export const useAssignFeePlan = (studentId: string, studentName?: string) =>
  useWrite((body: AssignFeePlanBody) => assignFeePlan(studentId, body), {
    about: studentName,
    refreshes: studentFinanceKeys(studentId),
    // The plan may replace another one, whose instalments can no longer be paid.
    endsRefreshed: true,
    finds: {
      kind: () => m8Keys.studentPlans(studentId),
      // Same key and request as useStudentFeePlans, but without skipToken because the student id
      // is required here.
      list: () => ({ queryKey: m8Keys.studentPlans(studentId), queryFn: () => fetchStudentFeePlans(studentId) }),
      equal: (plans, sent) => plans.filter((plan) => holds(plan, sent)),
    },
  });

/**
 * Builds one request body per scope by merging the scope into the plan. For plan p with scopes for
 * sections a and b, the bodies are p with section a and p with section b. describeOutcome then
 * words the report on the combined result.
 */
export const useBulkAssignFeePlan = () =>
  useWrite(
    ({ plan, scopes }: { plan: AssignFeePlanBody; scopes: BulkAssignScope[] }) =>
      assignEach(scopes, (scope) => bulkAssignFeePlan({ ...plan, ...scope })),
    { refreshes: [m8Keys.all], reportOf: describeOutcome },
  );

export const useCancelStudentFeePlan = (studentId: string) =>
  useWrite(cancelStudentFeePlan, { refreshes: studentFinanceKeys(studentId) });

export const useSetPlanReminders = (studentId: string) =>
  useWrite(({ id, enabled }: { id: string; enabled: boolean }) => setPlanRemindersEnabled(id, enabled), {
    refreshes: studentFinanceKeys(studentId),
  });

/** Without `studentId`, the reply tells whose figures to refresh. */
export const useReversePayment = (studentId?: string, studentName?: string) =>
  useWrite(({ id, reason }: { id: string; reason: string }) => reversePayment(id, reason), {
    about: studentName,
    // If neither the caller nor a reply supplies the student, studentFinanceKeys gets undefined.
    // The optional chain stops at a missing payment, so a null reply doesn't throw.
    refreshes: ({ id }, payment?: ReversedPayment | null) => [
      ...studentFinanceKeys(studentId ?? payment?.installment.studentFeePlan.studentId),
      ...cashBox,
      m8Keys.payment(id),
    ],
    shows: (cache, reply, { id }) => {
      // The reply's instalment may hold only the student id, so it is dropped to keep it from
      // replacing the fuller one in a cached payment. The id and status come after the spread and
      // are therefore set even when there is no reply.
      const { installment: _, ...payment } = { ...reply, id, status: 'REVERSED' };
      for (const key of [m8Keys.allPayments, m8Keys.payment(id)]) showChanged(cache, key, payment);
    },
  });
