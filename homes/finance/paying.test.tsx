/*
 * Drives the finance screens against the test server to check that money moves once, even if an
 * answer is lost, a payment is refused or an amount changes meanwhile. The tests sign in as the
 * accountant, press their way through by testID and arm a fault before the step it should hit.
 * They then judge by the text on the screen and by the server's side: the POST requests it
 * received and the cash balance. API functions called directly stand for somebody else's action or
 * read what the server has recorded.
 */
import { act, fireEvent, screen, waitFor, waitForElementToBeRemoved } from '@testing-library/react-native';

import { formatFigure, formatMoney } from '../../core/money';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { fetchCashEntries, fetchCashSummary, reverseCashEntry } from '../../features/cashBox/api';
import { addExtraSessions, fetchStaffPayroll, fetchTeacherPayroll } from '../../features/payroll/api';
import { currentMonth, monthLabel, shiftMonth } from '../../features/payroll/months';
import { netOf } from '../../features/payroll/sessions';
import { serveInstitutes } from '../../server/testing/institute';
import { AppAlertHost } from '../../ui';
import { FinanceNavigator } from './navigator';

const institutes = serveInstitutes();
startWithNewPhone();

/**
 * Waits for the element to appear, so presses can follow each other across screens without a
 * separate wait.
 */
const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));
const type = async (testID: string, text: string) => fireEvent.changeText(await screen.findByTestId(testID), text);
/**
 * Counts requests whose answer was lost as well. The path has to match exactly, so requests to
 * paths below it don't count.
 */
const sent = async (path: string) =>
  (await institutes.requests()).filter((request) => request.method === 'POST' && request.path === path).length;
const balance = async () => (await fetchCashSummary({})).balance;

/**
 * Signs in first, so that the screens mount with a session. The alert host is rendered beside the
 * navigator so that the tests can also find texts shown in alerts.
 */
async function openFinance() {
  await act(() => signInAs('accountant@alnoor.test'));
  renderInApp(
    <>
      <FinanceNavigator />
      <AppAlertHost />
    </>,
  );
}

const ENTRIES = '/finance/cash-entries';

/**
 * Leaves the form filled in but not sent, so that a test can arm a fault first. The tests
 * recognise the entry later by its description.
 */
async function fillInDonation() {
  await press('journal-new-IN');
  await type('entry-amount', '7,000');
  await press('entry-category-DONATION');
  await type('entry-description', 'تبرّع للملعب');
}

