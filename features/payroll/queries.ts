/*
 * Reads the payroll of teachers and staff through cached queries and sends the changes to it. Each
 * change gives `useWrite` a description: which queries to refresh and, where needed, how to
 * recognize the same change in the server's records (`finds`) and how to edit the cache at once
 * (`shows`). The lookups in `finds` use the same query definitions as the screens, so both work on
 * the same cache entries. Teacher payouts first check the amount against a fresh answer, and the
 * bulk run pays staff strictly one after another, because each step relies on the one before it.
 */
import { type QueryClient, useQuery } from '@tanstack/react-query';
import { isCancel } from 'axios';
import { useId } from 'react';

import { AccountChanged } from '../../core/http/client';
import { getErrorMessage, isInDoubt, NotChecked, NotSent } from '../../core/http/errors';
import { type YearMonth } from '../../core/money';
import { toHundredths } from '../../core/rounding';
import { queryClient } from '../../core/queryClient';
import { holds } from '../../core/writes/recordWrites';
import { shownUserId } from '../../core/session/store';
import { type Finding, sendOnce } from '../../core/writes/sendOnce';
import { useWrite } from '../../core/writes/useWrite';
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
  StaffPayrollFile,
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
/**
 * `cashBox` is itself a list of query keys, so it is spread and not nested.
 */
const payrollAndCash = { refreshes: [payrollKeys.all, ...cashBox] };
const staffPayroll = { refreshes: [staffPayrollKeys.all] };
const staffPayrollAndCash = { refreshes: [staffPayrollKeys.all, ...cashBox] };

export const usePayrollOverview = (month: YearMonth) =>
  useQuery({ queryKey: payrollKeys.overview(month), queryFn: () => fetchPayrollOverview(month) });

/**
 * Without an ID the query is disabled. The fallback only gives the key and the fetcher a string,
 * and no request is sent for it.
 */
export const useTeacherPayroll = (teacherId: string | undefined, month: YearMonth) =>
  useQuery({ ...teacherQuery(teacherId ?? '', month), enabled: !!teacherId });

/**
 * The month may be left out where only rates, advances or payouts matter, because the answer for
 * any month holds all of them.
 */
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

/**
 * Shared by the detail screen, the lookup of earlier payments and the prefetch in the bulk run, so
 * that one answer serves all three.
 */
const staffFileQuery = (userId: string) => ({
  queryKey: staffPayrollKeys.detail(userId),
  queryFn: () => fetchStaffPayrollDetail(userId),
});

export const useStaffPayrollDetail = (userId?: string) =>
  useQuery({ ...staffFileQuery(userId ?? ''), enabled: !!userId });

export const useSetTeacherRate = (teacherId: string, fullName?: string) =>
  useWrite((body: TeacherRateBody) => setTeacherRate(teacherId, body), {
    about: fullName,
    ...payroll,
    finds: {
      kind: () => ['new rate', teacherId],
      list: () => teacherQuery(teacherId),
      // The server keeps the note to itself.
      equal: ({ rates }, sent) => rates.filter((rate) => holds(rate, sent, ['sessionRate', 'effectiveFrom'])),
    },
  });

export const useAddExtraSessions = (teacherId: string, fullName?: string) =>
  useWrite((body: ExtraSessionsBody) => addExtraSessions(teacherId, body), {
    about: fullName,
    ...payroll,
    finds: {
      kind: () => ['extra sessions', teacherId],
      // Unlike rates and payouts, sessions come for a single month. The lookup must read the month
      // of the added date, which is its first seven characters, and not the current one.
      list: ({ date }) => teacherQuery(teacherId, date.slice(0, 7)),
      // The reason that was sent comes back as `statusReason`. A session has no `count`, so the
      // number of added sessions takes no part in the comparison.
      equal: ({ sessions }, { date, reason }) =>
        sessions.filter(
          ({ origin, ...session }) => origin === 'EXTRA' && session.date === date && session.statusReason === reason,
        ),
    },
  });

