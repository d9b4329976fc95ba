import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Keyboard } from 'react-native';

import { showAppAlert } from '../core/alert';
import { todayYMD } from '../core/dates';
import { apiClient } from '../core/http/client';
import { queryClient } from '../core/queryClient';
import { login } from '../core/session/authCalls';
import { signInAs, startWithNewPhone } from '../core/session/testing';
import { renderInApp } from '../core/testing';
import { fetchDailyAttendanceRoster } from '../features/attendance/api';
import { fetchCashEntries } from '../features/cashBox/api';
import { fetchPayments } from '../features/fees/api';
import { fetchStaffPayrollDetail } from '../features/payroll/api';
import { currentMonth } from '../features/payroll/months';
import { AccountantTabs } from '../homes/accountant/AccountantTabs';
import { AdminTabs } from '../homes/admin/AdminTabs';
import { TeacherNavigator } from '../homes/teacher/TeacherNavigator';
import { serveInstitutes } from '../server/testing/institute';
import { AppAlertHost } from '../ui';

const institutes = serveInstitutes();
startWithNewPhone();

const press = async (testID: string) => void fireEvent.press((await screen.findAllByTestId(testID)).at(-1)!);
const type = async (testID: string, text: string) => fireEvent.changeText(await screen.findByTestId(testID), text);
const openTab = (name: string) => fireEvent.press(screen.getByRole('tab', { name }));
const goBack = () => press('header-back-button');
const alerts = () => screen.queryAllByText(/ما أرسلته سابقاً$/);

interface Kind {
  by: string;
  Home: ComponentType;
  tab: string;
  /** Goes from the tab's first screen to the filled-in form. */
  fillIn: () => Promise<void>;
  submit: string;
  path: string;
  leave: () => unknown;
  /** How many of these there are. */
  count: () => Promise<number>;
}

const FINANCE = { by: 'accountant@alnoor.test', Home: AccountantTabs };
const SECRETARY = 'alnoor-secretary';

const payment: Kind = {
  ...FINANCE,
  tab: 'المالية',
  fillIn: async () => {
    await press('home-collect');
    await press('fees-collect-student-3');
    await waitFor(() => expect(screen.getByTestId('payment-amount')).toHaveProp('value', '300000'));
  },
  submit: 'payment-submit',
  path: '/finance/installments/plan-of-student-3-1/payments',
  leave: goBack,
  count: async () => (await fetchPayments({ studentId: 'student-3' })).total,
};
const cashEntry: Kind = {
  ...FINANCE,
  tab: 'الصندوق',
  fillIn: async () => {
    await press('journal-new-IN');
    await type('entry-amount', '7,000');
    await press('entry-category-DONATION');
    await type('entry-description', 'تبرّع للملعب');
  },
  submit: 'entry-submit',
  path: '/finance/cash-entries',
  leave: goBack,
  count: async () => (await fetchCashEntries({ from: todayYMD() })).total,
};
const salary: Kind = {
  ...FINANCE,
  tab: 'المالية',
  fillIn: async () => {
    await press('finance-staff-payroll');
    await press(`staff-pay-${SECRETARY}`);
    await screen.findByTestId('staff-pay-confirm');
  },
  submit: 'staff-pay-confirm',
  path: `/finance/staff-payroll/users/${SECRETARY}/payouts`,
  leave: () => fireEvent.press(screen.getAllByLabelText('إغلاق')[0]!),
  count: async () =>
    (await fetchStaffPayrollDetail(SECRETARY)).payouts.filter(({ month }) => month === currentMonth()).length,
};
/** The same salary, paid on another device by the administrator. */
async function payAsColleague() {
  const device = { deviceId: 'another phone', deviceInfo: '' };
  const admin = { tenantCode: 'alnoor', email: 'admin@alnoor.test', password: 'sample-pass' };
  const { accessToken } = await login({ ...admin, ...device });
  const headers = { Authorization: `Bearer ${accessToken}` };
  await apiClient.post(salary.path, { month: currentMonth(), amount: 600_000, method: 'CASH' }, { headers });
}

