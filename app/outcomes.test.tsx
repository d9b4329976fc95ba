/*
 * Checks what a person is told about a write that ends after they have left its form. A typical
 * test renders a home together with the alert and news hosts, fills in a form by its test ids,
 * holds the request at the test institute, goes elsewhere and then lets the answer through. The
 * order matters: a hold or fault is set before the button is pressed, and the request has to
 * arrive before the form is left. Afterwards the news on screen is compared with what the server
 * has stored or received.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType, ReactElement } from 'react';
import { Keyboard } from 'react-native';

import { showAppAlert } from '../core/alert';
import { todayYMD } from '../core/dates';
import { apiClient } from '../core/http/client';
import { queryClient } from '../core/queryClient';
import { login } from '../core/session/authCalls';
import { signInAs, startWithNewPhone } from '../core/session/testing';
import { renderInApp } from '../core/testing';
import { READING_MS, SHORT_MS, useNewsStore } from '../core/writes/news';
import { fetchDailyAttendanceRoster } from '../features/attendance/api';
import { fetchCashEntries } from '../features/cashBox/api';
import { fetchPayments } from '../features/fees/api';
import { fetchStaffPayrollDetail, fetchTeacherPayroll } from '../features/payroll/api';
import { currentMonth } from '../features/payroll/months';
import { AccountantTabs } from '../homes/accountant/AccountantTabs';
import { AdminTabs } from '../homes/admin/AdminTabs';
import { TeacherNavigator } from '../homes/teacher/TeacherNavigator';
import { serveInstitutes } from '../server/testing/institute';
import { AppAlertHost, NewsHost } from '../ui/overlays';

const institutes = serveInstitutes();
startWithNewPhone();

/**
 * Takes the last match, because screens further down the stack stay mounted and may carry the same
 * id, such as the back button.
 */
const press = async (testID: string) => void fireEvent.press((await screen.findAllByTestId(testID)).at(-1)!);
const type = async (testID: string, text: string) => fireEvent.changeText(await screen.findByTestId(testID), text);
const openTab = (name: string) => fireEvent.press(screen.getByRole('tab', { name }));
const goBack = () => press('header-back-button');
const news = () => screen.queryAllByTestId('news');
/**
 * getByTestId fails on two matches, so this also demands that a single piece of news is on screen.
 */
const isNews = (text: RegExp) => waitFor(() => expect(screen.getByTestId('news')).toHaveTextContent(text));
/**
 * Waits in real time, inside `act` so that state changes made by timers meanwhile are applied.
 */
const aWhile = (milliseconds: number) => act(() => new Promise((resolve) => setTimeout(resolve, milliseconds)));
// Whether the person has stayed with a failure is looked at a second later, which would be in the next test.
afterEach(() => aWhile(1050));
/** What is pressed sooner is meant for the header beneath. */
const closeNews = async () => {
  await aWhile(550);
  fireEvent.press(screen.getByLabelText(/^إغلاق الخبر/));
};

/**
 * Taken before any test replaces the global, so it is what other delays are passed on to and what
 * is restored after a test.
 */
const { setTimeout: setTimer } = globalThis;
/** Returns what lets the time pass that a text needs to be read: a busy machine may take longer between two presses. */
function holdReadingTime() {
  const held: { run: () => void; ms?: number }[] = [];
  // Picks timers by their exact delay: those of READING_MS and SHORT_MS are kept back, the rest
  // run normally.
  const hold = (run: () => void, ms?: number) =>
    ms === READING_MS || ms === SHORT_MS ? held.push({ run, ms }) : setTimer(run, ms);
  globalThis.setTimeout = hold as unknown as typeof setTimeout;
  // Empties the list as it goes, so a kept timer runs at most once. Those of SHORT_MS are dropped
  // without running.
  return () => act(async () => held.splice(0).forEach(({ run, ms }) => ms === READING_MS && run()));
}
afterEach(() => void (globalThis.setTimeout = setTimer));

interface Kind {
  by: string;
  Home: ComponentType;
  tab: string;
  /** Goes from the tab's first screen to the filled-in form. */
  fillIn: () => Promise<void>;
  submit: string;
  path: string;
  /**
   * May return a promise or not, as going back waits for its button and closing a sheet doesn't.
   */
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
    // The form fills in the amount by itself, so this waits for it; later tests look for these
    // 300,000 in the news.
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
  // A sheet, closed by its label; the first match is taken since several elements may bear it. The
  // advance test borrows this.
  leave: () => fireEvent.press(screen.getAllByLabelText('إغلاق')[0]!),
  // Payouts of other months don't count, so this is 1 once the salary is paid, whoever paid it.
  count: async () =>
    (await fetchStaffPayrollDetail(SECRETARY)).payouts.filter(({ month }) => month === currentMonth()).length,
};
const TEACHERS_MONTH = '/finance/teacher-payroll/teachers/alnoor-teacher';
/**
 * Kept apart from the way to the teacher's page, because a later test fills in the form a second
 * time from there.
 */
