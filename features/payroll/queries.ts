import { type QueryClient, skipToken, useQuery } from '@tanstack/react-query';
import { CanceledError, isCancel } from 'axios';

import { getErrorMessage, isInDoubt, NotSent } from '../../core/http/errors';
import { toCents, type YearMonth } from '../../core/money';
import { shownUserId } from '../../core/session/store';
import { type Finding, sendOnce, useWrite } from '../../core/useWrite';
import { cashBox } from '../cashBox/keys';
import type { CashMethod } from '../cashBox/records';
import {
  addExtraSessions,
  createStaffPayout,
  createTeacherAdvance,
  createTeacherPayout,
  decideTeacherSession,
  fetchMyPayroll,
  fetchMyStaffPayroll,
  fetchPayrollOverview,
  fetchStaffPayroll,
  fetchStaffPayrollDetail,
  fetchTeacherPayroll,
  reverseStaffPayout,
  reverseTeacherAdvance,
  reverseTeacherPayout,
  setStaffSalary,
  setTeacherRate,
} from './api';
import { payrollKeys, staffPayrollKeys } from './keys';
import { currentMonth } from './months';
import type {
  ExtraSessionsBody,
  SessionDecision,
  StaffPayoutBody,
  StaffPayrollMonth,
  StaffSalaryBody,
  TeacherAdvanceBody,
  TeacherPayoutBody,
  TeacherPayrollMonth,
  TeacherRateBody,
} from './records';
import { netOf } from './sessions';

/** What a payroll write refreshes: the cash box only if money has moved. */
const payroll = { refreshes: [payrollKeys.all] };
const payrollAndCash = { refreshes: [payrollKeys.all, ...cashBox] };
const staffPayroll = { refreshes: [staffPayrollKeys.all] };
const staffPayrollAndCash = { refreshes: [staffPayrollKeys.all, ...cashBox] };

export const usePayrollOverview = (month: YearMonth) =>
  useQuery({ queryKey: payrollKeys.overview(month), queryFn: () => fetchPayrollOverview(month) });

export const useTeacherPayroll = (teacherId: string | undefined, month: YearMonth) =>
  useQuery({ ...teacherQuery(teacherId ?? '', month), enabled: !!teacherId });

const teacherQuery = (teacherId: string, month = currentMonth()) => ({
  queryKey: payrollKeys.teacher(teacherId, month),
  queryFn: () => fetchTeacherPayroll(teacherId, month),
});

export const useMyPayroll = (month: YearMonth) =>
  useQuery({ queryKey: payrollKeys.mine(month), queryFn: () => fetchMyPayroll(month) });

const staffQuery = (month: YearMonth) => ({
  queryKey: staffPayrollKeys.overview(month),
  queryFn: () => fetchStaffPayroll(month),
});

export const useStaffPayroll = (month: YearMonth) => useQuery(staffQuery(month));

export const useMyStaffPayroll = () => useQuery({ queryKey: staffPayrollKeys.mine, queryFn: fetchMyStaffPayroll });

export const useStaffPayrollDetail = (userId?: string) =>
  useQuery({
    queryKey: staffPayrollKeys.detail(userId),
    queryFn: userId ? () => fetchStaffPayrollDetail(userId) : skipToken,
  });

export const useSetTeacherRate = (teacherId: string) =>
  useWrite((body: TeacherRateBody) => setTeacherRate(teacherId, body), payroll);

export const useAddExtraSessions = (teacherId: string) =>
  useWrite((body: ExtraSessionsBody) => addExtraSessions(teacherId, body), {
    ...payroll,
    finds: {
      kind: () => ['extra sessions', teacherId],
      list: ({ date }) => teacherQuery(teacherId, date.slice(0, 7)),
      equal: ({ sessions }, { date, reason }) =>
        sessions.filter(
          ({ origin, ...session }) => origin === 'EXTRA' && session.date === date && session.statusReason === reason,
        ),
    },
  });

export const useDecideTeacherSession = () =>
  useWrite(
    ({ sessionId, ...decision }: SessionDecision & { sessionId: string }) => decideTeacherSession(sessionId, decision),
    // Only the server knows the new amounts of the lesson and the month.
    { ...payroll, endsRefreshed: true },
  );

/** Advances and payouts share a kind: after a lost answer, neither is sent until the outcome is known. */
const payOf = (teacherId: string) => ['pay', teacherId];

/** Pays everything that is due. `amount` is the sum that the form showed. */
export const useCreateTeacherPayout = (teacherId: string) =>
  useWrite(
    async ({ amount, ...body }: TeacherPayoutBody & { amount: number }) => {
      const { due } = await fetchTeacherPayroll(teacherId, currentMonth());
      if (netOf(due) !== amount) {
        throw new NotSent('تغيّر المستحقّ منذ فتحت هذه النافذة — راجع المبلغ الجديد ثم أكّد.');
      }
      return createTeacherPayout(teacherId, body);
    },
    {
      ...payrollAndCash,
      shows: (cache) => showPaid(cache, teacherId),
      finds: {
        kind: () => payOf(teacherId),
        list: () => teacherQuery(teacherId),
        equal: ({ payouts }) => payouts.filter(({ status }) => status === 'PAID'),
      },
    },
  );

