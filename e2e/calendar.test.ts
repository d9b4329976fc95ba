/*
 * Takes calendar events through their whole life, once by pointer with a student's phone as the
 * reader and once by keyboard alone. The administrator creates an event in a form with date
 * windows, then edits or deletes it, and the views by list and by month must follow. The dates are
 * counted from 12 October 2026, the day on which the phones start.
 */
import type { Page } from '@playwright/test';

import { expect, signIn, test } from './journey';
import { openTab, press, reach } from './keys';

/**
 * Filters by visibility because a screen below can stay mounted with a button of the same name,
 * and a click refuses two matches.
 */
const inFront = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).filter({ visible: true });

test('an exam of one section reaches its student, not the others, and follows its changes', async ({
  page,
  openPhone,
}) => {
  await signIn(page, 'admin@alnoor.test');
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-calendar').click();
  await inFront(page, 'حدث جديد').click();
  await page.getByRole('textbox', { name: 'العنوان' }).fill('مذاكرة الفيزياء');
  await page.getByRole('radio', { name: 'امتحان' }).click();
  // Going back closes only the window, and the form keeps its text.
  await inFront(page, /^تاريخ البداية/).click();
  // The window has to be open before going back, or the step would leave the form itself.
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByRole('textbox', { name: 'العنوان' })).toHaveValue('مذاكرة الفيزياء');
  for (const field of ['تاريخ البداية', 'تاريخ النهاية']) {
    // The button's name goes on with the chosen date after the label, so just its beginning is
    // matched.
    await inFront(page, new RegExp(`^${field}`)).click();
    await page.getByTestId(field === 'تاريخ البداية' ? 'cal-day-2026-10-20' : 'cal-day-2026-10-22').click();
  }
  await page.getByRole('radio', { name: 'الصف التاسع · أ' }).click();
  await page.getByTestId('event-submit').click();
  await page.getByRole('button', { name: 'مذاكرة الفيزياء' }).click();
  await expect(page.getByText('20 – 22 تشرين الأول 2026').filter({ visible: true })).toBeVisible();

  await inFront(page, 'تعديل').click();
  await page.getByRole('textbox', { name: 'العنوان' }).fill('مذاكرة الفيزياء الأولى');
  await page.getByTestId('event-submit').click();
  await expect(page.getByRole('heading', { name: 'مذاكرة الفيزياء الأولى' })).toBeVisible();
  // The edit touched the title alone, and the section must survive it.
  await expect(page.getByText('الشعبة: الصف التاسع · أ')).toBeVisible();

  const student = await openPhone();
  await signIn(student, 'student@alnoor.test');
  await student.getByRole('tab', { name: 'المواعيد' }).click();
  const exam = student.getByRole('button', { name: 'مذاكرة الفيزياء الأولى' });
  // From the 12th to the 20th is eight days. After the jump of 24 hours the open list has to count
  // again and say seven.
  await expect(exam).toContainText('بعد 8 أيام');
  await student.clock.fastForward('24:00:00');
  await expect(exam).toContainText('بعد 7 أيام');
  await student.getByTestId('calendar-mode-month').click();
  // The 21st is neither the first nor the last day of the exam, so this proves that the days in
  // between show it as well.
  await student.getByTestId('day-2026-10-21').click();
  await expect(student.getByText('أحداث 21 تشرين الأول')).toBeVisible();
  await expect(exam).toBeVisible();
});

test('an event is created, found in its month and deleted by keyboard alone', async ({ page }) => {
  // The next window has the focus while the previous one is still fading out.
  const dayIn = (window: string) => page.getByRole('dialog', { name: window }).getByTestId('cal-day-2026-10-12');
  await signIn(page, 'admin@alnoor.test');
  await openTab(page, 'الدراسة');
  await press(page.getByTestId('admin-home-calendar'));
  await press(inFront(page, 'حدث جديد'));
  await reach(page.getByRole('textbox', { name: 'العنوان' }));
  await page.keyboard.type('مذاكرة الفيزياء');
  await press(inFront(page, /^تاريخ البداية/));
  await press(dayIn('تاريخ البداية'));
  await press(inFront(page, /^تاريخ النهاية/));
  // The focus starts on the 12th and ArrowDown moves by a week, so Enter picks the 19th, which the
  // name of the field then confirms.
  await reach(dayIn('تاريخ النهاية'));
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(inFront(page, /^تاريخ النهاية/)).toHaveAccessibleName('تاريخ النهاية: 19 تشرين الأول 2026');
  await press(page.getByRole('button', { name: 'طالب/ة' }));
  await press(page.getByTestId('event-submit'));

  await reach(page.getByTestId('calendar-mode-agenda'));
  await press(page.getByTestId('calendar-mode-month'), 'ArrowLeft');
  await reach(page.getByTestId('day-2026-10-12'));
  // The month runs from right to left, so ArrowLeft goes forward: from the 12th to the 13th, and
  // ArrowDown then to the 20th.
  await page.keyboard.press('ArrowLeft');
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(page.getByText('أحداث 20 تشرين الأول')).toBeVisible();
  // ArrowRight goes back a day to the 19th, the last day of the event, and the space bar selects
  // it just as Enter did. The 20th lies outside the event.
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press(' ');
  await press(page.getByRole('button', { name: 'مذاكرة الفيزياء' }));
  await press(inFront(page, 'حذف'));
  // The button that asks for the deletion and the one that confirms it have the same name, so this
  // one is looked up inside the window.
  await press(page.getByRole('dialog').getByRole('button', { name: 'حذف' }));
  // After the deletion the month still has the 19th selected, now without the event.
  await expect(page.getByText('أحداث 19 تشرين الأول')).toBeVisible();
  await expect(page.getByRole('button', { name: 'مذاكرة الفيزياء' })).toHaveCount(0);
});
