/*
 * Follows one new student through a school day in which an administrator, a secretary, a teacher,
 * an accountant and a guardian each use a page of their own. The secretary enrols the student and
 * creates the guardian, which yields the student id that the later steps need to find the right
 * row. Attendance, a mark and a payment follow, and the guardian's page must show all three. The
 * administrator's figures are read before the first change and again at the end, so the test
 * compares differences and not fixed totals.
 */
import type { Page } from '@playwright/test';

import { enrolStudent } from './enrolment';
import { expect, signIn, test } from './journey';

/** In the third lesson; the one of "ج" is the teacher's. */
const MORNING = '2026-10-12T10:00:00+03:00';

/**
 * First name, father's name and last name in this order, matching what enrol fills in. The
 * guardian form and the fee search both look the student up by it.
 */
const STUDENT = 'سيلين نادر الشهابي';

test('what the office, a teacher and the accountant do for a new student reaches the family and the dashboard', async ({
  institute,
  openPhone,
}) => {
  // Six people work in turn.
  test.slow();
  await institute.setClock(MORNING);
  // The page's clock is set before signing in, so the very first screen already agrees with the
  // institute about which lesson is running.
  const takePhone = async (person: string) => {
    const phone = await openPhone();
    await phone.clock.setSystemTime(MORNING);
    await signIn(phone, `${person}@manara.test`);
    return phone;
  };

  const administrator = await takePhone('admin');
  // This has to be read before the secretary starts; otherwise the new student would already be
  // part of the figures to compare with.
  const before = await figuresOf(administrator);

  const secretary = await takePhone('secretary');
  // Enrolment comes first because the guardian form picks an existing student. The id read there
  // is then handed to the steps for attendance, the mark and the payment.
  await enrol(secretary);
  const studentId = await addGuardian(secretary);
  await markLate(secretary, studentId);
  await giveMark(await takePhone('teacher'), studentId);
  await collect(await takePhone('accountant'), studentId);
  await seeAll(await takePhone('nader'));

  // The dashboard has been open since the start.
  await administrator.clock.setSystemTime('2026-10-12T10:10:00+03:00');
  // Leaving the overview and coming back, ten minutes later by this page's clock, is all that
  // happens here. There is no reload, so the open page itself must fetch the new figures.
  await administrator.getByRole('tab', { name: 'الدراسة' }).click();
  await administrator.getByRole('tab', { name: 'اليوم' }).first().click();
  const { students, late, inSection } = before;
  // The figures may arrive one after another, so all three are read repeatedly until they fit.
  // With 40 students, 2 late and 12 in the section before, the poll waits for 41, 3 and 13.
  await expect
    .poll(() => figuresOf(administrator))
    .toEqual({ students: students + 1, late: late + 1, inSection: inSection + 1 });
});

/** How many students there are, how many came late today, and how many sit in the section. */
async function figuresOf(page: Page) {
  // The first capture group holds the digits. Text without a match gives NaN and doesn't throw, so
  // a figure that is still loading only makes the poll try again.
  const numberIn = async (testId: string, pattern: RegExp) =>
    Number(pattern.exec(await page.getByTestId(testId).innerText())?.[1]);
  return {
    students: await numberIn('orbit-students', /^(\d+)$/m),
    late: await numberIn('admin-orbit', /(\d+) تأخّر/),
    inSection: await numberIn('ranked-manara-section-7-3', /(\d+) طالباً/),
  };
}

const enrol = (page: Page) =>
  enrolStudent(page, {
    names: { firstName: 'سيلين', fatherName: 'نادر', lastName: 'الشهابي', motherName: 'هالة' },
    grade: 'الصف السابع',
    section: 'ج',
    phone: '944123123',
    email: 'celine@manara.test',
  });

