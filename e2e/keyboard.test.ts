/*
 * Signs in with the pointer, then works through the admin's and a guardian's screens by key
 * presses and checks where the focus lands. `reach` and `press` go on from wherever the focus is
 * and fail when nothing has it, so each step also tests what the step before left behind. That
 * makes the order of the steps part of the test: a form is filled in the direction Tab travels,
 * and a closed dialog must hand the focus back before the next key. The last two tests watch lists
 * that shrink or are replaced under the focus.
 */
import type { Page } from '@playwright/test';

import { expect, signIn, test } from './journey';
import { openTab, press, reach } from './keys';

/**
 * A new screen has to put the focus on its own title, so that the next Tab starts there. `last()`
 * settles which heading is meant if an earlier one with the same title is still in the document.
 */
const opened = (page: Page, title: string | RegExp) =>
  expect(page.getByRole('heading', { level: 1, name: title }).last()).toBeFocused();
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).filter({ visible: true });
/**
 * Asks only that the message is attached, not visible: a status region is there to be announced
 * and may take up no room on the screen.
 */
const told = (page: Page, text: string | RegExp) =>
  expect(page.getByRole('status').filter({ hasText: text }).last()).toBeAttached();

/**
 * Picks a choice by searching for it. `keyboard.type` writes to whatever has the focus, so the
 * search box must have it before the first letter is sent, or the text would go astray.
 */
async function choose(page: Page, field: RegExp, text: string) {
  await press(button(page, field));
  await expect(page.getByRole('textbox', { name: 'بحث' })).toBeFocused();
  await page.keyboard.type(text);
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
}

test('by keyboard alone a student is enrolled, a day is marked with an excuse, and a payment is taken', async ({
  page,
}) => {
  // Triples the time limit, since each Tab on the way to a control is a round trip to the browser.
  test.slow();
  // As small as a desktop browser's page at 400 % zoom.
  await page.setViewportSize({ width: 320, height: 256 });
  await signIn(page, 'admin@alnoor.test');
  await opened(page, 'اليوم');
  await openTab(page, 'المستخدمون');
  await press(page.getByTestId('students-add'));
  await opened(page, 'طالب جديد');
  // Listed in the order in which Tab is expected to meet the fields, because `reach` moves only
  // forwards and gives up after 60 presses.
  const fields = [
    ['firstName', 'ليلى'],
    ['lastName', 'الخطيب'],
    ['fatherName', 'سامي'],
    ['motherName', 'ندى'],
  ] as const;
  for (const [field, text] of fields) {
    await reach(page.getByTestId(`student-${field}`));
    await page.keyboard.type(text);
  }
  await press(button(page, /^تاريخ الميلاد/));
  await press(page.getByTestId('cal-day-2026-10-12'));
  await press(page.getByTestId('student-gender-MALE'));
  // The press before has chosen MALE and left the focus inside the group. Tab would leave the
  // group, so an arrow key moves on to the other choice, which is the one that gets saved.
  await press(page.getByTestId('student-gender-FEMALE'), 'ArrowLeft');
  await choose(page, /^الصف:/, 'تاسع');
  await choose(page, /^الشعبة/, 'أ');
  for (const [field, text] of [
    ['phone', '944123123'],
    ['email', 'laila@alnoor.test'],
    ['password', 'sample-pass'],
  ] as const) {
    await reach(page.getByTestId(`student-${field}`));
    await page.keyboard.type(text);
  }
  await press(page.getByTestId('student-submit'));
  await told(page, 'تم الحفظ.');
  // The form is gone after saving, so the focus must return to the button that opened it. The next
  // `openTab` also sets out from here.
  await expect(page.getByTestId('students-add')).toBeFocused();

  await openTab(page, 'الدراسة');
  await press(page.getByTestId('admin-home-attendance-admin'));
  await press(page.getByTestId('attendance-DailyAttendanceOversight'));
  await press(page.getByTestId('grade-grade-ninth'));
  await press(page.getByTestId('section-ninth-a'));
  await press(page.getByTestId('open-section-roster'));
  const adam = page.getByRole('radiogroup', { name: 'آدم ناصر الزعبي' });
  // Of a radio group only the element with tabindex 0 is a Tab stop. Tab leads there first, and
  // the arrow key then goes on to the excused status, whose reason has to be saved before the day
  // is.
  await reach(adam.locator('[tabindex="0"]'));
  await press(page.getByTestId('status-student-3-EXCUSED'), 'ArrowLeft');
  await press(button(page, 'سفر'));
  await press(page.getByTestId('excuse-save'));
  await press(page.getByTestId('save-day'));
  await told(page, 'محفوظ');

  await openTab(page, 'المكتب');
  await press(page.getByTestId('admin-home-finance'));
  await press(page.getByTestId('home-collect'));
  await press(page.getByTestId('fees-collect-student-3'));
  await press(page.getByTestId('payment-submit'));
  await told(page, /^تم تسجيل الدفعة: /);
  await expect(page.getByTestId('payment-open-receipt')).toBeFocused();
});

