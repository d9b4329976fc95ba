/*
 * Follows one paper from the archivist's upload to a guardian's download. The archivist picks two
 * students by hand and sends the PDF over a connection that breaks once. The guardian then looks
 * for it under each child on a second phone. The title ties the steps together: it names the
 * uploaded file, fills the title field, finds the list entry and names the download.
 */
import { readFile } from 'node:fs/promises';

import { cutAnswer, expect, signIn, test } from './journey';

const TITLE = 'استمارة المسابقة';
/**
 * The downloaded bytes are compared with this buffer at the end, so a file changed on its way
 * fails the test.
 */
const form = Buffer.from('%PDF-1.4\nThe form of the competition\n%%EOF\n');

test('a document for chosen students opens for them and their guardians, for nobody else', async ({
  page,
  openPhone,
  institute,
}) => {
  await signIn(page, 'archivist@alnoor.test');
  await page.getByRole('tab', { name: 'الأوراق' }).click();
  await page.getByTestId('upload-document').click();
  // Waiting begins before the click, because a chooser that opened earlier would be missed.
  const choosing = page.waitForEvent('filechooser');
  await page.getByTestId('document-file').click();
  // The upper-case ending is deliberate input: the title must come out without it, and the
  // download must end in ".pdf".
  await (await choosing).setFiles({ name: `${TITLE}.PDF`, mimeType: 'application/pdf', buffer: form });
  await expect(page.getByTestId('document-title')).toHaveValue(TITLE);

  // One is found by a search, the other by the grade: the first stays chosen.
  await page.getByTestId('document-scope-STUDENTS').click();
  await page.getByTestId('document-student-search').fill('جنى');
  await page.getByText('جنى وليد الحموي').click();
  await page.getByTestId('document-student-search').fill('');
  await page.getByRole('dialog').getByText('بكالوريا علمي', { exact: true }).click();
  await expect(page.getByText('جنى وليد الحموي')).toBeHidden();
  await page.getByText('ريم جهاد العلي').click();
  await expect(page.getByText('سيراها 2 طالباً مختاراً.')).toBeVisible();

  // The server gets it, but the connection breaks before the answer.
  await cutAnswer(page, '**/student-documents');
  await page.getByTestId('upload-document-send').click();
  await expect(page.getByText(/تعذّر الاتصال بالخادم/)).toBeVisible();
  await institute.setClock('2026-10-12T08:32:00+03:00');
  await page.getByTestId('upload-document-send').click();
  await expect(page.getByTestId('upload-document-sheet')).toBeHidden();
  // The paper was sent twice. A single entry shows that the second press didn't store another
  // copy.
  await expect(page.getByText(TITLE, { exact: true })).toHaveCount(1);

  // Only the second of the guardian's two children gets it.
  const guardian = await openPhone();
  await signIn(guardian, 'guardian@alnoor.test');
  await guardian.getByRole('button', { name: 'كريم وليد الحموي' }).click();
  await guardian.getByRole('tab', { name: 'الحقيبة' }).click();
  await expect(guardian.getByText('تعليمات الدوام')).toBeVisible();
  // toBeHidden also passes while a list is still loading. The other paper, awaited just before,
  // shows that this child's list is there.
  await expect(guardian.getByText(TITLE, { exact: true })).toBeHidden();
  await guardian.getByTestId('switch-child').filter({ visible: true }).click();
  await guardian.getByTestId('child-student-2').click();

  const coming = guardian.waitForEvent('download');
  await guardian.getByText(TITLE, { exact: true }).click();
  const download = await coming;
  expect(download.suggestedFilename()).toBe(`${TITLE}.pdf`);
  expect(await readFile(await download.path())).toEqual(form);
});
