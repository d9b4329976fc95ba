/*
 * Checks that money is counted once and shown alike to everyone who may see it. The accountant
 * assigns, collects and reverses payments, a guardian opens the same receipt, and a secretary
 * finds no way in. Two tests cut the answer to a payment and then press again, as a worried person
 * would. The amounts depend on the sample data, where the instalment of student-3 is 300,000.
 */
import { readFile } from 'node:fs/promises';

import { type Page } from '@playwright/test';

import { cutAnswer, expect, signIn, test } from './journey';

const openFinance = async (page: Page) => {
  await signIn(page, 'accountant@alnoor.test');
  await page.getByRole('tab', { name: 'المالية' }).click();
};
/**
 * More than one header can be in the page at once, so the filter picks the button on the screen in
 * view.
 */
const back = (page: Page) => page.getByTestId('header-back-button').filter({ visible: true }).click();

/** Presses the button, and returns the name and the first bytes of the downloaded file. */
async function fileOf(page: Page, testID: string) {
  // The listener has to exist before the press, or a quick download would go unnoticed.
  const coming = page.waitForEvent('download');
  await page.getByTestId(testID).filter({ visible: true }).click();
  const download = await coming;
  // In latin1 each byte becomes one character, so five bytes can be compared as text even when the
  // file is binary.
  const start = (await readFile(await download.path())).toString('latin1', 0, 5);
  return { name: download.suggestedFilename(), start };
}

test('a family sees what the accountant has assigned and collected, and opens the same receipt', async ({
  page,
  openPhone,
}) => {
  await openFinance(page);
  await page.getByTestId('finance-fee-plans').click();
  await page.getByTestId('fee-plan-new').click();
  await page.getByTestId('fee-plan-name').fill('رسوم النقل');
  await page.getByTestId('fee-plan-total').fill('100000');
  await page.getByTestId('fee-plan-count').fill('4');
  await page.getByRole('button', { name: 'تاريخ أول استحقاق' }).click();
  await page.getByRole('button', { name: 'اليوم' }).click();
  // The second click of the pair must not save the plan again, which the count of one on the next
  // line proves.
  await page.getByTestId('fee-plan-save').dblclick();
  await expect(page.getByText('رسوم النقل')).toHaveCount(1);
  await back(page);

  // The only payment of آدم was reversed, so the new plan replaces his current one.
  await page.getByTestId('home-collect').click();
  await page.getByTestId('fees-search').fill('آدم');
  await page.getByTestId('fees-row-student-3').click();
  await page.getByText('+ إسناد خطة').click();
  await page.getByRole('radio', { name: /رسوم النقل/ }).click();
  // The total of 100,000 in 4 parts gives 25,000 for each, and the fourth part is the last one in
  // the preview.
  await expect(page.getByTestId('preview-4')).toContainText('25,000');
  await page.getByTestId('assign-plan-submit').click();

  await page.getByTestId('finance-collect-next').click();
  await page.getByTestId('payment-amount').fill('10000');
  // Pressed twice on purpose. If both presses counted, the family would later see 20,000 paid
  // instead of 10,000.
  await page.getByTestId('payment-submit').dblclick();
  await expect(page.getByTestId('payment-done')).toBeVisible();
  const receipt = await fileOf(page, 'payment-open-receipt');
  expect(receipt).toEqual({ name: expect.stringMatching(/^2026-\d{5}\.pdf$/), start: '%PDF-' });

  const phone = await openPhone();
  await signIn(phone, 'guardian2@alnoor.test');
  await phone.getByRole('tab', { name: 'الحقيبة' }).click();
  await phone.getByText('الرسوم', { exact: true }).click();
  await expect(phone.getByText(/من أصل .*100,000.* · المدفوع .*10,000/)).toBeVisible();
  // The family reads the same fees as the accountant, but gets no button to record a payment or
  // assign a plan. The sums awaited above show that the screen has loaded, so a count of zero
  // means something.
  await expect(phone.getByRole('button', { name: /تسجيل دفعة|إسناد/ })).toHaveCount(0);
  // The file is named after the receipt number, which is also part of the test ID on the
  // guardian's phone.
  const number = receipt.name.replace('.pdf', '');
  // Equal here means the same file name and the same first five bytes, not the same content
  // throughout.
  expect(await fileOf(phone, `receipt-payment-${number}`)).toEqual(receipt);
});

test('on a small phone a payment that failed says so where it was sent, and the next press finds it', async ({
  page,
}) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await openFinance(page);
  await page.getByTestId('home-collect').click();
  await page.getByTestId('fees-collect-student-3').click();
  // As small as a desktop browser's page at 400 % zoom.
  await page.setViewportSize({ width: 320, height: 256 });
  await page.getByTestId('payment-amount').scrollIntoViewIfNeeded();
  // A ratio of 1 demands that the whole field is in view, not just an edge of it.
  await expect(page.getByTestId('payment-amount')).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 320, height: 640 });
  // The fraction shows that halves survive the way to the server and back: 300,000 less 100,000.50
  // leaves 199,999.50.
  await page.getByTestId('payment-amount').fill('100000.50');
  await cutAnswer(page, '**/installments/*/payments');
  await page.getByTestId('payment-submit').click();
  // The message must be in view without scrolling, since someone on a small phone wouldn't look
  // for it elsewhere.
  await expect(page.getByText(/تعذّر الاتصال بالخادم/)).toBeInViewport({ ratio: 1 });
  await page.getByTestId('payment-submit').click();
  // Had the second press paid again, 99,999.00 would be left.
  await expect(page.getByText(/بقي على القسط .*199,999.50/)).toBeVisible();
  // On a taller screen there are students below the button. The second press must not start a payment for one of them.
  await page.setViewportSize({ width: 320, height: 690 });
  // The delay holds each press down for 60 ms, closer to a finger than an instant click.
  await page.getByTestId('payment-done-close').dblclick({ delay: 60 });
  await expect(page.getByTestId('fees-search')).toBeVisible();
});