test('by keyboard alone a timetable is made and a lesson moved', async ({ page }) => {
  test.slow();
  await signIn(page, 'admin@alnoor.test');
  await openTab(page, 'الدراسة');
  await press(page.getByTestId('admin-home-timetabling'));
  await press(button(page, /^المنهاج/));
  await reach(page.getByLabel('الحصص الأسبوعية — الرياضيات'));
  await page.keyboard.type('1');
  await press(button(page, 'حفظ المنهاج (كل الصفوف)'));
  await press(button(page, 'حسناً'));
  await press(button(page, 'رجوع'));
  await press(button(page, 'توليد جدول جديد'));
  await press(button(page, 'توليد الجدول'));
  await press(button(page, 'تعديل الجدول'));

  // Must match at most one visible period, since `isVisible` and `press` throw when a locator
  // finds several. One weekly maths lesson, as typed above, fits that.
  const lesson = page.getByTestId(/^period-/).filter({ visible: true, hasText: 'الرياضيات' });
  const days = page.getByRole('tab', { name: /^(الأحد|الاثنين|الثلاثاء|الأربعاء|الخميس)/ }).filter({ visible: true });
  await reach(days.first());
  // The day on which the lesson was placed isn't known beforehand, so the days are opened in turn:
  // the arrow key moves to the next tab and Enter opens it. A lesson on the third day takes two
  // rounds when the first day is open at the start.
  while (!(await lesson.isVisible())) {
    await page.keyboard.press('ArrowLeft');
    await page.keyboard.press('Enter');
  }
  const free = page.getByTestId('period-6').filter({ visible: true });
  // Moving takes two presses: the first picks the lesson, the second names the period it goes to.
  await press(lesson);
  await press(free);
  await expect(free).toContainText('الرياضيات');
});

test('a turned page, a deleted row and the selection bar leave the focus where the work goes on', async ({ page }) => {
  await signIn(page, 'admin@alnoor.test');
  await openTab(page, 'المستخدمون');
  await page.getByTestId('people-view-accounts').click();
  const rows = page.getByTestId(/^user-alnoor-/).filter({ visible: true });
  const row = (index: number) => rows.nth(index).getByRole('button').first();

  const next = page.getByTestId('pager-next');
  // Set directly, because the test is about where the focus goes afterwards, not about the way to
  // the pager.
  await next.focus();
  await expect(rows).toHaveCount(50);
  await expect(next).toBeInViewport();
  await page.keyboard.press('Enter');
  // Waiting for the 15 rows of the second page matters: before that, Tab would act on the old page
  // of 50. A single Tab must then lead to the first row, so turning the page has to put the focus
  // just ahead of the rows.
  await expect(rows).toHaveCount(15);
  await page.keyboard.press('Tab');
  await expect(row(0)).toBeFocused();

  await press(button(page, /^حذف /).nth(1));
  await expect(page.getByRole('dialog', { name: 'تأكيد الحذف' })).toHaveAccessibleDescription(/^سيُحذف .* نهائياً/);
  await press(button(page, 'احذف نهائياً'));
  await expect(rows).toHaveCount(14);
  // After one of the 15 rows is deleted, the focus belongs on the second row of the 14 that
  // remain, and not back at the top of the page.
  await expect(row(1)).toBeFocused();

  await reach(page.getByTestId('users-start-selection'), 'Shift+Tab');
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('selection-exit')).toBeFocused();
});

test('when a notification that was read leaves the unread ones, the next has the focus', async ({ page }) => {
  await signIn(page, 'guardian@alnoor.test');
  await press(button(page, /^الإشعارات/));
  await press(page.getByTestId('notifications-filter-unread'));
  const unread = page.getByTestId(/^notification-notification/);
  await expect(unread).toHaveCount(12);
  // Noted by its id before anything is read, because positions shift: once the first of the 12 is
  // gone, the one at index 1 is at index 0.
  const next = await unread.nth(1).getAttribute('data-testid');
  await press(unread.first());
  await expect(unread).toHaveCount(11);
  await page.keyboard.press('Escape');
  await expect(page.getByTestId(next!)).toBeFocused();
});
