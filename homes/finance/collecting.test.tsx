/*
 * Runs the finance screens against a test server and checks what happens when an answer is lost,
 * late or an error. A test sets up the fault, presses its way through the screens and then counts
 * the requests that the server saw, which shows whether something was sent twice. A fault must be
 * set before the press that it should hit.
 */
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';

import { changeReplies } from '../../core/http/testing';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { renderInApp } from '../../core/testing';
import { fetchPayments, recordPayment } from '../../features/fees/api';
import { serveInstitutes } from '../../server/testing/institute';
import { FinanceNavigator } from './navigator';

const institutes = serveInstitutes();
startWithNewPhone();

/**
 * Ends with the number of the instalment, which a test below replaces to get the next one.
 */
const INSTALLMENT = 'plan-of-student-3-1';
const PAYMENTS = `/finance/installments/${INSTALLMENT}/payments`;

/** Doesn't wait for what the press triggers. */
const press = async (testID: string) => void fireEvent.press(await screen.findByTestId(testID));
/**
 * Counts dropped requests too, and counts by path whatever the method. A path that is also read
 * needs its own filter, as in the fee plan test.
 */
const timesAsked = async (wanted: string) => (await institutes.requests()).filter(({ path }) => path === wanted).length;
const sentPayments = () => timesAsked(PAYMENTS);

/** Opens the form for the first instalment of a student who owes 300,000 on it. */
async function openPayment(amount: string) {
  await act(() => signInAs('accountant@alnoor.test'));
  renderInApp(<FinanceNavigator />);
  await press('home-collect');
  await press('fees-collect-student-3');
  const field = await screen.findByTestId('payment-amount');
  // The form fills in the remainder by itself, so typing has to wait until that is done.
  await waitFor(() => expect(field).toHaveProp('value', '300000'));
  // Clearing the field first makes even 300000 a real change, and the message shows that the form
  // has noticed it.
  fireEvent.changeText(field, '');
  await screen.findByText('أدخل مبلغ الدفعة.');
  fireEvent.changeText(field, amount);
}

test.each(['100000', '300000'])(
  'after a lost answer, the next press finds the recorded payment of %s',
  async (amount) => {
    await openPayment(amount);
    // The server records the payment, but the form sees only a connection error.
    await institutes.fault({ method: 'POST', path: PAYMENTS, loseAnswer: true });
    await press('payment-submit');
    await screen.findByText(/تعذّر الاتصال بالخادم/);
    await press('payment-submit');
    await screen.findByTestId('payment-done');
    // 300,000 pays the whole instalment, while 100,000 leaves 200,000.
    screen.getByText(amount === '300000' ? 'سُدِّد القسط بالكامل' : /بقي على القسط .*200,000/);
    // Two presses, but one request: the second press found the payment instead of sending it.
    expect(await sentPayments()).toBe(1);
  },
);

test('a payment that never reached the server is sent again by the next press', async () => {
  await openPayment('100000');
  // Unlike a lost answer, a dropped request records nothing. It still counts as sent, which makes
  // two with the repeat.
  await institutes.fault({ method: 'POST', path: PAYMENTS, drop: true });
  await press('payment-submit');
  await screen.findByText(/تعذّر الاتصال بالخادم/);
  await press('payment-submit');
  await screen.findByTestId('payment-done');
  expect(await sentPayments()).toBe(2);
});

test('if others have recorded a payment meanwhile, the next press shows the new remainder and sends nothing', async () => {
  await openPayment('100000');
  await institutes.fault({ method: 'POST', path: PAYMENTS, drop: true });
  await press('payment-submit');
  await screen.findByText(/تعذّر الاتصال بالخادم/);
  // Bypasses the form, as if someone else had collected the money. That leaves 300,000 - 250,000 =
  // 50,000, less than the amount typed.
  await recordPayment(INSTALLMENT, { amount: 250_000, method: 'CASH' });
  await press('payment-submit');
  await screen.findByText(/تغيّر المتبقّي على هذا القسط/);
  await waitFor(() => expect(screen.getByTestId('payment-remaining')).toHaveTextContent(/50,000/));
  expect(screen.getByTestId('payment-submit')).toBeDisabled();
  // The dropped request and the direct one above; the last press adds none.
  expect(await sentPayments()).toBe(2);
});