test('after a lost answer, a corrected entry is sent only once the person knows that the first was recorded', async () => {
  await openFinance();
  await press('finance-cash');
  await fillInDonation();
  // The server records the entry, but the app never hears of it.
  await institutes.fault({ method: 'POST', path: ENTRIES, loseAnswer: true });
  await press('entry-submit');
  await screen.findByText(/تعذّر الاتصال بالخادم/);
  // With another category this is no longer a repeat of the first entry. Sending it unasked would
  // leave two entries where the person may have meant one.
  await press('entry-category-SALE');
  await press('entry-submit');
  await screen.findByText(/ما أرسلته قبله مسجَّل \(.*تبرّع للملعب — 7,000/);
  // The second press has only revealed that the first entry was recorded. The third press, made
  // knowing that, sends the corrected one and brings the count to 2.
  expect(await sent(ENTRIES)).toBe(1);
  await press('entry-submit');
  await screen.findByTestId('box-balance');
  expect(await sent(ENTRIES)).toBe(2);
});

test('an entry whose answer was lost is sent again once somebody has reversed it', async () => {
  await openFinance();
  await press('finance-cash');
  await fillInDonation();
  await institutes.fault({ method: 'POST', path: ENTRIES, loseAnswer: true });
  await press('entry-submit');
  await screen.findByText(/تعذّر الاتصال بالخادم/);
  const { data } = await fetchCashEntries({ category: 'DONATION' });
  // Reverses the entry behind the form's back. The `!` also relies on the entry being there,
  // although its answer was lost.
  await reverseCashEntry(data.find(({ description }) => description === 'تبرّع للملعب')!.id, 'لم يتأكّد');
  await press('entry-submit');
  await waitForElementToBeRemoved(() => screen.queryByTestId('entry-submit'));
  // The form is unchanged, but the recorded entry no longer stands, so the same content has to go
  // out a second time.
  expect(await sent(ENTRIES)).toBe(2);
});

const TEACHER = '/finance/teacher-payroll/teachers/alnoor-teacher';

async function openTeachersMoney() {
  await openFinance();
  await press('finance-teacher-payroll');
  await type('payroll-teacher-search', 'خالد');
  await press('payroll-teacher-alnoor-teacher');
  await press('payroll-tab-money');
}

// The second case first goes back one month. Both compare with the amount due read for the current
// month, so the payout must not depend on the month on view.
test.each([0, -1])(
  "a full payout isn't sent if the amount due has changed meanwhile, opened from month %i",
  async (by) => {
    await openTeachersMoney();
    if (by < 0) {
      await press('month-prev');
      await screen.findByText(monthLabel(shiftMonth(currentMonth(), by)));
    }
    await press('payroll-pay');
    // The form must be open with the old amount before the extra session changes what is due.
    await screen.findByTestId('payout-confirm');
    const { sessions } = await fetchTeacherPayroll('alnoor-teacher', currentMonth());
    const today = sessions.find(({ id }) => id === 'session-extra')!.date;
    await addExtraSessions('alnoor-teacher', { date: today, count: 1, reason: 'بديل' });

    await press('payout-confirm');
    await screen.findByText(/تغيّر المستحقّ/);
    const net = netOf((await fetchTeacherPayroll('alnoor-teacher', currentMonth())).due);
    // The first confirmation sends nothing and puts the new amount into the field. Only the second
    // one, given with that amount in view, pays it.
    expect(screen.getByTestId('payout-amount')).toHaveProp('value', String(net));
    expect(await sent(`${TEACHER}/payouts`)).toBe(0);
    const before = await balance();
    await press('payout-confirm');
    await screen.findByText(new RegExp(`صُرف ${formatFigure(net)} ل.س لـخالد الدمشقي`));
    expect(await balance()).toBe(before - net);
  },
);

test('after a lost answer, a full payout shows that nothing is due any more', async () => {
  await openTeachersMoney();
  await press('payroll-pay');
  await institutes.fault({ method: 'POST', path: `${TEACHER}/payouts`, loseAnswer: true });
  await press('payout-confirm');
  // The payout was recorded despite the lost answer, so the form has to find nothing left to pay
  // and block another attempt.
  await screen.findByText(/لم يبقَ شيء مستحقّ/);
  expect(screen.getByTestId('payout-confirm')).toBeDisabled();
});

test("an advance of half the amount due isn't paid twice after a lost answer", async () => {
  await openTeachersMoney();
  const before = await balance();
  // Exactly half is the awkward case, because the amount typed then equals what remains. If 10,000
  // is due and 5,000 was paid unnoticed, the 5,000 still in the field looks like a full payout of
  // the rest.
  const half = netOf((await fetchTeacherPayroll('alnoor-teacher', currentMonth())).due) / 2;
  await press('payroll-pay');
  await type('payout-amount', String(half));
  await institutes.fault({ method: 'POST', path: `${TEACHER}/advances`, loseAnswer: true });
  await press('payout-confirm');
  await screen.findByText(/تعذّر الاتصال بالخادم/);
  await screen.findByText(/صرف كامل المستحق/);
  // This press has to recognise the advance already made and not pay the other half. The balance
  // below therefore falls by one half only.
  await press('payout-confirm');
  await screen.findByText('تمت الدفعة');
  screen.getByText(new RegExp(`دُفع ${formatFigure(half)} .*المتبقّي ${formatFigure(half)} `));
  expect(await balance()).toBe(before - half);
});

test('a bulk payment pays everyone once, despite a refusal and a lost answer', async () => {
  await openFinance();
  const before = await balance();
  const payoutsOf = (name: string) => `/finance/staff-payroll/users/alnoor-${name}/payouts`;
  // The secretary's payout is recorded but its answer lost, while the accountant's is refused with
  // a 409. The first must count as paid and the second must not stop the others.
  await institutes.fault({ method: 'POST', path: payoutsOf('secretary'), loseAnswer: true });
  await institutes.fault({ method: 'POST', path: payoutsOf('accountant'), status: 409, message: 'الحساب مجمَّد' });
  await press('finance-staff-payroll');
  await press('staff-pay-all');
  await press('bulk-confirm');
  await screen.findByText('لم يُصرف لـماهر النجار: الحساب مجمَّد');
  // Two people are paid, 1,050,000 in all: the secretary's 600,000 and 450,000 for another person.
  // The balance below must fall by just that, so a repeated payout would show.
  screen.getByText(`صُرف لـ2 موظف · ${formatMoney(1_050_000)}`);
  expect(await balance()).toBe(before - 1_050_000);
  const { staff } = await fetchStaffPayroll(currentMonth());
  expect(staff.filter(({ status }) => status === 'PAID')).toHaveLength(2);
});

test("a bulk payment that doesn't know whether somebody was paid doesn't say that they weren't", async () => {
  await openFinance();
  const file = '/finance/staff-payroll/users/alnoor-secretary';
  await institutes.fault({ method: 'POST', path: `${file}/payouts`, loseAnswer: true });
  // Read before the payment, and again to look for it.
  await institutes.fault({ method: 'GET', path: file, nth: 2, drop: true });
  await press('finance-staff-payroll');
  await press('staff-pay-all');
  await press('bulk-confirm');
  // The payout's answer is lost and the read that looks for it is dropped, so neither outcome is
  // proven. The message has to leave it open, since a plain "not paid" would invite a second
  // payment.
  await screen.findByText(/^لم يتأكّد الصرف لـ/);
  expect(screen.queryByText(/^لم يُصرف لـ/)).toBeNull();
});

test('an amount that differs from the salary needs a reason', async () => {
  await openFinance();
  await press('finance-staff-payroll');
  await press('staff-pay-alnoor-secretary');
  await type('staff-pay-amount', '300000');
  // 300,000 isn't the full salary, so the button stays disabled until the note is filled in.
  await waitFor(() => expect(screen.getByTestId('staff-pay-confirm')).toBeDisabled());
  await type('staff-pay-note', 'نصف شهر');
  await waitFor(() => expect(screen.getByTestId('staff-pay-confirm')).toBeEnabled());
});

test('a reversal ends only once the payment reads as reversed, so that nobody reverses it again', async () => {
  await openFinance();
  await press('finance-staff-payroll');
  await press('staff-row-alnoor-secretary');
  // Each payout that can be reversed has a link with this text, so a finished reversal leaves one
  // fewer.
  const links = await screen.findAllByText('عكس الصرف');
  fireEvent.press(links[0]!);
  await type('staff-reverse-reason', 'صُرف بالخطأ');
  // Slows the read of the payouts so that a dialog closing too early would be caught. The count at
  // the end doesn't wait, so it would still find the old link.
  await institutes.fault({ method: 'GET', path: '/finance/staff-payroll/users/alnoor-secretary', delayMs: 300 });
  await press('staff-reverse-confirm');
  await waitForElementToBeRemoved(() => screen.queryByTestId('staff-reverse-reason'));
  expect(screen.queryAllByText('عكس الصرف')).toHaveLength(links.length - 1);
});
