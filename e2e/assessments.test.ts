/*
 * Follows marks and behavioural notes from the person who writes them to the people who read them.
 * A teacher and a secretary fill in rosters, an administrator approves the change of an old mark,
 * and a note passes from a teacher to a guardian. Time rules are tested by moving the institute's
 * clock, and reader and writer use separate phones that meet only through the server. A reader's
 * screen is therefore refreshed or reloaded before it is expected to show a change.
 */
import { expect, signIn, test } from './journey';

/** In the middle of a lesson of section A. */
const LESSON = '2026-10-12T10:00:00+03:00';
/**
 * The same day, six hours after LESSON, when no lesson is under way any more.
 */
const AFTERNOON = '2026-10-12T16:00:00+03:00';

test('a teacher marks part of the section in the lesson under way, and the rest when the time for changes is over', async ({
  page,
  institute,
}) => {
  await institute.setClock(LESSON);
  await signIn(page, 'teacher@alnoor.test');
  await page.getByTestId('now-new-assessment').click();
  await page.getByTestId('pick-kind-type-quiz').click();
  await page.getByTestId('assessment-title').fill('مذاكرة الكسور');
  await page.getByTestId('assessment-create').click();
  await page.getByTestId('mark-student-3').fill('17');
  // Enter hands the focus to the next student of the roster, so a teacher can type mark after mark
  // without touching the fields.
  await page.getByTestId('mark-student-3').press('Enter');
  const next = page.getByTestId('mark-student-4');
  await expect(next).toBeFocused();
  // On a slow phone the first digit can arrive before the field has handled its focus event.
  await next.evaluate((field) => {
    // The three calls run in one task, so nothing can be rendered between the focus and the digit.
    // The '2' typed afterwards must be added to the '1': a field that selected or reset its text
    // too late would hold '2' instead of '12'.
    field.blur();
    field.focus();
    document.execCommand('insertText', false, '1');
  });
  await page.keyboard.type('2');
  await expect(next).toHaveValue('12');
  await page.getByTestId('roster-save').click();
  await expect(page.getByText('حُفظت الدرجات.')).toBeVisible();
  await page.getByTestId('roster-done').click();
  const card = page.getByRole('button', { name: 'مذاكرة الكسور' });
  // Students 3 and 4 have marks and student 1 has none yet, hence two of three.
  await expect(card).toContainText('2/3');

  // The mark book stays open under another tab while the lesson ends.
  await expect(page.getByTestId('assessments-new-now')).toBeVisible();
  await page.getByRole('tab', { name: 'أنا' }).click();
  // Server and page have separate clocks, so both move. Setting the system time fires no timers,
  // which means that the button has to disappear because the tab is opened again, not because a
  // timer ran out.
  await institute.setClock(AFTERNOON);
  await page.clock.setSystemTime(AFTERNOON);
  await page.getByRole('tab', { name: 'الدفتر' }).click();
  await expect(page.getByTestId('assessments-new-now')).toBeHidden();

  // Exactly a week after LESSON. Just the server's clock moves, so the refusal below comes from
  // the server while the page still believes in the earlier afternoon.
  await institute.setClock('2026-10-19T10:00:00+03:00');
  await card.click();
  // A first mark is still accepted this late; the limit concerns the change of one that exists,
  // such as the 17 of student 3 below.
  await page.getByTestId('mark-student-1').fill('15');
  await page.getByTestId('roster-save').click();
  await expect(page.getByText('حُفظت الدرجات.')).toBeVisible();
  await page.getByTestId('mark-student-3').fill('18');
  await page.getByTestId('roster-save').click();
  await expect(page.getByText(/^انتهت مهلة تعديل علامة آدم ناصر الزعبي/)).toBeVisible();
  await page.getByTestId('roster-done').click();
  // The refused change leaves the old mark in place, and with the 15 of student 1 all three
  // students are marked.
  await expect(card).toContainText('3/3');
});

test('a secretary marks for a teacher whose assessments are far from the latest of a large school', async ({
  page,
}) => {
  await signIn(page, 'secretary@manara.test');
  await page.getByRole('tab', { name: 'نيابة' }).click();
  await page.getByTestId('secretary-acting-teacher').click();
  await page.getByTestId('secretary-teacher-row-manara-teacher-1').click();
  await page.getByTestId('secretary-hub-my-assessments').click();
  // Evaluated at each use, so the positions count the fields shown at that moment and shift when
  // the list is filtered.
  const marks = page.getByTestId(/^mark-manara/);

  // A secretary may change old marks.
  await page.getByRole('button', { name: 'امتحان الشهر الأول' }).first().click();
  await marks.first().fill('99');
  await page.getByTestId('roster-save').click();
  await expect(page.getByText('حُفظت الدرجات.')).toBeVisible();
  await page.getByTestId('roster-done').click();

  await page.getByTestId('assessments-new').click();
  // The second tap of a double tap must not press the kind that appears under the finger.
  await page
    .getByTestId(/^pick-section-/)
    .nth(1)
    .dblclick();
  await page.getByTestId('pick-kind-type-exam').click();
  await page.getByTestId('assessment-title').fill('امتحان الفصل');
  await page.getByTestId('assessment-create').click();
  // A student with a mark disappears from this filtered list, and the next field keeps the focus.
  await page.getByTestId('roster-todo').click();
  // All 25 students are unmarked, and this is the twentieth field. Once it has a mark and Enter is
  // pressed it leaves the list, so 24 remain.
  await marks.nth(19).fill('88');
  await marks.nth(19).press('Enter');
  await expect(marks).toHaveCount(24);
  // Typed without choosing a field: the 77 lands wherever the focus went. If the focus had
  // vanished together with the marked student, the card would end at 1/25 instead of 2/25.
  await page.keyboard.type('77');
  await page.getByTestId('roster-save').click();
  await expect(page.getByText('حُفظت الدرجات.')).toBeVisible();
  await page.getByTestId('roster-done').click();
  await expect(page.getByRole('button', { name: 'امتحان الفصل' })).toContainText('2/25');
});