const attendance: Kind = {
  by: 'admin@alnoor.test',
  Home: AdminTabs,
  tab: 'الدراسة',
  fillIn: async () => {
    fireEvent.press(await screen.findByText('الدوام اليومي'));
    await press('attendance-DailyAttendanceOversight');
    await press('grade-grade-ninth');
    await press('section-ninth-a');
    await press('open-section-roster');
    await press('status-student-3-LATE');
  },
  submit: 'save-day',
  path: '/daily-attendance/confirm',
  leave: goBack,
  count: async () =>
    (await fetchDailyAttendanceRoster({ sectionId: 'ninth-a', date: todayYMD() })).filter(
      ({ studentId, finalStatus }) => studentId === 'student-3' && finalStatus === 'LATE',
    ).length,
};
const kinds = { 'a payment': payment, 'a cash entry': cashEntry, 'a salary': salary, "a day's attendance": attendance };

async function openForm({ by, Home, tab, fillIn }: Kind) {
  await act(() => signInAs(by));
  renderInApp(
    <>
      <Home />
      <AppAlertHost />
    </>,
  );
  await screen.findByRole('tab', { name: tab });
  openTab(tab);
  await fillIn();
}

test.each(Object.entries(kinds))('whoever has left is told once that %s has failed', async (_name, kind) => {
  await openForm(kind);
  const before = await kind.count();
  const release = await institutes.hold({ method: 'POST', path: kind.path, status: 500, message: 'تعطّل الخادم' });
  await press(kind.submit);
  await waitFor(async () => expect((await institutes.requests()).some(({ path }) => path === kind.path)).toBe(true));
  await act(async () => void (await kind.leave()));
  expect(alerts()).toHaveLength(0);
  await release();
  await screen.findByText(/تعطّل الخادم$/);
  expect(alerts()).toHaveLength(1);
  expect(await kind.count()).toBe(before);
});

test('marks that fail after another tab was opened are reported there, by the title of their own', async () => {
  await act(() => signInAs('teacher@alnoor.test'));
  renderInApp(
    <>
      <TeacherNavigator />
      <AppAlertHost />
    </>,
  );
  fireEvent.press(await screen.findByRole('tab', { name: 'الدفتر' }));
  await press('assessment-assessment-9');
  await type('mark-student-2', '15');
  // The sheet is read before the marks are sent, which leaves time to go elsewhere.
  const release = await institutes.hold({ method: 'GET', path: '/assessments/assessment-9/grades' });
  await institutes.fault({
    method: 'POST',
    path: '/assessments/assessment-9/grades/bulk',
    status: 409,
    message: 'أُقفل',
  });
  await press('roster-save');
  await waitFor(async () => expect((await institutes.requests()).at(-1)).toMatchObject({ status: null }));
  openTab('أنا');
  await release();
  await screen.findByText(/^الدفتر — \S.* · \S.* أُقفل$/);
  expect(alerts()).toHaveLength(1);
});

test("a form's second request that fails after another tab was opened is reported there, though not as its own", async () => {
  await act(() => signInAs('admin@alnoor.test'));
  renderInApp(
    <>
      <AdminTabs />
      <AppAlertHost />
    </>,
  );
  fireEvent.press(await screen.findByRole('tab', { name: 'المستخدمون' }));
  await press('student-student-3');
  await press('student-edit');
  await type('student-fatherName', 'نصر');
  await type('student-email', 'admin@alnoor.test');
  const path = '/students/student-3';
  const release = await institutes.hold({ method: 'PATCH', path });
  await press('student-save');
  await waitFor(async () => expect((await institutes.requests()).at(-1)).toMatchObject({ path, status: null }));
  openTab('المكتب');
  await release();
  await screen.findByText(/^آدم [^—]+ البريد الإلكتروني مستخدم في حساب آخر$/);
  expect(alerts()).toHaveLength(1);
});

test('an entry that is saved but missing on the list, which could not be read again, is not entered twice', async () => {
  await openForm(cashEntry);
  const before = await cashEntry.count();
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  await institutes.fault({ method: 'GET', path: '/finance/cash-entries', drop: true, times: 9 });
  await press('entry-submit');
  await screen.findByText(/لا تُدخله مرّة أخرى/);
  expect(alerts()).toHaveLength(1);
  expect(screen.queryByTestId('entry-submit')).toBeNull();
  await institutes.fault({ method: 'GET', path: '/finance/cash-entries' });
  await waitFor(async () => expect(await cashEntry.count()).toBe(before + 1));
});

