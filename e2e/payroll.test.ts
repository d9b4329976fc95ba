/*
 * Checks that money is booked once and shown alike to everyone it concerns. Confirm buttons are
 * clicked twice, and one answer is cut off, to prove that a repeated request doesn't pay or record
 * again. Other tests compare a figure read before a change with the same figure after it, on the
 * same screen or once another person has acted on a second phone. Time passes only when the page's
 * clock is moved.
 */
import { readFile } from 'node:fs/promises';

import type { Page } from '@playwright/test';

import { cutAnswer, expect, signIn, test } from './journey';

/**
 * Narrowed to what is shown, since a test id may also be found on a screen that is hidden behind
 * the current one.
 */
const seen = (page: Page, testID: string) => page.getByTestId(testID).filter({ visible: true });
const back = (page: Page) => seen(page, 'header-back-button').click();

test('an entry made by hand counts in the cash box until it is reversed with a reason', async ({ page }) => {
  await signIn(page, 'accountant@alnoor.test');
  const balance = seen(page, 'box-balance');
  // `innerText` reads once and doesn't wait for a value, so a digit must be there first. Otherwise
  // `before` could hold the text of a balance that is still loading.
  await expect(balance).toHaveText(/\d/);
  const before = await balance.innerText();
  await page.getByTestId('journal-new-OUT').click();
  await page.getByTestId('entry-amount').fill('12,345');
  await page.getByTestId('entry-category-TRANSPORT').click();
  await page.getByTestId('entry-description').fill('نقل الكتب');
  // The second click of the pair must not make a second entry, which the count of 1 below
  // confirms.
  await page.getByTestId('entry-submit').dblclick();

  const entry = page.getByTestId(/^journal-entry-/).filter({ hasText: 'نقل الكتب' });
  await expect(entry).toHaveCount(1);
  await expect(balance).not.toHaveText(before);
  await entry.click();
  await page.getByTestId('entry-reverse-open').click();
  // A reversal needs a reason, so the button stays disabled until one is written.
  await expect(page.getByTestId('entry-reverse-confirm')).toBeDisabled();
  await page.getByTestId('entry-reverse-reason').fill('سُجِّل مرّتين');
  await page.getByTestId('entry-reverse-confirm').click();
  await expect(page.getByText(/السبب: سُجِّل مرّتين/)).toBeVisible();
  await back(page);
  await expect(entry).toContainText('ملغى');
  // The entry stays in the journal, marked as cancelled, but the balance is exactly what it was
  // before.
  await expect(balance).toHaveText(before);

  await page.getByRole('tab', { name: 'التقارير' }).click();
  for (const file of ['report', 'statement', 'arrears']) {
    const coming = page.waitForEvent('download');
    await page.getByTestId(`pdf-export-${file}`).click();
    // Latin-1 turns each byte into one character, so the first five bytes can be compared as text
    // whatever the rest of the file holds.
    expect((await readFile(await (await coming).path())).toString('latin1', 0, 5)).toBe('%PDF-');
  }
});

test('the cash box, left open overnight, shows the first page of the new month', async ({ page, institute }) => {
  await page.clock.setSystemTime('2026-10-31T22:00:00+03:00');
  await signIn(page, 'accountant@alnoor.test');
  // Moves to the second page, so that the return to the first one overnight can be noticed.
  await page.getByText('التالي', { exact: true }).click();
  await expect(page.getByText(/صفحة 2 من/)).toBeVisible();
  // The server's clock is set before the page's timers run, so that what they load is already
  // November's. Eleven hours from 22:00 lead to 09:00 on the 1st, the same moment.
  await institute.setClock('2026-11-01T09:00:00+03:00');
  await page.clock.fastForward('11:00:00');
  await expect(page.getByText(/·\s1\sتشرين\sالثاني/)).toBeVisible();
  await page.getByTestId('journal-new-IN').click();
  await page.getByTestId('entry-amount').fill('5000');
  await page.getByTestId('entry-category-SALE').click();
  await page.getByTestId('entry-description').fill('بيع دفاتر تشرين');
  await page.getByTestId('entry-submit').click();
  // A list with one pattern demands exactly one entry: the new month holds this one and nothing
  // from October.
  await expect(page.getByTestId(/^journal-entry-/)).toHaveText([/بيع دفاتر تشرين/]);
});

