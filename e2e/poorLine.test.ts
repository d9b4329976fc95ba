/*
 * Breaks or delays the web app's connection at chosen moments, and checks what it shows, keeps and
 * sends afterwards. Playwright's routes hold a request, abort it or answer it with 404, and a
 * later step lets the retry through. Where a request is held, a promise hands its route to the
 * test, which then decides when the answer comes instead of relying on timing.
 */
import type { Route } from '@playwright/test';

import { expect, signIn, test } from './journey';

const unreachable = 'تعذّر الاتصال بالخادم. تحقّق من اتصالك بالإنترنت وحاول مجدداً.';

test('a page shows that its scripts are loading, and offers a retry if that fails', async ({ page }) => {
  // The promise's resolver serves as the route's handler, so the request hangs until the test acts
  // on it. With times: 1, the retry isn't caught again.
  const asked = new Promise<Route>((hold) => void page.route('**/entry-*.js', hold, { times: 1 }));
  // The default would wait for the load event, which can't come while the script is held.
  await page.goto('/', { waitUntil: 'commit' });
  await expect(page.getByRole('status', { name: 'جارٍ التحميل' })).toBeVisible();
  await (await asked).abort();
  await expect(page.getByText(unreachable)).toBeVisible();

  await page.getByRole('button', { name: 'إعادة المحاولة' }).click();
  await page.getByTestId('tenant-code-input').fill('alnoor');
  await expect(page.getByRole('status')).toHaveCount(0);
});

test('typed marks are kept if the connection breaks while the token is refreshed', async ({ page, institute }) => {
  await institute.setClock('2026-10-12T10:00:00+03:00');
  await signIn(page, 'teacher@alnoor.test');
  await page.getByTestId('now-new-assessment').click();
  await page.getByTestId('pick-kind-type-quiz').click();
  await page.getByTestId('assessment-title').fill('مذاكرة الكسور');
  await page.getByTestId('assessment-create').click();
  const mark = page.getByTestId('mark-student-3');
  await mark.fill('17');
  // Twenty minutes later, saving needs a new token first, and the next line cuts off that request.
  await institute.setClock('2026-10-12T10:20:00+03:00');
  await page.route('**/auth/refresh', (route) => route.abort());

  await page.getByTestId('roster-save').click();
  await expect(page.getByText(unreachable)).toBeVisible();
  // The failed save must leave the typed mark in place, as the second save sends it without typing
  // it again.
  await expect(mark).toHaveValue('17');

  await page.unroute('**/auth/refresh');
  await page.getByTestId('roster-save').click();
  await expect(page.getByText('حُفظت الدرجات.')).toBeVisible();
});

test('an amount typed while the payment before it is answered stays whole, and one press sends it', async ({
  page,
  institute,
}) => {
  await signIn(page, 'accountant@alnoor.test');
  await page.getByRole('tab', { name: 'المالية' }).click();
  await page.getByTestId('home-collect').click();
  // Screens that are covered can stay mounted with the same identifiers, so only the visible field
  // counts.
  const amount = page.getByTestId('payment-amount').filter({ visible: true });
  const submit = page.getByTestId('payment-submit').filter({ visible: true });
  const sent = new Promise<Route>((hold) => void page.route('**/payments', hold, { times: 1 }));
  await page.getByTestId('fees-collect-student-3').click();
  await expect(amount).toHaveValue('300000');
  await submit.click();
  // Makes sure that the first payment is under way before its screen is left.
  const former = await sent;
  await page.getByTestId('header-back-button').filter({ visible: true }).click();

  await page.getByTestId('fees-collect-student-1').click();
  await amount.fill('12');
  // The answer to the first payment arrives between 12 and 0000. If it reset or replaced the
  // field, the amount below wouldn't be 120000.
  await former.continue();
  await expect(page.getByTestId('news')).toHaveText(/^حُفظ ما أرسلته سابقاًتسجيل دفعة — آدم .* — 300,000/);
  await amount.pressSequentially('0000', { delay: 200 });
  await expect(amount).toHaveValue('120000');
  await submit.click();
  await expect(page.getByTestId('payment-done')).toBeVisible();
  const payments = (await institute.requests()).filter(
    ({ method, path }) => method === 'POST' && /payments$/.test(path),
  );
  // An array must also match in length, so a payment sent twice would fail here.
  expect(payments).toMatchObject([{ body: { amount: 300000 } }, { body: { amount: 120000 } }]);
});

test('a page opened before an update reloads once for a missing script, but not while somebody types', async ({
  page,
}) => {
  await signIn(page, 'admin@alnoor.test');
  await page.getByRole('tab', { name: 'المستخدمون' }).click();
  await page.getByTestId('students-add').click();
  const name = page.getByTestId('student-firstName');
  await name.fill('سارة');
  // Counts page loads from here on, so signing in isn't included.
  let starts = 0;
  page.on('domcontentloaded', () => (starts += 1));
  const isGone = /\/AuditLogScreen-[^/]*\.js$/;
  // Like a server after an update, which no longer has the old script.
  await page.route(isGone, (route) => route.fulfill({ status: 404 }));
  const office = page.getByRole('tab', { name: 'المكتب' });
  const log = page.getByTestId('admin-home-audit');
  const retry = page.getByRole('button', { name: 'إعادة المحاولة' });

  await office.click();
  await log.click();
  await expect(retry).toBeVisible();
  // The student's name is still in the form, and a reload would lose it.
  expect(starts).toBe(0);

  await page.getByRole('tab', { name: 'المستخدمون' }).click();
  // With the field empty, nothing is lost any more, so the retry may reload the page.
  await name.fill('');
  await office.click();
  await retry.click();
  await expect.poll(() => starts).toBe(1);

  await office.click();
  await log.click();
  // The script is still missing after the reload, and now the retry button appears instead of
  // another reload.
  await expect(retry).toBeVisible();
  await page.unroute(isGone);
  await retry.click();
  await expect(retry).toBeHidden();
  // The last retry fetched the script within the same page.
  expect(starts).toBe(1);
});

test('a screen whose script could not be fetched opens by itself when the connection is back', async ({ page }) => {
  await signIn(page, 'admin@alnoor.test');
  await page.getByRole('tab', { name: 'المكتب' }).click();
  await page.context().setOffline(true);
  await page.getByTestId('admin-home-audit').click();
  await expect(page.getByRole('button', { name: 'إعادة المحاولة' })).toBeVisible();
  await page.context().setOffline(false);
  // Nothing is pressed after the connection returns, so the screen must have tried again by
  // itself.
  await expect(page.getByTestId('audit-log-action')).toBeVisible();
});
