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

/** What refreshes with a teacher's pay; the cash box only where money has moved. */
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
    // What the lesson and the month come to then, the server alone knows.
    { ...payroll, endsRefreshed: true },
  );

/** Advances and payouts alike: after a lost one, neither goes out before it is known what became of it. */
const payOf = (teacherId: string) => ['pay', teacherId];

/** Pays all that is due; `amount` is how much that was when the person saw it. */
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

/** Changes teachers' pay in every month that is cached. */
const showInMonths = (cache: QueryClient, change: (month: TeacherPayrollMonth) => TeacherPayrollMonth) =>
  void cache.setQueriesData<TeacherPayrollMonth>({ queryKey: payrollKeys.teachers }, (month) => month && change(month));

/** Takes what a teacher got off what is due, or all of it: still on show as due, it would be paid again. */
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

/** How a month's salary is found that has gone out to this person. */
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
  /** Is told after each item how many are done. */
  onProgress?: (done: number) => void;
};
export type BulkPayoutResult = { paid: BulkPayoutItem[]; failed: (BulkPayoutItem & { message: string })[] };

/** Pays one after the other, and goes on after a failure: it is in the result. */
export const useBulkStaffPayout = () =>
  useWrite(
    async ({ month, method, items, onProgress }: BulkPayoutRun) => {
      const payerId = shownUserId();
      const result: BulkPayoutResult = { paid: [], failed: [] };
      for (const item of items) {
        const { userId, amount } = item;
        const body = { month, amount, method };
        const pay = async () => {
          // Another person has taken over the phone: the rest would go out in their name.
          if (shownUserId() !== payerId) throw new CanceledError();
          return sendOnce(body, () => createStaffPayout(userId, body), salaryOf(userId));
        };
        try {
          // A lost answer is asked for at once: nobody presses again for one of many.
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
