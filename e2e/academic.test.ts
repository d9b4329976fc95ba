/*
 * Drives the academic administration in a browser and checks what comes out at the far end. The
 * journeys start as an administrator in the same tab and then part: one builds a subject, a
 * teacher's assignment and lessons and reads them on that teacher's own page, one runs the wizard
 * for a new year while answers get lost, and one types into a search whose list changes. The
 * institute fixture holds the server's side, so its clock and its lost answers are arranged before
 * the step that depends on them.
 */
import { expect, signIn, test } from './journey';

/**
 * Ten o'clock lies inside the second lesson of LESSONS, after the end of the first and before the
 * start of the third, so one moment shows all three states. The offset pins the instant whatever
 * the time zone of the machine.
 */
const SATURDAY_AT_TEN = '2026-10-17T10:00:00+03:00';

/**
 * The states hold for SATURDAY_AT_TEN alone: 8:45 is past, 9:30 to 10:15 is running, 11:00 is to
 * come. The order counts too, because the last check compares the teacher's list item by item.
 */
const LESSONS = [
  { start: [8, 0], end: [8, 45], state: 'تمّت' },
  { start: [9, 30], end: [10, 15], state: 'جارية' },
  { start: [11, 0], end: [11, 45], state: 'قادمة' },
] as const;

test('a new subject, its teacher and three lessons reach the timetable of that teacher', async ({
  page,
  browser,
  institute,
}) => {
  const button = (name: string | RegExp) => page.getByRole('button', { name }).filter({ visible: true });
  // Works on a field that is still empty, since the button is found by the prompt after its label.
  // The exact match matters for short choices: the section 'ب' would otherwise match any option
  // that contains this letter.
  const choose = async (field: string, choice: string) => {
    await button(`${field}: اختر…`).click();
    await page.getByRole('dialog').getByRole('radio', { name: choice, exact: true }).click();
  };
  // Matches just the beginning of the button's name, so whatever follows the label doesn't matter.
  // For [9, 30] it presses hour 9, then minute 30, then confirms.
  const pickTime = async (field: string, [hour, minute]: readonly [number, number]) => {
    await button(new RegExp(`^${field}`)).click();
    await page.getByTestId(`time-hour-${hour}`).click();
    await page.getByTestId(`time-minute-${minute}`).click();
    await page.getByTestId('time-done').click();
  };

  await signIn(page, 'admin@alnoor.test');
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-academic').click();
  await page.getByTestId('academic-subjects-teachers').click();

  await page.getByTestId('subjects-teachers-new-subject').click();
  await choose('الاسم', 'الفيزياء');
  await button('حفظ').click();

  // The form asked for a name and the test never learns the new subject's id, so the block is
  // found by the code it shows. The locator is evaluated anew at each use and therefore also sees
  // the teacher added below.
  const physics = page.getByTestId(/^subject-block-/).filter({ hasText: 'PHYS' });
  await physics.getByRole('button', { name: 'إضافة أستاذ' }).click();
  await choose('المدرّس', 'خالد الدمشقي');
  await choose('الصف', 'الصف التاسع');
  await choose('الشعبة', 'ب');
  await button('حفظ').click();
  await expect(physics.getByRole('button', { name: 'أ. خالد الدمشقي، التاسع · ب' })).toBeVisible();

  await page.getByTestId('header-back-button').filter({ visible: true }).click();
  await page.getByTestId('academic-schedule').click();
  await page.getByTestId('schedule-section-ninth-b').click();
  // Each round opens a fresh form, which choose needs. Day 6 has to be the weekday of
  // SATURDAY_AT_TEN, or the lessons would be missing from the teacher's classes of today.
  for (const { start, end } of LESSONS) {
    await page.getByTestId('week-add-6').click();
    await choose('المادة', 'الفيزياء');
    await pickTime('وقت البداية', start);
    await pickTime('وقت النهاية', end);
    await button('حفظ').click();
  }
  await expect(page.getByTestId('week-day-6').getByRole('button', { name: /الفيزياء/ })).toHaveCount(LESSONS.length);

  const teachersPhone = await browser.newPage();
  // A page from browser.newPage has its own storage, so the administrator stays signed in on the
  // other one. The server and this page keep separate clocks, and both are set before the sign-in
  // loads anything.
  await institute.setClock(SATURDAY_AT_TEN);
  await teachersPhone.clock.install({ time: SATURDAY_AT_TEN });
  await signIn(teachersPhone, 'teacher@alnoor.test');
  await teachersPhone.getByRole('tab', { name: 'أنا' }).click();
  await teachersPhone.getByRole('button', { name: 'جدولي' }).click();
  // An array makes this check strict about number and order: exactly three classes, the first
  // matching the subject followed by 'تمّت'. The patterns leave the text in between open.
  await expect(teachersPhone.getByTestId(/^today-class-/)).toHaveText(
    LESSONS.map(({ state }) => new RegExp(`الفيزياء.*${state}`)),
  );
});

test('a new year is created once, though every request of its creation loses an answer', async ({
  page,
  institute,
}) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).filter({ visible: true }).click();
  await signIn(page, 'admin@alnoor.test');
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-academic').click();
  await page.getByTestId('academic-create-year').click();

  // The browser resends by itself, and the server refuses a second year, grade and section of the same name.
  for (const path of ['/academic-years', '/grades', '/sections']) await institute.loseAnswer('POST', path);
  await press('إنشاء السنة ← التالي');
  // The second tap must not create the sections of the next step, whose button is in the same place at this width.
  await page.setViewportSize({ width: 390, height: 844 });
  await page.getByRole('button', { name: 'التالي: الشعب' }).dblclick({ delay: 60 });
  // The double tap moved on by one step, and the wizard now goes back to pick 'تأسيس', which has
  // to end up as exactly one grade below.
  await press('الخطوة 2: الصفوف');
  await press('تأسيس');
  await press('التالي: الشعب');
  await press('إنشاء 4 شعبة ← التالي');
  await press(/^الصف التاسع · أ/);
  await page.getByTestId('wizard-assign-student-student-1').click();
  await page.getByTestId('wizard-assign-submit').click();
  await press('إنهاء — فتح هيكل السنة');

  await expect(page.getByText('2027-2028').filter({ visible: true })).toHaveCount(2);
  await expect(page.getByTestId(/^structure-grade-/).filter({ hasText: /^تأسيس/ })).toHaveCount(1);
  // The one student counted here is the one assigned to the ninth grade in the wizard.
  await expect(page.getByTestId('structure-grade-grade-ninth')).toContainText('2 شعب · 1 طالباً');
});

test('the search below the students of a section keeps the focus while each letter brings others', async ({ page }) => {
  // So high that nobody has to scroll a whole screen to the search.
  await page.setViewportSize({ width: 412, height: 1600 });
  await signIn(page, 'admin@manara.test');
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-academic').click();
  await page.getByTestId('academic-assign-students').click();
  for (const [field, choice] of [
    ['الصف', 'الصف التاسع'],
    ['الشعبة', 'أ'],
  ] as const) {
    await page.getByRole('button', { name: `${field}: اختر…` }).click();
    await page.getByRole('dialog').getByRole('radio', { name: choice, exact: true }).click();
  }
  const search = page.getByTestId('assign-search');
  // The field gets the focus once and the letters then go to whatever has it. If a new list took
  // the focus away after the first letter, the value would stay shorter than the word. Using fill
  // would set the text in one go and miss that.
  await search.pressSequentially('محمد', { delay: 100 });
  await expect(search).toHaveValue('محمد');
  await expect(search).toBeFocused();
});
