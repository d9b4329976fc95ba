/*
 * Checks attendance from the marking of a lesson or a day to the records that students, guardians
 * and teachers read. Some tests compare the requests the server received with what was tapped,
 * because the screen alone can't show what was sent. Others leave a screen open while the day
 * changes. The server and each phone have their own clock, so a test that moves time has to decide
 * which of them to move, and in what order.
 */
import type { Page } from '@playwright/test';

import { expect, type Institute, signIn, test } from './journey';

const IN_THE_LESSON = '2026-10-12T10:00:00+03:00';

/** The secretary opens the roster of the section's mathematics lesson of that day. */
async function openLesson(page: Page, institute: Institute, now: string, sectionId: string) {
  // Both clocks are set before the sign-in, so the first screens already load for that moment. The
  // steps after it depend on each other: the teacher to act for, then the section, then the
  // lesson.
  await institute.setClock(now);
  await page.clock.setSystemTime(now);
  await signIn(page, 'secretary@alnoor.test');
  await page.getByRole('tab', { name: 'نيابة' }).click();
  await page.getByTestId('secretary-acting-teacher').click();
  await page.getByText('خالد الدمشقي', { exact: true }).click();
  await page.getByTestId('secretary-hub-attendance').click();
  await page.getByTestId(`section-${sectionId}`).click();
  await page.getByRole('radio', { name: /الرياضيات/ }).click();
  await page.getByTestId('to-roster').click();
}

/**
 * Tells which status is chosen on the screen, not whether it is saved. It returns the assertion's
 * promise, so callers have to await it.
 */
const pressed = (page: Page, testId: string) =>
  expect(page.getByTestId(testId)).toHaveAttribute('aria-pressed', 'true');

test('taps during a slow save of a lesson are neither lost nor called saved', async ({ page, institute }) => {
  await openLesson(page, institute, IN_THE_LESSON, 'ninth-a');
  const save = page.getByTestId('save-lesson');
  await page.getByTestId('status-student-3-LATE').click();
  await page.getByTestId('status-student-4-ABSENT').click();
  // Has to be in place before the save, so that the following taps fall into the six seconds in
  // which the request is under way.
  await institute.slowDown('POST', '/attendance/bulk', 6000);
  await save.click();
  await page.getByTestId('status-student-4-PRESENT').click();
  await page.getByTestId('status-student-1-EXCUSED').click();
  // An excuse needs a reason before it counts as a status; it travels with the record as
  // excuseReason.
  await page.getByRole('button', { name: 'سفر' }).click();
  await page.getByTestId('excuse-save').click();
  // Two changes are open: student 4 went from absent to present after the save had begun, and
  // student 1 is new. Student 3 doesn't count, because the request under way already carries that
  // status.
  await expect(save).toHaveText('حفظ التعديلات (2)');
  await expect(page.getByText('حُفظ التعديل')).toBeHidden();

  await save.click();
  await expect(page.getByText('حُفظ التعديل')).toBeVisible();
  await pressed(page, 'status-student-3-LATE');
  await pressed(page, 'status-student-4-PRESENT');
  await pressed(page, 'status-student-1-EXCUSED');
  const requests = await institute.requests();
  const asked = requests.find(({ path }) => path === '/attendance/period');
  // The lesson and the day must be exactly these. Without such a request the value is undefined
  // and the check fails as well.
  expect(asked?.query).toEqual({ classScheduleId: 'lesson-1-1', date: '2026-10-12' });
  const sent = requests.filter(({ path }) => path === '/attendance/bulk');
  // Further fields in a body are ignored, but the lists must agree in length and order. That rules
  // out a third request, and also a second one that repeats student 3. The records stand in the
  // order of the taps.
  expect(sent.map(({ body }) => body)).toMatchObject([
    {
      records: [
        { studentId: 'student-3', status: 'LATE' },
        { studentId: 'student-4', status: 'ABSENT' },
      ],
    },
    {
      records: [
        { studentId: 'student-4', status: 'PRESENT' },
        { studentId: 'student-1', status: 'EXCUSED', excuseReason: 'سفر' },
      ],
    },
  ]);
});

test('a student without a fingerprint is unmarked until somebody marks the absence, which the family then reads', async ({
  page,
  institute,
  openPhone,
}) => {
  await openLesson(page, institute, '2026-10-13T08:30:00+03:00', 'ninth-b');
  const row = page.getByTestId('session-row-student-2');
  await expect(row).toContainText('لا بيانات');
  // No status may be preselected, or a save would record something that nobody has decided.
  await expect(row.locator('[aria-pressed=true]')).toHaveCount(0);
  // The word stands once in the row while it is merely the label of a button. Marking the absence
  // adds it a second time, as the count of two below shows.
  await expect(row.getByText('غائب')).toHaveCount(1);
  await page.getByTestId('status-student-2-ABSENT').click();
  await expect(row.getByText('غائب')).toHaveCount(2);
  await page.getByTestId('save-lesson').click();
  await expect(page.getByText('حُفظ التعديل')).toBeVisible();

  const guardiansPhone = await openPhone();
  // The guardian's phone has its own clock and needs the day set too; it runs ten minutes after
  // the marking.
  await guardiansPhone.clock.setSystemTime('2026-10-13T08:40:00+03:00');
  await signIn(guardiansPhone, 'guardian@alnoor.test');
  await guardiansPhone.getByRole('button', { name: 'جنى وليد الحموي' }).click();
  await guardiansPhone.getByRole('tab', { name: 'السجلّ' }).click();
  await guardiansPhone.getByTestId('record-view-attendance').click();
  await expect(guardiansPhone.getByText('13 تشرين الأول 2026 · غياب')).toBeVisible();
});

