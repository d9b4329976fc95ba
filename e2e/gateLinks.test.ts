/*
 * Tries the reader's link list at a size where one request isn't enough, and then the log of
 * entries from two sides. The bulk test has the server refuse chosen requests and compares the
 * numbers on the screen with what got through. Its steps build on each other: the deletion works
 * on the links disabled before.
 */
import type { Page } from '@playwright/test';

import { expect, signIn, test } from './journey';

async function openReader(page: Page, name: string) {
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-gate-devices').click();
  await page.getByText(name, { exact: true }).click();
}

test('a change of hundreds of links tells what was done when it is slowed down, partly refused or stopped', async ({
  page,
  institute,
}) => {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const links = '/gate-devices/gate-main/user-map/bulk';
  await signIn(page, 'admin@manara.test');
  await openReader(page, 'البوابة 1');
  await page.getByRole('button', { name: /عرض كل الروابط/ }).click();

  // The links that follow stand where the button was, and it doesn't go on until all are loaded.
  await press('تحميل المزيد');
  const more = page.getByRole('button', { name: 'تحميل المزيد' });
  await expect(more).not.toBeInViewport();
  // Still in the page but out of view, so the button has moved down below the links it loaded.
  await expect(more).toBeAttached();

  await press('تعطيل الكل');
  const question = page.getByRole('heading', { name: /^تعطيل \d+ رابطاً$/ });
  // The total is read from the question itself, so the test doesn't depend on an exact number in
  // the sample data. It must exceed 600 for several batches of 100 to be needed.
  const count = Number(/\d+/.exec(await question.innerText())![0]);
  expect(count).toBeGreaterThan(600);
  // The first batch passes, so the pause is announced at 100. After the wait the refused batch is
  // tried again and isn't lost.
  await institute.refuse('PATCH', links, { nth: 2, status: 429, headers: { 'retry-after': '2' } });
  // This refusal is final for its batch of 100, while the batches after it still go on. That
  // leaves the total less 100 as done.
  await institute.refuse('PATCH', links, { nth: 4, status: 500, message: 'تعذّر الحفظ' });
  await press('عطّل الكل');
  await expect(page.getByText(`عُطِّل 100 من ${count} — توقّف مؤقت`)).toBeVisible();
  await expect(page.getByText(`عُطِّل ${count - 100}، وتعذّر 100.`)).toBeVisible();
  await expect(page.getByText('• تعذّر الحفظ')).toBeVisible();
  await press('حسناً');

  // Only the links of the failed request are left.
  await press('تعطيل الكل');
  await expect(page.getByRole('heading', { name: 'تعطيل 100 رابطاً' })).toBeVisible();
  await press('إلغاء');

  await press('المعطَّلون');
  // Two batches pass before the third is refused, hence 200 deleted. The wait of 600 seconds
  // leaves ample time to press stop.
  await institute.refuse('DELETE', links, { nth: 3, status: 429, headers: { 'retry-after': '600' } });
  await press('حذف النتائج');
  const disabled = Number(/\d+/.exec(await page.getByText(/^سيُمحى \d+ سجل/).innerText())![0]);
  await press('احذف نهائياً');
  await expect(page.getByText(`حُذف 200 من ${disabled} — توقّف مؤقت`)).toBeVisible();
  await press('إيقاف');
  await expect(page.getByText(`أُوقفت الدفعة — حُذف 200 من ${disabled}.`)).toBeVisible();
  await press('حسناً');
  // What was deleted before the stop stays deleted, and the rest is untouched.
  await expect(page.getByText(`عرض ${disabled - 200} رابطاً`)).toBeVisible();
});

test('a student hides an entry in the own log, and the administration still sees it', async ({ page, openPhone }) => {
  await signIn(page, 'student@alnoor.test');
  await page.getByRole('tab', { name: 'السجلّ' }).click();
  await page.getByTestId('record-view-attendance').click();
  await page.getByText('سجل بصمة الدخول/الخروج').click();
  const entries = page.getByTestId(/^gate-event-/);
  await expect(entries.first()).toBeVisible();
  const count = await entries.count();
  // The test ID identifies the event itself, so the same one can be looked for on the
  // administrator's phone.
  const latest = (await entries.first().getAttribute('data-testid'))!;
  await entries.first().getByRole('button', { name: 'حذف الحدث من السجل' }).click();
  await page.getByRole('button', { name: 'حذف', exact: true }).click();
  await expect(entries).toHaveCount(count - 1);
  // The count alone would also fit if another entry had gone.
  await expect(page.getByTestId(latest)).toBeHidden();

  const office = await openPhone();
  await signIn(office, 'admin@alnoor.test');
  await openReader(office, 'البوابة الرئيسية');
  await office.getByRole('button', { name: 'عرض كل أحداث البصمة' }).click();
  await expect(office.getByTestId(latest)).toBeVisible();
});