export const useDecideTeacherSession = (fullName?: string) =>
  useWrite(
    ({ sessionId, ...decision }: SessionDecision & { sessionId: string }) => decideTeacherSession(sessionId, decision),
    // Only the server knows the new amounts of the lesson and the month.
    { ...payroll, about: fullName, endsRefreshed: true },
  );

/**
 * `amount` isn't part of the body for the server. It serves to check the due before sending and to
 * recognize the payout afterwards.
 */
type Payout = TeacherPayoutBody & { teacherId: string; amount: number };
/**
 * Keeps its body nested, unlike a payout. `findsPay` tells the two apart by the presence of
 * `body`, so that property must not be added to `Payout`.
 */
type Advance = { teacherId: string; fullName?: string; body: TeacherAdvanceBody };

/** Advances and payouts share a kind: after a lost answer, neither is sent until the outcome is known. */
const findsPay = {
  kind: ({ teacherId }: Payout | Advance) => ['pay', teacherId],
  list: ({ teacherId }: Payout | Advance) => teacherQuery(teacherId),
  // Reversed entries are skipped, so an earlier payment that was undone isn't taken for this one.
  // A payout's `amount` still includes the advances it deducted, while the form showed the net
  // sum: 500 with 120 applied matches a sent amount of 380.
  equal: ({ payouts, advances }: TeacherPayrollMonth, sent: Payout | Advance) =>
    'body' in sent
      ? (advances ?? []).filter(
          (advance) => advance.status !== 'REVERSED' && holds(advance, sent.body, ['amount', 'note']),
        )
      : payouts.filter(
          ({ status, amount, advancesApplied = 0 }) =>
            status === 'PAID' && toHundredths(amount - advancesApplied) === sent.amount,
        ),
};

/** Pays everything that is due. `amount` is the sum that the form showed. */
export function useCreateTeacherPayout(teacherId: string, fullName?: string) {
  const { mutateAsync: payOut } = useWrite(
    async ({ amount, method, note }: Payout) => {
      // Asks the server and not the cache, which may be older than the latest session decision or
      // advance.
      const { due } = await fetchTeacherPayroll(teacherId, currentMonth());
      // If the form showed 1200 and the due is now 1250, `NotSent` is thrown before the payout
      // request, so nothing has been paid. The user has to confirm the new sum.
      if (netOf(due) !== amount) {
        throw new NotSent('تغيّر المستحقّ منذ فتحت هذه النافذة — راجع المبلغ الجديد ثم أكّد.');
      }
      // The sum isn't sent along; the server determines what it pays.
      return createTeacherPayout(teacherId, { method, note });
    },
    {
      ...payrollAndCash,
      about: fullName,
      finds: findsPay,
      shows: (cache) => showPaid(cache, teacherId),
    },
  );
  // Callers pass only what the form knows. The teacher is added here because `findsPay` reads it
  // from the variables.
  return { mutateAsync: (payout: Omit<Payout, 'teacherId'>) => payOut({ ...payout, teacherId }) };
}

export const useCreateTeacherAdvance = () =>
  useWrite(({ teacherId, body }: Advance) => createTeacherAdvance(teacherId, body), {
    ...payrollAndCash,
    finds: findsPay,
    // An advance is only a part of the due, so its amount is passed. A payout passes none, which
    // settles everything.
    shows: (cache, _, { teacherId, body }) => showPaid(cache, teacherId, body.amount),
  });

/** What a teacher is still owed, by the server's latest answer. */
export function owedTo(teacherId: string, month: YearMonth) {
  // Reads the cache once without subscribing, so it doesn't cause a new render when the data
  // changes. The result is also 0 if that month isn't cached, which doesn't mean that nothing is
  // owed.
  const read = queryClient.getQueryData<TeacherPayrollMonth>(payrollKeys.teacher(teacherId, month));
  return read ? netOf(read.due) : 0;
}