test('nobody is absent before the day begins, and a press on such a row explains it', async ({ page, institute }) => {
  // Half past six is before the student's day begins, which is what the refusal below depends on.
  await institute.setClock('2026-10-12T06:30:00+03:00');
  await signIn(page, 'admin@alnoor.test');
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByText('الدوام اليومي', { exact: true }).click();
  await page.getByTestId('attendance-DailyAttendanceOversight').click();
  await page.getByTestId('grade-grade-ninth').click();
  await page.getByTestId('section-ninth-a').click();
  await page.getByTestId('open-section-roster').click();

  await page.getByTestId('status-student-3-ABSENT').click();
  const row = page.getByTestId('day-row-student-3');
  // The ratio of 1 demands that the whole message is on the screen without scrolling, since a
  // message cut off at the edge would explain nothing.
  await expect(row.getByText(/لا يمكن تسجيل آدم .* غائباً قبل بداية دوامه/)).toBeInViewport({ ratio: 1 });
  // The refused tap must not count as a change. Present is accepted at the same hour: it clears
  // the message and raises the count to one.
  await expect(page.getByTestId('save-day')).toHaveText('حفظ الدوام (0)');
  await page.getByTestId('status-student-3-PRESENT').click();
  await expect(row.getByRole('alert')).toHaveCount(0);
  await expect(page.getByTestId('save-day')).toHaveText('حفظ الدوام (1)');
});

test('a roster left open overnight shows the next day in the morning', async ({ page, institute }) => {
  await signIn(page, 'secretary@alnoor.test');
  await page.getByRole('tab', { name: 'نيابة' }).click();
  await page.getByTestId('secretary-acting-teacher').click();
  await page.getByText('خالد الدمشقي', { exact: true }).click();
  await page.getByTestId('secretary-hub-daily-attendance').click();
  await page.getByTestId('section-ninth-a').click();
  await page.getByTestId('status-student-3-LATE').click();
  await page.getByTestId('save-day').click();
  await expect(page.getByText('حُفظ الدوام')).toBeVisible();

  // The server moves first. The jump of the page's clock can set off due timers at once, and a
  // request they send must meet a server that is already in the new day.
  await institute.setClock('2026-10-13T08:30:00+03:00');
  await page.clock.fastForward('24:00:00');
  // Waits for the new date before marking, so that the second save can't belong to the old roster.
  await expect(page.getByTestId('roster-date')).toContainText('13 تشرين الأول 2026');
  await page.getByTestId('status-student-3-ABSENT').click();
  await page.getByTestId('save-day').click();
  await expect(page.getByText('حُفظ الدوام')).toBeVisible();
  const saved = (await institute.requests()).filter(({ path }) => path === '/daily-attendance/confirm');
  // Exactly two confirmations, each with its own day. A roster that kept its old date in memory
  // would send the 12th twice.
  expect(saved.map(({ body }) => body)).toMatchObject([{ date: '2026-10-12' }, { date: '2026-10-13' }]);
});

test("the administration sets a teacher's day against the device, and the teacher reads it", async ({
  page,
  openPhone,
}) => {
  await signIn(page, 'admin@alnoor.test');
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByText('الدوام اليومي', { exact: true }).click();
  await page.getByTestId('attendance-StaffAttendanceOversight').click();
  await page.getByTestId('teacher-search').fill('خالد');
  const teacher = page.getByTestId('teacher-alnoor-teacher');
  await expect(teacher).toContainText('غياب 1');
  await teacher.click();
  await page.getByTestId('staff-day-2026-10-06').click();
  await page.getByTestId('staff-status-PRESENT').click();
  const save = page.getByTestId('save-staff-day');
  // The status alone isn't enough; the save opens up when a reason is given, and the teacher later
  // reads that reason.
  await expect(save).toHaveAttribute('aria-disabled', 'true');
  await page.getByTestId('staff-reason').fill('نسي أن يبصم');
  await save.click();
  // The correction doesn't replace what the device recorded: the day still shows the absence it
  // reported beside the new status.
  await expect(page.getByTestId('staff-day-2026-10-06')).toContainText('بصمة: غائب');
  await page.getByTestId('header-back-button').filter({ visible: true }).click();
  // The list below was loaded with one absence and must show none after the return, without a
  // reload.
  await expect(teacher).toContainText('غياب 0');

  const teachersPhone = await openPhone();
  await signIn(teachersPhone, 'teacher@alnoor.test');
  await teachersPhone.getByRole('tab', { name: 'أنا' }).click();
  await teachersPhone.getByText('دوامي').click();
  await expect(teachersPhone.getByTestId('staff-day-2026-10-06')).toContainText('«نسي أن يبصم»');
  await expect(teachersPhone.getByText('100%')).toBeVisible();
});

test("a student's attendance, left open overnight, shows the day's outcome in the morning", async ({
  page,
  institute,
}) => {
  await signIn(page, 'student@alnoor.test');
  const record = page.getByRole('tab', { name: 'السجلّ' });
  await record.click();
  await page.getByTestId('record-view-attendance').click();
  const lessons = page.getByText('الاثنين · 12 تشرين الأول 2026');
  // Early on the day one entry carries this date; by the next morning there are four, so the open
  // screen must have fetched the day again.
  await expect(lessons).toHaveCount(1);
  await institute.setClock('2026-10-13T07:30:00+03:00');
  await page.clock.fastForward('23:00:00');
  // Leaving the tab and coming back is all that the student does; the page isn't reloaded.
  await page.getByRole('tab', { name: 'اليوم' }).click();
  await record.click();
  await expect(lessons).toHaveCount(4);
});
