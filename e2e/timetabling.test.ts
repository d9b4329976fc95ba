/*
 * Drives the timetable screens in a browser through two long journeys, both entered by
 * `openTimetable` and steered mostly by accessible names. The first makes one teacher's hours too
 * few, follows the error back to that teacher, and then generates a timetable. The second
 * generates one, moves and pins a lesson, generates again, approves the result and reads it on a
 * teacher's page. Each step works on what the step before has saved, so the order can't be
 * changed.
 */
import type { Page } from '@playwright/test';

import { cutAnswer, expect, signIn, test } from './journey';

async function openTimetable(page: Page, email: string) {
  await signIn(page, email);
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-timetabling').click();
}

/**
 * A string has to match the whole name, because 'اعتماد' would otherwise also match 'اعتماد النسخة
 * النهائية', and a click fails on two matches. A pattern carries its own anchors.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' }).filter({ visible: true });

test('a teacher with too few hours holds up the whole school until the way from the error leads to them', async ({
  page,
}) => {
  const press = (name: string | RegExp) => button(page, name).click();
  // The narrowest phone.
  await page.setViewportSize({ width: 320, height: 640 });
  await openTimetable(page, 'admin@manara.test');
  await press(/^توفّر الأساتذة/);
  await page.getByPlaceholder('بحث باسم الأستاذ…').fill('ابتسام العيسى');
  await press(/العبء: 18 حصة · المتوفّر: 30 خانة/);
  // A locator is looked up anew at each use, so this one also finds the checkbox after 'إصلاح' has
  // led back to the teacher.
  const alwaysFree = page.getByRole('checkbox', { name: 'متوفّر كل الأيام كاملةً' }).filter({ visible: true });
  // The teacher has to give 18 periods and has 30 free. This click takes the full availability
  // away, and the same click after 'إصلاح' gives it back.
  await alwaysFree.click();
  await press('حفظ التوفّر');
  await press('حسناً');
  await page.goBack();

  await press('توليد جدول جديد');
  await expect(button(page, 'توليد الجدول')).toBeDisabled();
  await press('إصلاح');
  await alwaysFree.click();
  await press('حفظ التوفّر');
  await press('حسناً');
  await press('توليد الجدول');

  // The browser's back button asks for confirmation.
  await expect(page.getByText('جارٍ توليد الجدول…')).toBeVisible();
  await page.goBack();
  for (const name of ['إلغاء والخروج', 'متابعة التوليد']) {
    // Text that is cut off has a larger scrollWidth than clientWidth.
    const isWhole = ({ scrollWidth, clientWidth }: HTMLElement) => scrollWidth <= clientWidth;
    expect(await page.getByText(name, { exact: true }).evaluate(isWhole), name).toBe(true);
  }
  await press('متابعة التوليد');
  await expect(page.getByRole('heading', { name: 'جودة الجدول' })).toBeVisible({ timeout: 40_000 });
  await press('تصدير البرنامج PDF');
  await expect(page.getByRole('radio', { name: 'كل الشعب، 24 صفحة — صفحة لكل شعبة' })).toBeVisible();
});

test('a lesson moved on a bad line is where the server has it, stays pinned, and reaches its teacher', async ({
  page,
  openPhone,
}) => {
  const press = (name: string | RegExp) => button(page, name).click();
  const day = (name: string) => page.getByRole('tab', { name: new RegExp(`^${name}`) }).filter({ visible: true });
  const period = (index: number) => page.getByTestId(`period-${index}`).filter({ visible: true });
  const lesson = page.getByTestId(/^period-/).filter({ visible: true, hasText: 'الرياضيات' });

  await openTimetable(page, 'admin@alnoor.test');
  await press(/^المنهاج/);
  // With one lesson a week, `lesson` matches a single element on its day. The digit is an Arabic
  // one, which the field has to understand.
  await page.getByLabel('الحصص الأسبوعية — الرياضيات').fill('١');
  await press('حفظ المنهاج (كل الصفوف)');
  await press('حسناً');
  await page.goBack();
  await press('توليد جدول جديد');
  await press('توليد الجدول');
  await press('تعديل الجدول');

  // Moves the first section's lesson to the end of Monday, wherever it is.
  for (const name of ['الأحد', 'الاثنين', 'الثلاثاء', 'الأربعاء', 'الخميس']) {
    await day(name).click();
    // isVisible answers at once instead of waiting, so the loop stays on the first day that shows
    // the lesson.
    if (await lesson.isVisible()) break;
  }
  await lesson.click();
  await day('الاثنين').click();
  await expect(period(6)).toHaveAccessibleDescription('يمكن نقل الحصة إلى هنا');
  // The server moves the lesson, but the answer is lost.
  await cutAnswer(page, '**/entries/*');
  await period(6).click();
  await expect(page.getByText('تعذّر نقل الحصة')).toBeVisible();
  await press('حسناً');
  // The app has just reported a failure, so only the server's state can put the lesson here.
  await expect(period(6)).toContainText('الرياضيات');

  await lesson.press('Shift+F10');
  await press('📌 تثبيت');
  await expect(lesson).toHaveAccessibleDescription('مثبّتة');
  await press('إعادة توليد مع الحفاظ على المثبّتات');
  await press('توليد الجدول');
  await press('تعديل الجدول');
  await day('الاثنين').click();
  await expect(period(6)).toContainText('الرياضيات');
  await press('اعتماد النسخة النهائية');
  await press('اعتماد');
  await expect(page.getByText('كُتبت 2 حصة في جدول الحصص.')).toBeVisible();
  // A count of 0 passes at once on a page that is still loading, so the success message is awaited
  // first.
  await expect(page.getByText(/^الخطة معتمدة/)).toHaveCount(0);
  await expect(page.getByRole('alert')).toHaveCount(0);

  const teachersPhone = await openPhone();
  await signIn(teachersPhone, 'teacher@alnoor.test');
  await teachersPhone.getByRole('tab', { name: 'أنا' }).click();
  await button(teachersPhone, /^جدولي/).click();
  // The row is picked by its time, so the right subject at another hour would not pass.
  await expect(teachersPhone.getByTestId(/^today-class-/).filter({ hasText: '12:30' })).toContainText('الرياضيات');
});