/** Edits the teachers' pay in all cached months. */
const showInMonths = (cache: QueryClient, change: (month: TeacherPayrollMonth) => TeacherPayrollMonth) =>
  void cache.setQueriesData<TeacherPayrollMonth>({ queryKey: payrollKeys.teachers }, (month) => month && change(month));

/** Deducts a payment from the amount due. Otherwise it would look unpaid until the refetch, and could be paid twice. */
const showPaid = (cache: QueryClient, teacherId: string, part?: number) =>
  showInMonths(cache, (month) => {
    const { teacher, due } = month;
    // The edit runs over the cached months of all teachers, so other teachers' entries are
    // returned as they are. This teacher's due covers all months and is therefore changed in each
    // cached one.
    if (teacher.id !== teacherId) return month;
    // An advance moves money without settling sessions, so `amount` and `sessions` stay. With 500
    // due, 100 outstanding and a net of 400, an advance of 150 leaves a net of 250 and 250
    // outstanding. A full payout sets all four figures to 0.
    const paid =
      part === undefined
        ? { amount: 0, netAmount: 0, advanceOutstanding: 0, sessions: 0 }
        : {
            netAmount: toHundredths(netOf(due) - part),
            advanceOutstanding: toHundredths((due.advanceOutstanding ?? 0) + part),
          };
    return { ...month, due: { ...due, ...paid } };
  });

export const useReverseTeacherAdvance = (fullName: string) =>
  useWrite(({ advanceId, reason }: { advanceId: string; reason: string }) => reverseTeacherAdvance(advanceId, reason), {
    ...payrollAndCash,
    about: fullName,
    endsRefreshed: true,
  });

export const useReverseTeacherPayout = (fullName: string) =>
  useWrite(({ payoutId, reason }: { payoutId: string; reason: string }) => reverseTeacherPayout(payoutId, reason), {
    ...payrollAndCash,
    about: fullName,
    endsRefreshed: true,
  });

export const useSetStaffSalary = (userId: string, fullName?: string) =>
  useWrite((body: StaffSalaryBody) => setStaffSalary(userId, body), {
    ...staffPayroll,
    about: fullName,
    finds: {
      kind: () => ['new salary', userId],
      list: () => staffFileQuery(userId),
      // No field list is given, since a stored salary has each field of the body, including the
      // note that a teacher's rate lacks.
      equal: ({ salaries }, sent) => salaries.filter((salary) => holds(salary, sent)),
    },
  });

/** The earlier payments are prefetched: sending needs them. */
export function useCreateStaffPayout(userId: string, fullName?: string) {
  useStaffPayrollDetail(userId);
  return useWrite((body: StaffPayoutBody) => createStaffPayout(userId, body), {
    ...staffPayrollAndCash,
    about: fullName,
    finds: salaryOf(userId),
    shows: (cache, _, { month, amount }) => showSalaryPaid(cache, month, { userId, amount }),
  });
}

/**
 * A colleague may have paid the same salary: only what holds all that was sent, and names nobody else, is this one.
 * Servers may leave out the method.
 */
const salaryOf = (userId: string): Finding<StaffPayoutBody, unknown, StaffPayrollFile> => ({
  // The month belongs to the kind, so payments of one person's salary for different months are
  // kept apart.
  kind: ({ month }) => ['salary', userId, month],
  list: () => staffFileQuery(userId),
  equal: ({ payouts }, sent) =>
    payouts.filter((payout) => payout.status === 'PAID' && holds(payout, sent, ['month', 'amount', 'note'])),
});

function showSalaryPaid(cache: QueryClient, month: YearMonth, { userId, amount }: { userId: string; amount: number }) {
  // The device's time stands in until the refetch brings the time that the server recorded.
  const payout = { amount, paidAt: new Date().toISOString() };
  // If the month's board isn't cached, the updater returns undefined and the cache stays as it
  // was.
  cache.setQueryData<StaffPayrollMonth>(
    staffPayrollKeys.overview(month),
    (board) =>
      board && {
        ...board,
        staff: board.staff.map((row) => (row.userId === userId ? { ...row, status: 'PAID', payout } : row)),
      },
  );
}