test("the change of an old mark that the administrator approves moves the student's average", async ({
  page,
  openPhone,
}) => {
  const student = await openPhone();
  await signIn(student, 'student@alnoor.test');
  await student.getByRole('tab', { name: 'السجلّ' }).click();
  // The screen below, which is still mounted, shows the average as well.
  const average = (text: string) => student.getByText(text).filter({ visible: true });
  // The old average has to be seen first, as otherwise the final value would not prove that the
  // approval changed anything.
  await expect(average('82.19%')).toBeVisible();

  await signIn(page, 'admin@alnoor.test');
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-assessments').click();
  await page.getByTestId('assessments-approve').click();
  await page.getByTestId('approve-mark').fill('00000001-0000-4000-8000-000000000011');
  await page.getByRole('button', { name: 'موافقة وتطبيق العلامة' }).click();
  // Waits until the new mark is applied. A refresh on the student's phone before that could fetch
  // the old average again.
  await expect(page.getByText('العلامة الحالية: 20')).toBeVisible();

  await student.getByRole('button', { name: 'تحديث', exact: true }).filter({ visible: true }).click();
  await expect(average('84.06%')).toBeVisible();
});

test('a note reaches the guardian, in the list and as a notification, once it is made visible', async ({
  page,
  openPhone,
}) => {
  const text = 'نسي كتابه للمرة الثالثة.';
  await signIn(page, 'teacher@alnoor.test');
  await page.getByRole('tab', { name: 'أنا' }).click();
  await page.getByText('الملاحظات السلوكية').click();
  await page.getByTestId('notes-add').click();
  // The option is matched by part of its text, so a student can be picked by the beginning of a
  // row that says more than the name.
  const choose = async (field: string, option: string | RegExp) => {
    await page.getByRole('button', { name: `${field}: اختر…` }).click();
    await page.getByRole('dialog').getByText(option).click();
  };
  await choose('الشعبة', 'الصف التاسع · أ');
  await choose('الطالب', /^كريم وليد الحموي/);
  await page.getByTestId('note-category-تحذير').click();
  await page.getByTestId('note-text').fill(text);
  // This is a toggle that starts as visible: the first press hides the note from the guardian, and
  // the press during the later edit shows it again.
  await page.getByTestId('note-visible').click();
  await page.getByRole('button', { name: 'حفظ الملاحظة' }).click();
  const note = page.getByRole('button', { name: 'كريم وليد الحموي، تحذير' });
  await expect(note).toContainText('غير مرئية لوليّ الأمر');

  const guardian = await openPhone();
  await signIn(guardian, 'guardian@alnoor.test');
  const openNotifications = () =>
    guardian
      .getByRole('button', { name: /^الإشعارات/ })
      .filter({ visible: true })
      .click();
  const notification = guardian.getByText('ملاحظة سلوكية عن كريم وليد الحموي: تحذير');
  const openChild = () => guardian.getByRole('button', { name: 'كريم وليد الحموي' }).click();
  await openChild();
  // A check for hidden text passes at once on a page that is still loading. The card is awaited
  // first, and likewise the heading of the notifications, so that the absence means something.
  await expect(guardian.getByTestId('behavioral-notes-card')).toBeVisible();
  await expect(guardian.getByText(text)).toBeHidden();
  await openNotifications();
  await expect(guardian.getByRole('heading', { name: 'الإشعارات' })).toBeVisible();
  await expect(notification).toBeHidden();

  await note.click();
  await page.getByRole('button', { name: 'تعديل' }).click();
  await page.getByTestId('note-visible').click();
  await page.getByRole('button', { name: 'حفظ التعديلات' }).click();
  await expect(note).not.toContainText('غير مرئية لوليّ الأمر');
  // The reload returns the guardian to the list of children, which is why the child is opened
  // again.
  await guardian.reload();
  await openChild();
  await expect(guardian.getByTestId('behavioral-notes-card')).toContainText(text);
  await openNotifications();
  await expect(notification).toBeVisible();
});
