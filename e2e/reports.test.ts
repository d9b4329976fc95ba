/*
 * Exports reports as PDF in a real browser and checks the saved file's name and page count. The
 * attendance test then moves to the next day and expects the chosen section to survive a reload
 * while the range follows the date. The year test generates, saves and prints a report, signs out,
 * and archives the year a day later to see the report replaced. Both tests share the download
 * helper, and both depend on the first date being 2026-10-12.
 */
import { readFile } from 'node:fs/promises';

import type { Page } from '@playwright/test';

import { expect, logIn, signIn, test } from './journey';

/**
 * One day after the last date in the first report's file name, so anything that follows the
 * current day must move from 12 to 13.
 */
const NEXT_DAY = '2026-10-13T08:30:00+03:00';

/** The name of the saved file, and the number of pages in the document. */
async function saveDocument(page: Page, save: () => Promise<void>) {
  // The wait for the download starts before the click. If the click were awaited first, a quick
  // download could be over before anyone listened for it.
  const [download] = await Promise.all([page.waitForEvent('download', { timeout: 60_000 }), save()]);
  // Latin-1 turns each byte into exactly one character, so the pattern can search the binary parts
  // of the PDF without decoding errors.
  const document = await readFile(await download.path(), 'latin1');
  expect(document).toMatch(/^%PDF-/);
  // The word boundary leaves out "/Type /Pages", the node that groups the pages. A file with one
  // such node and four pages gives 4. A document without a match has no array to measure and fails
  // the test here.
  return { name: download.suggestedFilename(), sheets: document.match(/\/Type \/Page\b/g)!.length };
}

test("a teacher downloads a week's attendance, and the saved filter includes the next day later", async ({
  page,
  institute,
}) => {
  const openReport = async () => {
    await page.getByRole('tab', { name: 'أنا' }).click();
    await page.getByTestId('teacher-me-reports').click();
    await page.getByTestId('reports-attendance').click();
  };
  await signIn(page, 'teacher@alnoor.test');
  await openReport();
  await page.getByRole('button', { name: /^الشعبة/ }).click();
  await page.getByRole('radio', { name: 'الصف التاسع · أ' }).click();
  await page.getByRole('button', { name: 'هذا الأسبوع' }).click();
  await expect(page.getByText('تالا عماد الصالح').last()).toBeVisible();
  const lastDay = page.getByTestId('range-to');
  // Only the click is passed on; saveDocument decides when it happens, after it has begun to
  // listen.
  const save = () => page.getByTestId('pdf-export-attendance').click();
  expect(await saveDocument(page, save)).toEqual({
    name: 'attendance-report-2026-10-10_2026-10-12.pdf',
    sheets: 1,
  });

  await institute.setClock(NEXT_DAY);
  // The institute and the browser page have separate clocks, so both are moved. The range must
  // then end on the 13th in the open page, before any reload.
  await page.clock.fastForward('24:00:00');
  await expect(lastDay).toHaveAccessibleName('إلى تاريخ: 13 تشرين الأول 2026');
  // The reload discards what the page held in memory, so the section shown afterwards has to come
  // from something that was kept.
  await page.reload();
  await openReport();
  await expect(page.getByRole('button', { name: 'الشعبة: الصف التاسع · أ' })).toBeVisible();
  await expect(lastDay).toHaveAccessibleName('إلى تاريخ: 13 تشرين الأول 2026');
  await expect(page.getByText('تالا عماد الصالح').last()).toBeVisible();
});

test("the year's report is generated, downloaded and printed, and archiving the year replaces it", async ({
  page,
  institute,
}) => {
  const openYears = async () => {
    await page.getByRole('tab', { name: 'المكتب' }).click();
    await page.getByTestId('admin-home-reports').click();
    await page.getByTestId('reports-years').click();
  };
  const year = page.getByTestId('year-report-alnoor-year-current');
  await signIn(page, 'admin@alnoor.test');
  await openYears();
  await year.click();
  await page.getByRole('button', { name: 'توليد', exact: true }).click();
  await expect(year).toContainText('2026-10-12');
  await year.click();
  await page.getByTestId('year-section-ninth-a').click();
  await expect(page.getByText('آدم ناصر الزعبي')).toBeVisible();
  const share = () => page.getByRole('button', { name: 'تصدير PDF ومشاركته' }).click();
  expect(await saveDocument(page, share)).toEqual({ name: 'year-report-2026-2027.pdf', sheets: 4 });
  await page.getByRole('button', { name: 'طباعة' }).click();
  // Printing puts the document into a frame with a blob address. The frame is looked for again
  // after signing out, when none may be left, so the next person on this device doesn't inherit
  // the report.
  const printed = page.locator('iframe[src^="blob:"]');
  await expect(printed).toBeAttached({ timeout: 60_000 });
  await page.getByRole('tab', { name: 'المكتب' }).click();
  await page.getByTestId('admin-home-profile').click();
  await page.getByTestId('account-profile-security').click();
  await page.getByRole('button', { name: 'خروج', exact: true }).click();
  await expect(page.getByTestId('login-submit')).toBeVisible();
  await expect(printed).toHaveCount(0);

  // The later date is what tells the two reports apart: the row showed 2026-10-12 after the first
  // generation and must show 2026-10-13 after archiving.
  await institute.setClock(NEXT_DAY);
  await logIn(page, 'admin@alnoor.test');
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-academic').click();
  await page.getByTestId('academic-years').click();
  await page.getByText(/· نشطة ·/).click();
  await page.getByRole('button', { name: 'أرشفة السنة' }).click();
  await page.getByRole('button', { name: 'تأكيد' }).click();
  await expect(page.getByText(/ما صار خارج العرض/)).toBeVisible();
  await page.getByRole('button', { name: 'حسناً' }).click();
  await page.reload();
  await openYears();
  await expect(year).toContainText('2026-10-13');
  await expect(year).toContainText('مؤرشفة');
});