export const useReverseStaffPayout = (fullName: string) =>
  useWrite(({ payoutId, reason }: { payoutId: string; reason: string }) => reverseStaffPayout(payoutId, reason), {
    ...staffPayrollAndCash,
    about: fullName,
    endsRefreshed: true,
  });

export type BulkPayoutItem = { userId: string; fullName: string; amount: number };
export type BulkPayoutRun = {
  month: YearMonth;
  method: CashMethod;
  items: readonly BulkPayoutItem[];
  /** Called after each item with the number of finished ones. */
  onProgress?: (done: number) => void;
};
/**
 * `mayBePaid` is true if the answer was lost, so the payment may exist. `notPaid` then says that
 * it is unconfirmed, not that it failed.
 */
type FailedPayout = BulkPayoutItem & { message: string; mayBePaid: boolean };
export type BulkPayoutResult = { paid: BulkPayoutItem[]; failed: FailedPayout[] };

/** Pays the salaries one by one. Failures don't stop the run; they are part of the result. */
export function useBulkStaffPayout() {
  // Stays the same for as long as the form is mounted, so a repeated sending carries the same ID
  // as the first.
  const formId = useId();
  return useWrite(
    async ({ month, method, items, onProgress }: BulkPayoutRun) => {
      // Remembered once, at the beginning of the run, and compared before each sending.
      const payerId = shownUserId();
      const result: BulkPayoutResult = { paid: [], failed: [] };
      for (const [index, item] of items.entries()) {
        // Undefined for the last item. `prefetchQuery` doesn't reject, so it needs no handler and
        // can't stop the run.
        const next = items[index + 1];
        // Paying somebody needs their earlier payments, which are read while the one before them is paid.
        if (next) void queryClient.prefetchQuery(staffFileQuery(next.userId));
        const { userId, amount } = item;
        const body = { month, amount, method };
        // A function, so that the second attempt repeats the user check too and doesn't only
        // resend.
        const pay = async () => {
          // After a change of user, the remaining payments would be recorded in the new user's name.
          if (shownUserId() !== payerId) throw new AccountChanged();
          return sendOnce(body, () => createStaffPayout(userId, body), salaryOf(userId), formId);
        };
        try {
          // After a lost answer, `sendOnce` looks for the payment, so a retry can't pay twice.
          await pay().catch((failure: unknown) => {
            // Only an unknown outcome, or a check that couldn't be made, is tried again, and only
            // once. A definite refusal goes straight to the failures.
            if (!isInDoubt(failure) && !(failure instanceof NotChecked)) throw failure;
            return pay();
          });
          result.paid.push(item);
        } catch (failure) {
          // A cancelled request ends the whole run with an error and isn't listed as one person's
          // failure.
          if (isCancel(failure)) throw failure;
          result.failed.push({ ...item, message: getErrorMessage(failure), mayBePaid: isInDoubt(failure) });
        }
        // Counts failures too: after 3 payments and 1 failure it reports 4, so the progress
        // reaches the number of items.
        onProgress?.(result.paid.length + result.failed.length);
      }
      return result;
    },
    {
      ...staffPayrollAndCash,
      // Only confirmed payments are marked as paid. Unconfirmed ones keep their old status until
      // the refetch shows what happened.
      shows: (cache, { paid }, { month }) => paid.forEach((item) => showSalaryPaid(cache, month, item)),
      // The run succeeds even if some or all payments fail, so failures must be reported here:
      // first the number paid, then one line for each failure. The text is empty if there are
      // none.
      reportOf: ({ paid, failed }) =>
        failed.length > 0 ? [`صُرف ${paid.length} من الرواتب.`, ...failed.map(notPaid)].join('\n') : '',
    },
  );
}

/** Why somebody's salary wasn't paid, or isn't known to be. */
export const notPaid = ({ fullName, message, mayBePaid }: FailedPayout) =>
  `${mayBePaid ? 'لم يتأكّد الصرف' : 'لم يُصرف'} لـ${fullName}: ${message}`;