export const useCreateTeacherAdvance = () =>
  useWrite(
    ({ teacherId, body }: { teacherId: string; body: TeacherAdvanceBody }) => createTeacherAdvance(teacherId, body),
    {
      ...payrollAndCash,
      shows: (cache, _, { teacherId, body }) => showPaid(cache, teacherId, body.amount),
      finds: {
        kind: ({ teacherId }) => payOf(teacherId),
        list: ({ teacherId }) => teacherQuery(teacherId),
        equal: ({ advances = [] }, { body }) =>
          advances.filter(({ status, amount }) => status === 'PAID' && amount === body.amount),
      },
    },
  );

/** Edits the teachers' pay in all cached months. */
const showInMonths = (cache: QueryClient, change: (month: TeacherPayrollMonth) => TeacherPayrollMonth) =>
  void cache.setQueriesData<TeacherPayrollMonth>({ queryKey: payrollKeys.teachers }, (month) => month && change(month));

/** Deducts a payment from the amount due. Otherwise it would look unpaid until the refetch, and could be paid twice. */
const showPaid = (cache: QueryClient, teacherId: string, part?: number) =>
  showInMonths(cache, (month) => {
    const { teacher, due } = month;
    if (teacher.id !== teacherId) return month;
    const paid =
      part === undefined
        ? { amount: 0, netAmount: 0, advanceOutstanding: 0, sessions: 0 }
        : {
            netAmount: toCents(netOf(due) - part),
            advanceOutstanding: toCents((due.advanceOutstanding ?? 0) + part),
          };
    return { ...month, due: { ...due, ...paid } };
  });

export const useReverseTeacherAdvance = () =>
  useWrite(
    ({ advanceId, reason }: { advanceId: string; reason: string }) => reverseTeacherAdvance(advanceId, reason),
    payrollAndCash,
  );

export const useReverseTeacherPayout = () =>
  useWrite(
    ({ payoutId, reason }: { payoutId: string; reason: string }) => reverseTeacherPayout(payoutId, reason),
    payrollAndCash,
  );

export const useSetStaffSalary = (userId: string) =>
  useWrite((body: StaffSalaryBody) => setStaffSalary(userId, body), staffPayroll);

export const useCreateStaffPayout = (userId: string) =>
  useWrite((body: StaffPayoutBody) => createStaffPayout(userId, body), {
    ...staffPayrollAndCash,
    finds: salaryOf(userId),
    shows: (cache, _, { month, amount }) => showSalaryPaid(cache, month, { userId, amount }),
  });

/** Finds the salary that was already paid to this person for the month. */
const salaryOf = (userId: string): Finding<StaffPayoutBody, unknown, StaffPayrollMonth> => ({
  kind: ({ month }) => ['salary', userId, month],
  list: ({ month }) => staffQuery(month),
  equal: ({ staff }) =>
    staff.filter((row) => row.userId === userId && row.status === 'PAID').map(() => ({ id: userId })),
});

function showSalaryPaid(cache: QueryClient, month: YearMonth, { userId, amount }: { userId: string; amount: number }) {
  const payout = { amount, paidAt: new Date().toISOString() };
  cache.setQueryData<StaffPayrollMonth>(
    staffPayrollKeys.overview(month),
    (board) =>
      board && {
        ...board,
        staff: board.staff.map((row) => (row.userId === userId ? { ...row, status: 'PAID', payout } : row)),
      },
  );
}

export const useReverseStaffPayout = () =>
  useWrite(
    ({ payoutId, reason }: { payoutId: string; reason: string }) => reverseStaffPayout(payoutId, reason),
    staffPayrollAndCash,
  );

export type BulkPayoutItem = { userId: string; fullName: string; amount: number };
export type BulkPayoutRun = {
  month: YearMonth;
  method: CashMethod;
  items: readonly BulkPayoutItem[];
  /** Called after each item with the number of finished ones. */
  onProgress?: (done: number) => void;
};
export type BulkPayoutResult = { paid: BulkPayoutItem[]; failed: (BulkPayoutItem & { message: string })[] };

/** Pays the salaries one by one. Failures don't stop the run; they are part of the result. */
export const useBulkStaffPayout = () =>
  useWrite(
    async ({ month, method, items, onProgress }: BulkPayoutRun) => {
      const payerId = shownUserId();
      const result: BulkPayoutResult = { paid: [], failed: [] };
      for (const item of items) {
        const { userId, amount } = item;
        const body = { month, amount, method };
        const pay = async () => {
          // After a change of user, the remaining payments would be recorded in the new user's name.
          if (shownUserId() !== payerId) throw new CanceledError();
          return sendOnce(body, () => createStaffPayout(userId, body), salaryOf(userId));
        };
        try {
          // After a lost answer, `sendOnce` looks for the payment, so a retry can't pay twice.
          await pay().catch((failure: unknown) => {
            if (!isInDoubt(failure)) throw failure;
            return pay();
          });
          result.paid.push(item);
        } catch (failure) {
          if (isCancel(failure)) throw failure;
          result.failed.push({ ...item, message: getErrorMessage(failure) });
        }
        onProgress?.(result.paid.length + result.failed.length);
      }
      return result;
    },
    {
      ...staffPayrollAndCash,
      shows: (cache, { paid }, { month }) => paid.forEach((item) => showSalaryPaid(cache, month, item)),
    },
  );