test('changes made by somebody else appear when a screen comes to the front again', async ({ page, openPhone }) => {
  await signIn(page, 'accountant@alnoor.test');
  await page.getByRole('tab', { name: 'التقارير' }).click();
  const net = page.getByTestId('report-net');
  const before = await net.innerText();
  await page.getByRole('tab', { name: 'المالية' }).click();
  await page.getByTestId('finance-staff-payroll').click();
  const secretary = page.getByTestId('staff-row-alnoor-secretary');
  await expect(secretary).toContainText('مستحقّ');
  await page.getByRole('tab', { name: 'الصندوق' }).click();

  const phone = await openPhone();
  await signIn(phone, 'admin@alnoor.test');
  await phone.getByRole('tab', { name: 'المكتب' }).click();
  await phone.getByTestId('admin-home-finance').click();
  await phone.getByTestId('finance-staff-payroll').click();
  await phone.getByTestId('staff-pay-alnoor-secretary').click();
  await phone.getByTestId('staff-pay-confirm').click();
  await expect(phone.getByText('تم الصرف')).toBeVisible();

  // Five minutes make the data old enough to be loaded again when the tab is opened.
  await page.clock.fastForward('05:00');
  await page.getByRole('tab', { name: 'المالية' }).click();
  await expect(secretary).toContainText('مصروف');
  await page.getByRole('tab', { name: 'التقارير' }).click();
  // `before` came from `innerText`, so the comparison must use it too. The default text content
  // can differ from it in spacing alone, and the check would then pass without any change.
  await expect(net).not.toHaveText(before, { useInnerText: true });
});

test('a teacher reads the same pay as the accountant who pays a part of it and then the rest', async ({
  page,
  openPhone,
}) => {
  await signIn(page, 'accountant@alnoor.test');
  await page.getByRole('tab', { name: 'المالية' }).click();
  await page.getByTestId('finance-teacher-payroll').click();
  await page.getByTestId('payroll-teacher-search').fill('خالد');
  await page.getByTestId('payroll-teacher-alnoor-teacher').click();
  await page.getByTestId('payroll-tab-money').click();
  const confirm = page.getByTestId('payout-confirm');
  await page.getByTestId('payroll-pay').click();
  await page.getByTestId('payout-amount').fill('5000');
  // The advance reaches the server, but the page never gets the answer and reports a failed
  // connection. The user can't tell whether it was paid and tries again.
  await cutAnswer(page, '**/advances');
  await confirm.click();
  await expect(page.getByText(/تعذّر الاتصال بالخادم/)).toBeVisible();
  await confirm.dblclick();
  await page.getByRole('button', { name: 'حسناً' }).click();
  // Confirm was clicked three times in all for this advance, and the list must still end at two
  // rows. The pattern leaves out the reverse buttons, whose ids begin in the same way.
  await expect(page.getByTestId(/^payroll-advance-(?!.*reverse)/)).toHaveCount(2);

  // No amount is typed this time, so the form's own proposal is paid. That must be the whole rest,
  // as the pay button is disabled afterwards.
  await page.getByTestId('payroll-pay').click();
  await confirm.dblclick();
  await page.getByRole('button', { name: 'حسناً' }).click();
  await expect(page.getByTestId('payroll-pay')).toBeDisabled();
  const payout = page.getByTestId(/^payroll-payout-(?!.*reverse)/).first();
  await expect(payout).toContainText('دُفع سابقاً');

  const phone = await openPhone();
  await signIn(phone, 'teacher@alnoor.test');
  await phone.getByRole('tab', { name: 'أنا' }).click();
  await phone.getByTestId('teacher-me-payroll').click();
  await phone.getByTestId('payroll-tab-money').click();
  const own = phone.getByTestId(/^payroll-payout-/).first();
  await expect(own).toContainText('دُفع سابقاً');
  // Compared in this direction because the accountant's row may hold more, such as a control to
  // reverse the payout. Everything the teacher reads must stand in it word for word.
  expect(await payout.innerText()).toContain(await own.innerText());
  await expect(phone.getByTestId('payroll-pay')).toHaveCount(0);
});

// The server is reset before each test, so the salary and the two payouts are those of the sample
// data, whatever was paid to the secretary in the tests above.
test('a secretary reads her own salary', async ({ page }) => {
  await signIn(page, 'secretary@alnoor.test');
  await page.getByTestId('header-profile').click();
  await page.getByText('راتبي', { exact: true }).click();
  await expect(page.getByTestId('my-staff-salary')).toHaveText(/600,000/);
  await expect(page.getByTestId(/^my-staff-payout-/)).toHaveCount(2);
});