async function fillInLessons() {
  await press('payroll-add-extra');
  await type('extra-reason', 'تعويض');
}
const extraLessons: Kind = {
  ...FINANCE,
  tab: 'المالية',
  fillIn: async () => {
    await press('finance-teacher-payroll');
    await type('payroll-teacher-search', 'خالد الدمشقي');
    await press('payroll-teacher-alnoor-teacher');
    await fillInLessons();
  },
  submit: 'extra-submit',
  path: `${TEACHERS_MONTH}/extra-sessions`,
  leave: goBack,
  count: async () =>
    (await fetchTeacherPayroll('alnoor-teacher', currentMonth())).sessions.filter(({ origin }) => origin === 'EXTRA')
      .length,
};
/** The same salary, paid on another device by the administrator. */
async function payAsColleague() {
  const device = { deviceId: 'another phone', deviceInfo: '' };
  const admin = { tenantCode: 'alnoor', email: 'admin@alnoor.test', password: 'sample-pass' };
  // The colleague's token goes into the headers of one request and signInAs isn't used, so the app
  // on screen stays signed in as the accountant.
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

/**
 * The hosts stand beside the home and not inside a screen, so alerts and news outlast the form
 * that caused them.
 */
const showApp = (home: ReactElement) =>
  renderInApp(
    <>
      {home}
      <AppAlertHost />
      <NewsHost />
    </>,
  );

async function openForm({ by, Home, tab, fillIn }: Kind) {
  await act(() => signInAs(by));
  showApp(<Home />);
  await screen.findByRole('tab', { name: tab });
  openTab(tab);
  await fillIn();
}

test.each(Object.entries(kinds))('whoever has left is told once that %s has failed', async (_name, kind) => {
  await openForm(kind);
  const before = await kind.count();
  // The hold keeps the answer back until `release`, so leaving surely comes before the failure.
  const release = await institutes.hold({ method: 'POST', path: kind.path, status: 500, message: 'تعطّل الخادم' });
  await press(kind.submit);
  // Leaving before the request has arrived would test a form that was left without sending.
  await waitFor(async () => expect((await institutes.requests()).some(({ path }) => path === kind.path)).toBe(true));
  await act(async () => void (await kind.leave()));
  expect(news()).toHaveLength(0);
  await release();
  await isNews(/تعطّل الخادم$/);
  await closeNews();
  expect(news()).toHaveLength(0);
  expect(await kind.count()).toBe(before);
});

test('marks that fail after another tab was opened are reported there, by the title of their own', async () => {
  await act(() => signInAs('teacher@alnoor.test'));
  showApp(<TeacherNavigator />);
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
  // A null status marks a request that has arrived and isn't answered yet: here the read of the
  // sheet, so the marks themselves haven't been sent.
  await waitFor(async () => expect((await institutes.requests()).at(-1)).toMatchObject({ status: null }));
  openTab('أنا');
  await release();
  await isNews(/الدفتر — [^—]+ · [^—]+أُقفل$/);
  openTab('الدفتر');
  // The fault was used up by the first try, so this one succeeds and is confirmed on the sheet
  // without any news.
  await press('roster-save');
  await screen.findByText('حُفظت الدرجات.');
  expect(news()).toHaveLength(0);
});

/** Opens a student's form and changes a name. */
async function renameFather() {
  await act(() => signInAs('admin@alnoor.test'));
  showApp(<AdminTabs />);
  fireEvent.press(await screen.findByRole('tab', { name: 'المستخدمون' }));
  await press('student-student-3');
  await press('student-edit');
  await type('student-fatherName', 'نصر');
}

test("a form's second request that fails after another tab was opened is reported there, though not as its own", async () => {
  await renameFather();
  // The administrator already uses this address, so the server itself refuses the second request
  // and no fault is needed.
  await type('student-email', 'admin@alnoor.test');
  const path = '/students/student-3';
  const release = await institutes.hold({ method: 'PATCH', path });
  await press('student-save');
  // The second request goes out after the release, when the form is already out of sight.
  await waitFor(async () => expect((await institutes.requests()).at(-1)).toMatchObject({ path, status: null }));
  openTab('المكتب');
  await release();
  await isNews(/آدم [^—]+البريد الإلكتروني مستخدم في حساب آخر$/);
});

test.each([
  ['an entry that', cashEntry, cashEntry.path, cashEntry.fillIn, /تبرّع للملعب — 7,000/],
  ['an extra lesson that', extraLessons, TEACHERS_MONTH, fillInLessons, /جلسة إضافية — خالد/],
])('%s no page shows is told as saved, and an equal one is held back once', async (_, kind, page, fillIn, subject) => {
  await openForm(kind);
  // Pending reads end first, so the dropped reads below are those that come later.
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  // Dropping the page's reads keeps the new record off the list, so the news has to tell of it.
  // The number is just high enough to last.
  await institutes.fault({ method: 'GET', path: page, drop: true, times: 99 });
  await press(kind.submit);
  await isNews(/^حُفظ ما أرسلته سابقاً/);
  await isNews(subject);
  expect(screen.queryByTestId(kind.submit)).toBeNull();
  await fillIn();
  await press(kind.submit);
  await screen.findByText(/ما أرسلته قبله مسجَّل/);
  expect(news()).toHaveLength(0);
  const sent = (await institutes.requests()).filter(({ method, path }) => method === 'POST' && path === kind.path);
  // One POST in the list proves that the second press was stopped on the phone and not by the
  // server.
  expect(sent).toHaveLength(1);
});

test('a list that could not be read says nothing of what was saved about somebody else', async () => {
  await openForm({ ...payment, fillIn: () => press('home-collect') });
  // Opens the other student first, so that their page has been read once before the later read of
  // it fails.
  await press('fees-row-student-1');
  await screen.findByTestId('installment-plan-of-student-1-1');
  await goBack();
  await press('fees-collect-student-3');
  await waitFor(() => expect(screen.getByTestId('payment-submit')).toBeEnabled());
  await press('payment-submit');
  await press('payment-done-close');
  await institutes.fault({ method: 'GET', path: '/finance/payments', drop: true, times: 9 });
  await press('fees-row-student-1');
  await screen.findByText(/تعذّر الاتصال بالخادم/);
  expect(screen.queryByText(/حُفظ/)).toBeNull();
});

test('a save that ends behind another tab is told once, closes its form there, and no tab changes', async () => {
  await openForm(cashEntry);
  const before = await cashEntry.count();
  const release = await institutes.hold({ method: 'POST', path: cashEntry.path });
  await press('entry-submit');
  await screen.findByRole('tab', { name: 'المالية' });
  openTab('المالية');
  await release();
  // Hidden elements are included because the form lies behind another tab; otherwise it could seem
  // closed while still mounted.
  await waitFor(() => expect(screen.queryByTestId('entry-submit', { includeHiddenElements: true })).toBeNull());
  expect(screen.getByRole('tab', { name: 'المالية' })).toBeSelected();
  await isNews(/^حُفظ ما أرسلته سابقاً.*تبرّع للملعب — 7,000/);
  expect(await cashEntry.count()).toBe(before + 1);
});

/**
 * `student-3` gives the same path as the `payment` kind; `student-1` keeps a second payment apart
 * in the request list.
 */
const paymentsOf = (student: string) => `/finance/installments/plan-of-${student}-1/payments`;

/** Sends a payment and goes back before it is answered. Returns what lets the answer through. */
async function payAndLeave(student: string, fault = {}, amount?: string) {
  await press(`fees-collect-${student}`);
  await waitFor(() => expect(screen.getByTestId('payment-submit')).toBeEnabled());
  if (amount) await type('payment-amount', amount);
  const path = paymentsOf(student);
  // `fault` adds how the held request ends, such as a status or a drop; without it the payment is
  // stored and answered on release.
  const release = await institutes.hold({ method: 'POST', path, ...fault });
  await press('payment-submit');
  await waitFor(async () => expect((await institutes.requests()).some((sent) => sent.path === path)).toBe(true));
  await goBack();
  return release;
}

/**
 * Keeps the keyboard closed unless a test says otherwise; the hook below undoes that test's
 * change.
 */
const keyboard = jest.spyOn(Keyboard, 'isVisible').mockReturnValue(false);
afterEach(() => keyboard.mockReturnValue(false));

test.each([
  ['types', () => keyboard.mockReturnValue(true)],
  ['is asked something', () => showAppAlert('حذف الحدث؟')],
])('whoever %s meanwhile is told at once how a payment has ended, and goes on undisturbed', async (_, begin) => {
  await openForm({ ...payment, fillIn: () => press('home-collect') });
  const release = await payAndLeave('student-3');
  act(() => void begin());
  // Counted after the alert of the second row has opened, so an equal count later means that the
  // payment raised no alert of its own.
  const alertsBefore = screen.queryAllByText('حسناً').length;
  await release();
  await isNews(/^حُفظ ما أرسلته سابقاً.*تسجيل دفعة — آدم .* — 300,000/);
  expect(screen.queryAllByText('حسناً')).toHaveLength(alertsBefore);
});

test('of two lost entries with the same description, each is told by itself and by its amount', async () => {
  await openForm({ ...payment, fillIn: () => press('home-collect') });
  const lost = { status: 500, message: 'تعطّل الخادم' };
  // The array is built in order, so the second payment starts once the first form has been left.
  const releases = [await payAndLeave('student-3', lost, '50000'), await payAndLeave('student-1', lost, '70000')];
  await Promise.all(releases.map((release) => release()));
  await waitFor(() => screen.getByLabelText('إغلاق الخبر، وبعده 1'));
  // Matches 50,000 or 70,000. The two answers race, so the amounts are sorted before they are
  // compared.
  const amountTold = () => /[57]0,000/.exec(String(screen.getByText(/تعطّل الخادم/).props.children))?.[0];
  const first = amountTold();
  await closeNews();
  expect([first, amountTold()].sort()).toEqual(['50,000', '70,000']);
  await closeNews();
  expect(news()).toHaveLength(0);
});

test('two saves that wait for the same renewal of the sign-in are both told when it fails', async () => {
  await renameFather();
  openTab(attendance.tab);
  await attendance.fillIn();
  // Reads have to be over before the tokens expire, so that the two saves are what waits for the
  // renewal.
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  await institutes.expireTokens();
  const release = await institutes.hold({ method: 'POST', path: '/auth/refresh', drop: true });
  await press(attendance.submit);
  openTab('المستخدمون');
  await press('student-save');
  openTab('المكتب');
  // Gives the second save time to reach the pending renewal before that fails.
  await aWhile(300);
  await release();
  await isNews(/تعديل بيانات الطالب — آدم/);
  await closeNews();
  await isNews(/تأكيد الدوام/);
});

test.each([
  ['goes back at once', 'header-back-button', /ما أرسلته قبله مسجَّل \(.*آدم/],
  ['closes it', 'payment-done-close', 'تم تسجيل الدفعة'],
])('whoever sees a receipt and %s can pay the same again only if they know of it', async (_, button, outcome) => {
  await openForm({ ...payment, fillIn: () => press('home-collect') });
  const passTime = holdReadingTime();
  // The first round ends in a receipt. The second is held back after a quick way back, and goes
  // through after the receipt was closed. With 50,000 of 300,000 paid, 250,000 remain, so the
  // amount itself is no obstacle.
  for (const expected of ['تم تسجيل الدفعة', outcome]) {
    await press('fees-collect-student-3');
    await waitFor(() => expect(screen.getByTestId('payment-submit')).toBeEnabled());
    await type('payment-amount', '50000');
    await press('payment-submit');
    await screen.findByText(expected);
    await press(button);
    // Lets the reading time pass once the receipt is already off the screen.
    await passTime();
  }
});

test.each([
  ['never arrived, and is sent again', { drop: true }, 'تم تسجيل الدفعة', 1],
  ['was answered in vain', { loseAnswer: true }, /ما أرسلته قبله مسجَّل \(.*آدم/, 0],
])('a payment that %s stays in doubt only until it is found', async (_, fault, outcome, left) => {
  await openForm({ ...payment, fillIn: () => press('home-collect') });
  const before = await payment.count();
  const release = await payAndLeave('student-3', fault);
  await press('fees-collect-student-3');
  await waitFor(() => expect(screen.getByTestId('payment-submit')).toBeEnabled());
  // The second form is sent while the first request is still held, so it has to cope with an
  // outcome not yet known.
  await press('payment-submit');
  await release();
  await screen.findByText(outcome);
  // Longer than the second after which the app checks whether the person stayed with a failure.
  await aWhile(1100);
  expect(news()).toHaveLength(left);
  // One payment either way: dropped and sent again is 0 + 1, stored and held back is 1 + 0.
  expect(await payment.count()).toBe(before + 1);
});

test('a payment that its form has sent again is told only as saved', async () => {
  await openForm({ ...payment, fillIn: () => press('home-collect') });
  await press('fees-collect-student-3');
  await waitFor(() => expect(screen.getByTestId('payment-submit')).toBeEnabled());
  const path = paymentsOf('student-3');
  await institutes.fault({ method: 'POST', path, status: 500, message: 'تعطّل الخادم' });
  await press('payment-submit');
  await screen.findByText('تعطّل الخادم');
  const release = await institutes.hold({ method: 'POST', path });
  await press('payment-submit');
  await goBack();
  // Long enough for the first failure to be told, had the second try not taken its place.
  await aWhile(1100);
  expect(news()).toHaveLength(0);
  await release();
  await isNews(/^حُفظ ما أرسلته سابقاً/);
});

test('the same advance is held back while the news of the first one stands', async () => {
  await openForm({
    ...payment,
    fillIn: async () => {
      await press('finance-teacher-payroll');
      await type('payroll-teacher-search', 'خالد الدمشقي');
      await press('payroll-teacher-alnoor-teacher');
      await press('payroll-tab-money');
    },
  });
  const path = '/finance/teacher-payroll/teachers/alnoor-teacher/advances';
  const pay = async () => {
    await press('payroll-pay');
    await type('payout-amount', '1000');
    await press('payout-confirm');
  };
  const release = await institutes.hold({ method: 'POST', path });
  await pay();
  await waitFor(async () => expect((await institutes.requests()).at(-1)).toMatchObject({ path }));
  // Closes the payout sheet, which bears the same label as the salary's.
  await salary.leave();
  await release();
  await isNews(/^حُفظ ما أرسلته سابقاً.* — 1,000/);
  await pay();
  await screen.findByText(/ما أرسلته قبله مسجَّل/);
  expect((await institutes.requests()).filter((sent) => sent.path === path)).toHaveLength(1);
});

test('only whoever has sent a payment reads, on return, that the account was changed before the answer', async () => {
  await openForm(payment);
  const release = await institutes.hold({ method: 'POST', path: payment.path });
  await press(payment.submit);
  await waitFor(async () => expect((await institutes.requests()).at(-1)).toMatchObject({ path: payment.path }));
  await act(() => signInAs('secretary@alnoor.test'));
  await release();
  // The store has the news while the screen shows none: it waits for the account that sent the
  // payment.
  await waitFor(() => expect(useNewsStore.getState().news).toHaveLength(1));
  expect(news()).toHaveLength(0);
  await act(() => signInAs(FINANCE.by));
  await isNews(/آدم .* — 300,000.*تبدّل الحساب قبل أن يصل ردّ الخادم/);
});

test.each([
  ['goes back at once', true],
  ['has read it', false],
])('a failure that the form shows is told again to whoever %s: %s', async (_, isTold) => {
  await openForm(payment);
  const passTime = holdReadingTime();
  await institutes.fault({ method: 'POST', path: payment.path, status: 409, message: 'أُقفل' });
  await press(payment.submit);
  await screen.findByText('أُقفل');
  // In the second row the reading time passes while the failure is still on screen; in the first
  // it passes only after leaving.
  if (!isTold) await passTime();
  await goBack();
  await passTime();
  expect(news()).toHaveLength(isTold ? 1 : 0);
});

test('whoever leaves a bulk assignment is told whom it has reached', async () => {
  await openForm({
    ...payment,
    fillIn: async () => {
      await press('finance-fee-plans');
      await press('fee-plan-assign-fee-plan-general');
      await press('bulk-scope-grade');
      await screen.findByText('اختر صفاً أو أكثر…');
      await press('bulk-grades');
      // Two grades make two requests, one after the other: the first is held and succeeds, the
      // second fails, hence 2 of 2 in the news.
      for (const grade of ['ninth', 'scientific']) await press(`bulk-grades-grade-${grade}`);
      await press('bulk-grades-done');
    },
  });
  const path = '/finance/student-fee-plans/bulk';
  const release = await institutes.hold({ method: 'POST', path });
  await institutes.fault({ method: 'POST', path, nth: 2, status: 500, message: 'تعطّل الخادم' });
  await press('bulk-submit');
  await waitFor(async () => expect((await institutes.requests()).at(-1)).toMatchObject({ path }));
  await goBack();
  await release();
  await isNews(/^انتهى ما أرسلته سابقاً.*أُسندت الخطة إلى 3، وتُخُطّي \d+\..*توقّف الإسناد عند 2 من 2: تعطّل الخادم/);
});

test("a salary that a colleague has just paid isn't reported as paid by this person", async () => {
  await openForm(salary);
  // The form is already open when the colleague pays, so the conflict comes to light at the press.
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
  // Paid between opening the list and confirming it, so the list still contains a salary that is
  // no longer due.
  await payAsColleague();
  await press('bulk-confirm');
  await screen.findByText(/^لم يُصرف ل.*مسبقاً$/);
  expect(await salary.count()).toBe(1);
});