/** Returns the student's id. */
async function addGuardian(page: Page) {
  await page.getByRole('tab', { name: 'المستخدمون' }).click();
  await page.getByTestId('people-view-accounts').click();
  await page.getByTestId('users-add').click();
  await page.getByRole('button', { name: 'ولي أمر', exact: true }).click();
  await page.getByTestId('guardian-name').fill('نادر الشهابي');
  await page.getByTestId('guardian-phone-country').click();
  await page.getByTestId('guardian-phone-country-AE').click();
  await page.getByTestId('guardian-phone').fill('501234567');
  // The search finds the student only if enrol has finished before.
  await page.getByTestId('pick-search').fill(STUDENT);
  const student = page.getByRole('checkbox', { name: STUDENT });
  await student.click();
  // The checkbox carries the id behind a fixed prefix: "pick-abc" gives "abc". The other screens
  // build their test ids from the same value.
  const studentId = (await student.getAttribute('data-testid'))!.replace('pick-', '');
  // Must stay the address under which the guardian signs in later, when takePhone is called with
  // "nader".
  await page.getByTestId('guardian-email').fill('nader@manara.test');
  await page.getByTestId('guardian-password').fill('sample-pass');
  await page.getByTestId('guardian-submit').click();
  return studentId;
}

/**
 * The secretary records the attendance on behalf of a teacher, so the teacher is chosen before the
 * section and the lesson. The closing message is awaited so that nobody relies on the entry before
 * it is saved.
 */
async function markLate(page: Page, studentId: string) {
  await page.getByRole('tab', { name: 'نيابة' }).click();
  await page.getByTestId('secretary-acting-teacher').click();
  await page.getByTestId('secretary-teacher-row-manara-teacher-1').click();
  await page.getByTestId('secretary-hub-attendance').click();
  await page.getByTestId('section-manara-section-7-3').click();
  await page.getByRole('radio', { name: /العربية/ }).click();
  await page.getByTestId('to-roster').click();
  await page.getByTestId(`status-${studentId}-LATE`).click();
  await page.getByTestId('save-lesson').click();
  await expect(page.getByText('حُفظ التعديل')).toBeVisible();
}

async function giveMark(page: Page, studentId: string) {
  await page.getByTestId('now-new-assessment').click();
  await page.getByTestId('pick-kind-type-quiz').click();
  // The guardian's page is searched for this title later, so the two texts must stay equal.
  await page.getByTestId('assessment-title').fill('مذاكرة الصباح');
  await page.getByTestId('assessment-create').click();
  await page.getByTestId(`mark-${studentId}`).fill('18');
  await page.getByTestId('roster-save').click();
}

async function collect(page: Page, studentId: string) {
  await page.getByRole('tab', { name: 'المالية' }).click();
  await page.getByTestId('home-collect').click();
  await page.getByTestId('fees-search').fill(STUDENT);
  await page.getByTestId(`fees-row-${studentId}`).click();
  // A new student has no fee plan yet, so one is assigned before the payment form is opened.
  await page.getByText('+ إسناد خطة').click();
  await page.getByRole('radio', { name: /السابع/ }).click();
  await page.getByTestId('assign-plan-submit').click();
  await page.getByTestId('finance-collect-next').click();
  await page.getByTestId('payment-amount').fill('100000');
  await page.getByTestId('payment-submit').click();
  await expect(page.getByTestId('payment-done')).toBeVisible();
}

/**
 * Each expectation looks for the work of an earlier step: the mark under the recent grades, the
 * late arrival in the attendance record, and the payment of 100000, shown as 100,000, under the
 * fees.
 */
async function seeAll(page: Page) {
  await expect(page.getByTestId('student-orbit')).toContainText('90%');
  // The word between subject and teacher means "now", which holds only while the page's clock
  // stands within that lesson. The \s* accepts whatever white space the layout puts between the
  // three texts.
  await expect(page.getByTestId('section-today-classes')).toContainText(/اللغة العربية\s*الآن\s*زياد الحموي/);
  await expect(page.getByTestId('section-recent-grades')).toContainText('مذاكرة الصباح');
  await page.getByRole('tab', { name: 'السجلّ' }).click();
  await page.getByTestId('record-view-attendance').click();
  await expect(page.getByText('12 تشرين الأول 2026 · تأخّر')).toBeVisible();
  await page.getByRole('tab', { name: 'الحقيبة' }).click();
  await page.getByTestId('bag-view-fees').click();
  await expect(page.getByText(/المدفوع .*100,000/)).toBeVisible();
}