test('a save that ends behind another tab is told once, closes its form there, and no tab changes', async () => {
  await openForm(cashEntry);
  const before = await cashEntry.count();
  const release = await institutes.hold({ method: 'POST', path: cashEntry.path });
  await press('entry-submit');
  await screen.findByRole('tab', { name: 'المالية' });
  openTab('المالية');
  await release();
  await waitFor(() => expect(screen.queryByTestId('entry-submit', { includeHiddenElements: true })).toBeNull());
  expect(screen.getByRole('tab', { name: 'المالية' })).toBeSelected();
  openTab('الصندوق');
  await screen.findByTestId('journal-new-IN');
  expect(alerts()).toEqual([screen.getByText(/^حُفظ/)]);
  expect(await cashEntry.count()).toBe(before + 1);
});

const paymentsOf = (student: string) => `/finance/installments/plan-of-${student}-1/payments`;

/** Sends a payment and goes back before it is answered. Returns what lets the answer through. */
async function payAndLeave(student: string, fault = {}) {
  await press(`fees-collect-${student}`);
  await waitFor(() => expect(screen.getByTestId('payment-submit')).toBeEnabled());
  const path = paymentsOf(student);
  const release = await institutes.hold({ method: 'POST', path, ...fault });
  await press('payment-submit');
  await waitFor(async () => expect((await institutes.requests()).some((sent) => sent.path === path)).toBe(true));
  await goBack();
  return release;
}

const keyboard = jest.spyOn(Keyboard, 'isVisible').mockReturnValue(false);
const aWhile = () => act(() => new Promise((resolve) => setTimeout(resolve, 1000)));

test.each([
  ['types', () => keyboard.mockReturnValue(true), () => keyboard.mockReturnValue(false)],
  ['answers a question', () => showAppAlert('حذف الحدث؟'), () => fireEvent.press(screen.getByText('حسناً'))],
])('whoever %s meanwhile is told how a payment has ended once they are done', async (_, begin, end) => {
  await openForm({ ...payment, fillIn: () => press('home-collect') });
  const release = await payAndLeave('student-3');
  act(() => void begin());
  await release();
  await aWhile();
  expect(alerts()).toHaveLength(0);
  act(() => void end());
  await screen.findByText(/^حُفظ ما أرسلته/);
  screen.getByText(/^تسجيل دفعة — \S+/);
});

test('of two payments that end together, each is told by itself and by the name of its student', async () => {
  await openForm({ ...payment, fillIn: () => press('home-collect') });
  const releases = [await payAndLeave('student-3'), await payAndLeave('student-1')];
  await Promise.all(releases.map((release) => release()));
  const told = [];
  while (told.length < 2) {
    await screen.findByText(/^حُفظ ما أرسلته/);
    told.push(screen.getByText(/^تسجيل دفعة — /).props.children);
    fireEvent.press(screen.getByText('حسناً'));
  }
  await aWhile();
  expect(alerts()).toHaveLength(0);
  expect(new Set(told).size).toBe(2);
});

test.each([
  ['never arrived, and is sent again', { drop: true }, 'تم تسجيل الدفعة'],
  ['was answered in vain', { loseAnswer: true }, /ما أرسلته قبله مسجَّل/],
])('a payment that %s is not told as unconfirmed once the next press has found out', async (_, fault, outcome) => {
  await openForm({ ...payment, fillIn: () => press('home-collect') });
  const before = await payment.count();
  const release = await payAndLeave('student-3', fault);
  await press('fees-collect-student-3');
  await waitFor(() => expect(screen.getByTestId('payment-submit')).toBeEnabled());
  await press('payment-submit');
  await release();
  await screen.findByText(outcome);
  await aWhile();
  expect(alerts()).toHaveLength(0);
  expect(await payment.count()).toBe(before + 1);
});

test("a salary that a colleague has just paid isn't reported as paid by this person", async () => {
  await openForm(salary);
  await payAsColleague();
  await press('staff-pay-confirm');
  await screen.findByText(/^صُرف راتب .* مسبقاً$/);
  expect(screen.queryByText('تم الصرف')).toBeNull();
  expect(await salary.count()).toBe(1);
});

test('paying all salaries leaves out the one that a colleague has paid meanwhile', async () => {
  await openForm(salary);
  await salary.leave();
  await press('staff-pay-all');
  await payAsColleague();
  await press('bulk-confirm');
  await screen.findByText(/^لم يُصرف ل.*مسبقاً$/);
  expect(await salary.count()).toBe(1);
});
