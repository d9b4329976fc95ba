/*
 * Takes a school with no data to its first lesson, mark and payment, through the screens alone.
 * The helpers run in a fixed order, since each needs what the earlier ones stored on the server: a
 * section before staff can teach it, an active year before a student is enrolled, a student before
 * a mark or a payment. Those that use the admin's page also start on the screen where the one
 * before stopped. The secretary and the teacher work on phones of their own and share only the
 * server with the admin.
 */
import type { Page } from '@playwright/test';

import { enrolStudent } from './enrolment';
import { enterInstitute, expect, logIn, signIn, test } from './journey';

test('a school starts without any data and gets to its first lesson, mark and payment', async ({ page, openPhone }) => {
  // Three people work in turn.
  test.slow();
  await signIn(page, 'admin@bidaya.test');
  await openYear(page);
  await seeThatNobodyCanBeEnrolledYet(page);
  await addStaff(page);
  await activateYear(page);
  await planLesson(page);

  // A further phone has its own browser context, so the admin stays signed in on `page` and can
  // take the payment at the end.
  const office = await openPhone();
  await signIn(office, 'secretary@bidaya.test');
  await enrolStudent(office, {
    names: { firstName: 'ليلى', fatherName: 'سامي', lastName: 'الخطيب', motherName: 'ندى' },
    grade: 'تاسع',
    section: 'أ',
    phone: '944123123',
    email: 'laila@bidaya.test',
  });

  const classroom = await openPhone();
  // This teacher was given a phone number and no email, so `signIn`, which reads the institute
  // from the address, can't be used. The number was entered as 944000111 and is used here with a
  // leading zero.
  await enterInstitute(classroom, 'bidaya');
  await logIn(classroom, '0944000111');
  // The phone's clock starts on a Monday at 8:30, inside the lesson from eight to nine that
  // `planLesson` entered, so there is a current lesson to act on.
  await classroom.getByTestId('now-new-assessment').click();
  await classroom.getByTestId('pick-kind-type-quiz').click();
  await classroom.getByTestId('assessment-title').fill('مذاكرة أولى');
  await classroom.getByTestId('assessment-create').click();
  // The pattern stands for an id that the server gave. `fill` needs exactly one match, which holds
  // while the section has a single student.
  await classroom.getByTestId(/^mark-student/).fill('18');
  await classroom.getByTestId('roster-save').click();
  await expect(classroom.getByText('حُفظت الدرجات.')).toBeVisible();

  await takeFirstPayment(page);
});

/**
 * A string matches any part of a button's name, so short names can meet more than one button.
 * Leaving out the hidden ones keeps `click` from failing on a match that isn't shown.
 */
const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true }).click();
const tap = (page: Page, testId: string | RegExp) => page.getByTestId(testId).filter({ visible: true }).click();

/**
 * Works only while the field is still empty, because the name of its button then ends in the
 * invitation to choose. The choice itself is matched exactly: a section called by one letter would
 * otherwise match every choice that contains the letter.
 */
async function choose(page: Page, field: string, choice: string) {
  await press(page, `${field}: اختر`);
  await page.getByRole('dialog').getByRole('radio', { name: choice, exact: true }).click();
}

async function openYear(page: Page) {
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await tap(page, 'admin-home-academic');
  await tap(page, 'academic-create-year');
  await press(page, 'إنشاء السنة ← التالي');
  await tap(page, 'year-preset-تاسع');
  await press(page, 'التالي: الشعب');
  // The button's own text states how many sections will be made, so pressing it also checks that
  // the preset led to exactly one.
  await press(page, 'إنشاء 1 شعبة ← التالي');
  await expect(page.getByTestId(/^year-assign-section-/)).toContainText('تاسع · أ');
  await tap(page, 'header-back-button');
}

/**
 * Runs between creating the year and activating it: a year exists by now, but enrolment must still
 * be refused. Going back leaves the page on the users tab, where `addStaff` begins.
 */
async function seeThatNobodyCanBeEnrolledYet(page: Page) {
  await page.getByRole('tab', { name: 'المستخدمون' }).click();
  await tap(page, 'students-add');
  await expect(page.getByText('لا توجد سنة دراسية فعّالة — فعّل سنة أولاً.').first()).toBeInViewport();
  await tap(page, 'header-back-button');
}

