/*
 * Checks that typed text and running requests are not lost unnoticed when the user changes tabs,
 * scrolls or closes the page. Two helpers open a form and return one of its text fields, so that
 * the same test can run on either form. The closing tests let the page run its beforeunload
 * handlers and watch whether a dialog comes up.
 */
import type { Page } from '@playwright/test';

import { expect, signIn, test } from './journey';

const openEventForm = async (page: Page) => {
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-calendar').click();
  await page.getByRole('button', { name: 'حدث جديد' }).filter({ visible: true }).click();
  return page.getByRole('textbox', { name: 'العنوان' });
};

const openStudentForm = async (page: Page) => {
  await page.getByRole('tab', { name: 'المستخدمون' }).click();
  await page.getByTestId('students-add').click();
  return page.getByTestId('student-firstName');
};

const forms: [name: string, open: (page: Page) => Promise<ReturnType<Page['getByTestId']>>][] = [
  ['an event', openEventForm],
  ['a student', openStudentForm],
];

for (const [name, open] of forms) {
  test(`the half-filled form of ${name} is kept while another tab is open`, async ({ page }) => {
    await signIn(page, 'admin@alnoor.test');
    const field = await open(page);
    await field.fill('سامر');
    await page.getByRole('tab', { name: 'اليوم' }).click();
    // This would also pass if the field were gone altogether. The value read after going back is
    // what proves that the form was kept.
    await expect(field).toBeHidden();
    await page.goBack();
    await expect(field).toHaveValue('سامر');
  });
}

test('scrolling the page keeps the focus in the field, so that typing continues', async ({ page }) => {
  await signIn(page, 'admin@alnoor.test');
  const field = await openStudentForm(page);
  await field.hover();
  await field.pressSequentially('Sa');
  // Listening starts before the wheel turns and is awaited after it, so the event can't be missed.
  // It needs `capture`, because scrollend of an inner element doesn't bubble up to the document.
  const scrolled = page.evaluate(
    () => new Promise((end) => document.addEventListener('scrollend', () => end(true), { capture: true, once: true })),
  );
  await page.mouse.wheel(0, 60);
  await scrolled;
  // These keys go to whatever has the focus: 'Sa' becomes 'Samer' only if the field still has it.
  await page.keyboard.type('mer');
  await expect(field).toHaveValue('Samer');
});

test('closing the page asks for confirmation while something is being sent, also if its form was left', async ({
  page,
  institute,
}) => {
  await signIn(page, 'accountant@alnoor.test');
  await page.getByTestId('journal-new-IN').click();
  await page.getByTestId('entry-amount').fill('7000');
  await page.getByTestId('entry-category-DONATION').click();
  await page.getByTestId('entry-description').fill('تبرّع للملعب');
  // Five seconds keep the request under way while the form is left and the page is closed.
  await institute.slowDown('POST', '/finance/cash-entries', 5000);
  await page.getByTestId('entry-submit').click();
  await page.getByTestId('header-back-button').last().click();
  await expect(page.getByTestId('entry-submit')).toHaveCount(0);
  // The wait has to begin before the page is closed, or the dialog could come too early to be
  // seen.
  const question = page.waitForEvent('dialog');
  await page.close({ runBeforeUnload: true });
  await (await question).dismiss();
});

test('closing the page asks for confirmation if a form has unsaved text, but not for a search', async ({ page }) => {
  await signIn(page, 'admin@alnoor.test');
  const field = await openStudentForm(page);
  await field.fill('سامر');
  const question = page.waitForEvent('dialog');
  await page.close({ runBeforeUnload: true });
  await (await question).dismiss();
  // Without text the form has nothing to lose, so the second half starts with the searches alone.
  await field.fill('');

  await page.goBack();
  await page.getByTestId('students-search').fill('سامر');
  await page.getByRole('tab', { name: 'المكتب' }).click();
  await page.getByTestId('admin-home-audit').click();
  await page.getByTestId('audit-log-action').fill('create');
  const questions: string[] = [];
  page.on('dialog', (dialog) => {
    questions.push(dialog.type());
    void dialog.accept();
  });
  // With runBeforeUnload, close() doesn't wait until the page is gone. The close event does, and
  // by then any question would be in the list.
  await Promise.all([page.waitForEvent('close'), page.close({ runBeforeUnload: true })]);
  expect(questions).toEqual([]);
});
