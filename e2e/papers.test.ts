/*
 * Follows an answer key through upload, publication and withdrawal on three phones: the
 * archivist's, the teacher's and the student's. Publication depends on the marks, so it is tried
 * once before and once after the teacher enters the missing one. The archivist's and the student's
 * screens are left stale on purpose, to show that the server's state counts.
 */
import { readFile } from 'node:fs/promises';

import { expect, signIn, test } from './journey';

/**
 * Kept as a constant because the student's download is compared with it byte for byte.
 */
const SOLUTION = Buffer.from('%PDF-1.4\nThe solution of the oral exam\n%%EOF\n');

test('an answer key waits for the last mark, reaches the section as it was uploaded, and is gone when withdrawn', async ({
  page,
  openPhone,
}) => {
  const key = (action: string) => page.getByTestId(`paper-${action}-assessment-5`);
  await signIn(page, 'archivist@alnoor.test');
  await page.getByTestId('papers-filter-ALL').click();
  // The wait starts before the click, since an event that fires earlier would be missed. The
  // download below is awaited in the same way.
  const choosing = page.waitForEvent('filechooser');
  await key('upload').click();
  await (await choosing).setFiles({ name: 'حل السبر.pdf', mimeType: 'application/pdf', buffer: SOLUTION });
  const card = page.getByTestId('paper-assessment-5');
  await expect(card).toContainText('حل السبر.pdf');
  await expect(card).toContainText('العلامات: 2 من 3');
  // With 2 of 3 marks entered this must be refused. The teacher's mark for student 4 completes
  // them.
  await key('publish').click();
  await expect(page.getByRole('alert')).toHaveText('لا يمكن النشر قبل ظهور علامات كل طلاب الشعبة');

  const teacher = await openPhone();
  await signIn(teacher, 'teacher@alnoor.test');
  await teacher.getByRole('tab', { name: 'الدفتر' }).click();
  await teacher.getByTestId('assessment-assessment-5').click();
  await teacher.getByTestId('mark-student-4').fill('7');
  await teacher.getByTestId('roster-save').click();
  await expect(teacher.getByText('حُفظت الدرجات.')).toBeVisible();

  // The card still shows the old state, but the server decides.
  await key('publish').click();
  await expect(card).toContainText('منشورة');
  await expect(page.getByRole('alert')).toBeHidden();

  const student = await openPhone();
  await signIn(student, 'student@alnoor.test');
  await student.getByRole('tab', { name: 'السجلّ' }).click();
  const published = student.getByTestId('papers-card').getByText('سبر شفهي', { exact: true });
  const coming = student.waitForEvent('download');
  await published.click();
  const download = await coming;
  // The student gets the file under the assessment's title, not under the name it was uploaded
  // with.
  expect(download.suggestedFilename()).toBe('سبر شفهي.pdf');
  expect(await readFile(await download.path())).toEqual(SOLUTION);

  await key('withdraw').click();
  await expect(card).toContainText('جاهزة للنشر');
  // The student's list is stale: its link no longer works.
  await published.click();
  await expect(student.getByTestId('papers-card').getByRole('alert')).toBeVisible();
  await student.getByRole('tab', { name: 'اليوم' }).click();
  // Two minutes away from the tab make the list old enough to be loaded again on return.
  await student.clock.fastForward('02:00');
  await student.getByRole('tab', { name: 'السجلّ' }).click();
  await expect(student.getByTestId('papers-card')).toContainText('سبر القسمة');
  await expect(published).toBeHidden();
});