test('a payment whose answer was lost is not taken again after the page was loaded anew', async ({
  page,
  institute,
}) => {
  // Used before and after the reload. Both times the button and the field show 300,000, because
  // the next instalment is as large as the first. The amount alone can't tell the person that the
  // first one has been paid.
  const collect = async () => {
    await page.getByRole('tab', { name: 'المالية' }).click();
    await page.getByTestId('home-collect').click();
    await expect(page.getByTestId('fees-collect-student-3')).toContainText('300,000');
    await page.getByTestId('fees-collect-student-3').click();
    await expect(page.getByTestId('payment-amount')).toHaveValue('300000');
  };
  const submit = page.getByTestId('payment-submit');
  await signIn(page, 'accountant@alnoor.test');
  await cutAnswer(page, '**/installments/*/payments');
  await collect();
  await submit.click();
  await expect(page.getByText(/تعذّر الاتصال بالخادم/)).toBeVisible();
  await page.reload();
  // The same button means the next instalment by now. A double tap must not send it before the person has read that.
  await collect();
  await submit.dblclick({ delay: 150 });
  await expect(page.getByText(/لم يُرسَل هذا بعد: ما أرسلته قبله مسجَّل/)).toBeVisible();
  // Counts the payments that were sent to the server, whatever the screen says about them.
  const payments = async () =>
    (await institute.requests()).filter(({ method, path }) => method === 'POST' && path.endsWith('/payments')).length;
  // Still one: the double tap after the reload sent nothing and only brought up the notice.
  expect(await payments()).toBe(1);
  await submit.click();
  await expect(page.getByTestId('payment-done')).toBeVisible();
  // Once the notice has been shown, a further press counts as a decision and pays the next
  // instalment.
  expect(await payments()).toBe(2);
});

test('a reversed payment stays in the log, and all figures update', async ({ page }) => {
  await openFinance(page);
  const box = page.getByTestId('home-box');
  // Takes the first number of at least five characters, so short numbers in the box are passed
  // over, and "1,300,000" becomes 1300000. Without a match the result is NaN, which is not greater
  // than 0, so the poll below goes on until the figure has loaded.
  const balance = async () => Number(/\d[\d,]{4,}/.exec(await box.innerText())?.[0].replaceAll(',', ''));
  await expect.poll(balance).toBeGreaterThan(0);
  const before = await balance();
  await page.getByTestId('finance-payments').click();
  await page.getByRole('button', { name: /جنى/ }).click();
  await page.getByTestId('payment-reverse').click();
  // A reversal needs a reason, so the button stays disabled while the field is empty.
  await expect(page.getByTestId('reason-confirm')).toHaveAttribute('aria-disabled', 'true');
  await page.getByTestId('reason-input').fill('قُيِّدت مرّتين');
  // A reversal that ran twice would take 600,000 from the box, and the comparison with the earlier
  // balance would fail.
  await page.getByTestId('reason-confirm').dblclick();
  await expect(page.getByText(/أُلغيت هذه الدفعة .* السبب: قُيِّدت مرّتين/)).toBeVisible();
  // A reversed payment no longer offers its receipt, though it stays in the log.
  await expect(page.getByTestId('payment-receipt')).toHaveCount(0);

  await back(page);
  await expect(page.getByRole('button', { name: /جنى/ })).toContainText('ملغاة');
  await back(page);
  // Polled, because the old figure may still be shown for a moment after going back.
  await expect.poll(balance).toBe(before - 300_000);
  await expect(page.getByTestId('home-arrears')).toContainText('3 طلاب');

  await page.getByTestId('home-arrears').click();
  expect(await fileOf(page, 'arrears-export-pdf')).toEqual({ name: 'arrears-report.pdf', start: '%PDF-' });
  // An xlsx file is a ZIP archive, and those begin with the letters PK.
  expect(await fileOf(page, 'arrears-export-excel')).toMatchObject({
    name: 'arrears-report.xlsx',
    start: expect.stringMatching(/^PK/),
  });
});

test('a secretary has no access to finances, not even when acting as the administrator', async ({ page }) => {
  await signIn(page, 'secretary@alnoor.test');
  await page.getByRole('tab', { name: 'نيابة' }).click();
  await page.getByTestId('secretary-acting-admin').click();
  await page.getByRole('tab', { name: 'المكتب' }).click();
  // An entry that must be there is awaited first. Otherwise the zero below would also pass on a
  // home that is still empty.
  await expect(page.getByTestId('admin-home-audit')).toBeVisible();
  await expect(page.getByTestId('admin-home-finance')).toHaveCount(0);
});