test("reopening the form after a lost answer doesn't record the payment twice", async () => {
  await openPayment('100000');
  await institutes.fault({ method: 'POST', path: PAYMENTS, loseAnswer: true });
  await press('payment-submit');
  await screen.findByText(/تعذّر الاتصال بالخادم/);
  await press('header-back-button');
  await press('fees-collect-student-3');
  // 300,000 - 100,000: the reopened form already counts the payment whose answer was lost.
  await waitFor(() => expect(screen.getByTestId('payment-amount')).toHaveProp('value', '200000'));
  fireEvent.changeText(screen.getByTestId('payment-amount'), '100000');
  await press('payment-submit');
  await screen.findByText(/ما أرسلته قبله مسجَّل \(.*آدم .* — [13]00,000/);
  expect(await sentPayments()).toBe(1);
});

test("a payment whose answer is late isn't taken again as the next instalment", async () => {
  await openPayment('300000');
  // Keeps the promise's resolve function, so that the test decides when the answer gets through.
  let arrive = () => {};
  const arrives = new Promise<void>((resolve) => (arrive = resolve));
  changeReplies(async (answer) => {
    // Only answers to POST are held back. Reads go on, so the screens can show the new state
    // meanwhile.
    if (answer.config.method === 'post') await arrives;
    return answer;
  });
  await press('payment-submit');
  // Asks the server directly, because the form is still waiting: the payment is recorded before
  // its answer arrives.
  await waitFor(async () =>
    expect((await fetchPayments({ studentId: 'student-3', status: 'COMPLETED' })).total).toBe(1),
  );
  await press('header-back-button');
  await within(await screen.findByTestId('fees-row-student-3')).findByText(/القسط 2/);
  await press('fees-collect-student-3');
  // The second instalment is also 300,000, so the amount alone doesn't show that the form has
  // moved on.
  await waitFor(() => expect(screen.getByTestId('payment-amount')).toHaveProp('value', '300000'));
  await press('payment-submit');
  // Released only after the second press, so that the first payment is still unanswered when it
  // happens.
  arrive();
  await screen.findByText(/ما أرسلته قبله مسجَّل \(.*آدم .* — [13]00,000/);
  // The path of the second instalment, for which nothing may have been sent.
  expect(await timesAsked(PAYMENTS.replace('-1/', '-2/'))).toBe(0);
});

test('after a lost answer, the plan stays selected and the next press finds it assigned', async () => {
  const plans = '/finance/students/student-5/fee-plans';
  await institutes.fault({ method: 'POST', path: plans, loseAnswer: true });
  await act(() => signInAs('accountant@alnoor.test'));
  renderInApp(<FinanceNavigator />);
  await press('home-collect');
  await press('fees-assign-student-5');
  await press('plan-choice-fee-plan-general');
  await press('assign-plan-submit');
  await screen.findByText(/تعذّر الاتصال بالخادم/);
  // One of the three is the POST, as the last check shows. The next press waits until the others
  // have been sent too.
  await waitFor(async () => expect(await timesAsked(plans)).toBe(3));
  await press('assign-plan-submit');
  await screen.findByTestId('fees-collect-student-5');
  expect((await institutes.requests()).filter(({ method, path }) => method === 'POST' && path === plans)).toHaveLength(
    1,
  );
});

test("a student whose plan failed to load doesn't look like one without a plan", async () => {
  await institutes.fault({
    method: 'GET',
    path: '/finance/students/student-4/fee-plans',
    status: 500,
    message: 'تعطّل الخادم',
  });
  await act(() => signInAs('accountant@alnoor.test'));
  renderInApp(<FinanceNavigator />);
  await press('home-collect');
  await press('fees-row-student-4');
  await screen.findByText(/تعذّر تحميل جزء من البيانات: تعطّل الخادم/);
  await screen.findByText(/الأقساط/);
  // Checked only after the instalments section has appeared, since the button would also be absent
  // while the screen is loading.
  expect(screen.queryByTestId('finance-assign-plan')).toBeNull();
  fireEvent.press(screen.getByText('إعادة المحاولة'));
  // The retry gets the plan, and it turns out to be fully paid.
  await screen.findByText('كل أقساطه مسدَّدة');
});

test('a bulk assignment stops at the first failure and reports what was done', async () => {
  // Lets the first request through and fails the second.
  await institutes.fault({
    method: 'POST',
    path: '/finance/student-fee-plans/bulk',
    nth: 2,
    status: 500,
    message: 'تعطّل الخادم',
  });
  await act(() => signInAs('accountant@alnoor.test'));
  renderInApp(<FinanceNavigator />);
  await press('finance-fee-plans');
  await press('fee-plan-assign-fee-plan-general');
  await press('bulk-scope-grade');
  await screen.findByText('اختر صفاً أو أكثر…');
  await press('bulk-grades');
  for (const grade of ['ninth', 'scientific', 'literary']) await press(`bulk-grades-grade-${grade}`);
  await press('bulk-grades-done');
  await press('bulk-submit');
  await screen.findByText('توقّف الإسناد عند 2 من 3: تعطّل الخادم');
  // What the first request assigned still counts after the failure.
  expect(screen.getByTestId('bulk-assigned')).toHaveTextContent('3');
  const sent = (await institutes.requests()).filter(({ path }) => path === '/finance/student-fee-plans/bulk');
  // Three grades were chosen, but nothing is sent for the last one.
  expect(sent).toHaveLength(2);
});
