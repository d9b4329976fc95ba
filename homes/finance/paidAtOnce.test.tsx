/*
 * Checks that the amount still owed is right straight after a payment, although the read that
 * should confirm it gets no answer. Each case supplies a hook that returns the amount owed and a
 * function that pays, so a single test body serves instalments, teachers' pay and salaries. The
 * body loads the debt, waits until nothing is being fetched, arms the fault, pays, and compares
 * the result before and after a full refetch.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';

import { money, remainingOf } from '../../core/money';
import { queryClient } from '../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { inApp } from '../../core/testing';
import { useStudentInstallments } from '../../features/fees/queries';
import { useRecordPayment } from '../../features/fees/useRecordPayment';
import { currentMonth } from '../../features/payroll/months';
import {
  useCreateStaffPayout,
  useCreateTeacherAdvance,
  useStaffPayroll,
  useTeacherPayroll,
} from '../../features/payroll/queries';
import { netOf } from '../../features/payroll/sessions';
import { serveInstitutes } from '../../server/testing/institute';

const institutes = serveInstitutes();
startWithNewPhone();

const month = currentMonth();

/**
 * `useDebt` runs on every render and gives an undefined `owed` until its data has loaded. `path`
 * must be the GET request behind `owed`, and `amount` must equal what `pay` sends, because the
 * test subtracts it.
 */
type Case = [name: string, amount: number, path: string, useDebt: () => { owed?: number; pay: () => unknown }];

const cases: Case[] = [
  [
    'an instalment',
    1000,
    '/finance/students/student-3/installments',
    () => {
      const installment = useStudentInstallments('student-3').data?.find(({ id }) => id === 'plan-of-student-3-1');
      const { mutateAsync } = useRecordPayment('student-3');
      return {
        owed: installment && remainingOf(installment.amount, installment.paidAmount),
        // The `!` holds because the test pays only after `owed` is above zero, which needs the
        // instalment to be loaded.
        pay: () => mutateAsync({ installment: installment!, amount: 1000, method: 'CASH' }),
      };
    },
  ],
  [
    "a part of a teacher's pay",
    1000,
    '/finance/teacher-payroll/teachers/alnoor-teacher',
    () => {
      const { data } = useTeacherPayroll('alnoor-teacher', month);
      const { mutateAsync } = useCreateTeacherAdvance();
      return {
        owed: data && netOf(data.due),
        pay: () => mutateAsync({ teacherId: 'alnoor-teacher', body: { amount: 1000, method: 'CASH' } }),
      };
    },
  ],
  [
    'a salary',
    600_000,
    '/finance/staff-payroll',
    () => {
      const row = useStaffPayroll(month).data?.staff.find(({ userId }) => userId === 'alnoor-secretary');
      const { mutateAsync } = useCreateStaffPayout('alnoor-secretary');
      // A salary is paid whole: while it is due all of it is owed, afterwards nothing. Paying
      // 600,000 of 600,000 should therefore leave 0.
      return {
        owed: row && (row.status === 'DUE' ? money(row.salary) : 0),
        pay: () => mutateAsync({ month, amount: 600_000, method: 'CASH' }),
      };
    },
  ],
];

test.each(cases)('after paying %s the remaining amount is right, even if the refetch fails', async (...args) => {
  const [, amount, path, useDebt] = args;
  await signInAs('accountant@alnoor.test');
  const { result } = renderHook(useDebt, inApp);
  await waitFor(() => expect(result.current.owed).toBeGreaterThan(0));
  const left = result.current.owed! - amount;
  const settled = () => waitFor(() => expect(queryClient.isFetching()).toBe(0));
  // Without this wait, a first read still under way could be counted by the fault in place of the
  // read after the payment.
  await settled();

  // Recording a payment first refetches the instalments, so the request after the payment is the second one.
  await institutes.fault({ method: 'GET', path, nth: path.endsWith('installments') ? 2 : 1, drop: true });
  await act(async () => void (await result.current.pay()));
  await settled();
  expect(result.current.owed).toBe(left);
  // Now the reads are answered again. An amount that was worked out in the app but differs from
  // the server's would pass the check above and fail the one below.
  await act(() => queryClient.refetchQueries());
  expect(result.current.owed).toBe(left);
});