/**
 * Adds a teacher, who is known by a phone number, and a secretary, who gets an email and an
 * explicit role. Later steps pick the teacher by this full name and sign in with these details.
 */
async function addStaff(page: Page) {
  await tap(page, 'people-view-accounts');
  await tap(page, 'users-add');
  await press(page, 'معلم/ة');
  await page.getByTestId('user-create-fullname').fill('سعاد الأسعد');
  await page.getByTestId('user-create-phone').fill('944000111');
  await page.getByTestId('user-create-password').fill('sample-pass');
  await tap(page, 'user-create-submit');

  await tap(page, 'users-add');
  await press(page, 'موظف آخر');
  await page.getByTestId('user-create-fullname').fill('هبة السالم');
  await tap(page, 'user-create-role-SECRETARY');
  await page.getByTestId('user-create-email').fill('secretary@bidaya.test');
  await page.getByTestId('user-create-password').fill('sample-pass');
  await tap(page, 'user-create-submit');
}

async function activateYear(page: Page) {
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await tap(page, 'academic-years');
  // `openYear` typed no name, so this is the one the app gave the year by itself.
  await press(page, /^2026-2027/);
  await press(page, 'تفعيل السنة');
  await press(page, 'تأكيد');
  await press(page, 'حسناً');
  await tap(page, 'header-back-button');
}

/** On Mondays from eight to nine. */
async function planLesson(page: Page) {
  // The order is forced: the subject has to exist before a teacher is assigned to it, and the
  // assignment is checked on the screen before the timetable is opened.
  await tap(page, 'academic-subjects-teachers');
  await tap(page, 'subjects-teachers-new-subject');
  await choose(page, 'الاسم', 'الفيزياء');
  await press(page, 'حفظ');
  await press(page, 'إضافة أستاذ');
  await choose(page, 'المدرّس', 'سعاد الأسعد');
  await choose(page, 'الصف', 'تاسع');
  await choose(page, 'الشعبة', 'أ');
  await press(page, 'حفظ');
  await expect(page.getByRole('button', { name: /سعاد الأسعد، تاسع · أ/ })).toBeVisible();
  await tap(page, 'header-back-button');

  await tap(page, 'academic-schedule');
  await tap(page, /^schedule-section-/);
  await tap(page, 'week-add-1');
  await choose(page, 'المادة', 'الفيزياء');
  // Each time field opens a picker that must be closed with its done button before the next field
  // can be pressed.
  for (const [field, hour] of [
    ['وقت البداية', 8],
    ['وقت النهاية', 9],
  ] as const) {
    await press(page, field);
    await tap(page, `time-hour-${hour}`);
    await tap(page, 'time-minute-0');
    await tap(page, 'time-done');
  }
  await press(page, 'حفظ');
  await expect(page.getByTestId(/^week-entry-/)).toHaveCount(1);
}

/**
 * The plan has to be saved first, because it is then assigned to the student by its name. The
 * pattern for the fee row relies on there being one student, and the payment is submitted with the
 * amount the form proposes, as none is typed.
 */
async function takeFirstPayment(page: Page) {
  await page.getByRole('tab', { name: 'المكتب' }).click();
  await tap(page, 'admin-home-finance');
  await tap(page, 'finance-fee-plans');
  await tap(page, 'fee-plan-new');
  await page.getByTestId('fee-plan-name').fill('رسوم الصف التاسع');
  await page.getByTestId('fee-plan-total').fill('300000');
  await page.getByTestId('fee-plan-count').fill('3');
  await press(page, 'تاريخ أول استحقاق');
  await press(page, 'اليوم');
  await tap(page, 'fee-plan-save');
  await tap(page, 'header-back-button');

  await tap(page, 'home-collect');
  await tap(page, /^fees-row-/);
  await page.getByText('+ إسناد خطة').click();
  await page.getByRole('radio', { name: /رسوم الصف التاسع/ }).click();
  await tap(page, 'assign-plan-submit');
  await tap(page, 'finance-collect-next');
  await tap(page, 'payment-submit');
  await expect(page.getByTestId('payment-done')).toBeVisible();
}
