/*
 * Leaves six phones open from the evening of 30 November into 1 and 2 December and checks which
 * parts follow the date. What nobody touched must move on to the new day, while a chosen month, a
 * chosen date and a begun entry must stay. The server and the browsers have separate clocks, so
 * `passTo` moves them together, and the checks between its calls depend on the moment reached.
 */
import type { Page } from '@playwright/test';

import { expect, signIn, test } from './journey';

const EVENING = '2026-11-30T20:00:00+03:00';

const openCashTab = (page: Page) => page.getByRole('tab', { name: 'الصندوق' }).click();
const openFinanceTab = (page: Page) => page.getByRole('tab', { name: 'المالية' }).click();

async function openCashForm(page: Page) {
  await signIn(page, 'accountant@alnoor.test');
  await page.getByTestId('journal-new-OUT').click();
}

async function openTimetable(page: Page) {
  await signIn(page, 'teacher@alnoor.test');
  await page.getByRole('tab', { name: 'أنا' }).click();
  await page.getByText('جدولي الأسبوعي').click();
}

async function openFees(page: Page) {
  await signIn(page, 'student@alnoor.test');
  await page.getByRole('tab', { name: 'الحقيبة' }).click();
  await page.getByTestId('bag-view-fees').click();
}

async function openSalaries(page: Page) {
  await openFinanceTab(page);
  await page.getByTestId('finance-staff-payroll').click();
}

test('what is left open over the night to the 1st shows today, but for what was chosen or typed', async ({
  page,
  openPhone,
  institute,
}) => {
  test.slow();
  const [typing, teacher, student] = [await openPhone(), await openPhone(), await openPhone()];
  const [home, office] = [await openPhone(), await openPhone()];
  const phones = [page, typing, teacher, student, home, office];
  // The server's clock goes first, so that requests set off by the phones' timers are answered for
  // the new moment. Moment and duration must agree: 20:00 plus five hours is 01:00, and six more
  // make 07:00.
  const passTo = async (moment: string, duration: string) => {
    await institute.setClock(moment);
    await Promise.all(phones.map((phone) => phone.clock.fastForward(duration)));
  };
  // Both clocks are set before anyone signs in, so that everything loaded first belongs to the
  // evening.
  await institute.setClock(EVENING);
  await Promise.all(phones.map((phone) => phone.clock.setSystemTime(EVENING)));

  await Promise.all([openCashForm(page), openCashForm(typing), openTimetable(teacher), openFees(student)]);
  const amount = typing.getByTestId('entry-amount');
  await amount.fill('5000');
  await Promise.all([page, typing].map(openSalaries));
  const month = (phone: Page) => phone.getByTestId('month-label');
  await expect(month(typing)).toHaveText('تشرين الثاني 2026');
  // `page` goes back to October by choice, while `typing` stays on the current month. After the
  // night the first must still show October and the second December.
  await page.getByTestId('month-prev').click();
  const lessons = teacher.getByTestId(/^today-class-/);
  await expect(lessons).toHaveText([/9:45.*تمّت/, /11:30.*تمّت/]);

  await signIn(home, 'teacher@alnoor.test');
  const nextLesson = home.getByTestId('next-class');
  await expect(nextLesson).toContainText('انتهت حصصك اليوم.');
  // Breaks the teacher's overview during the night, so the phone can't get the new day and must
  // say so instead of showing the old one. `unroute` below needs this same function to lift the
  // block.
  const isCut = (url: URL) => url.pathname.endsWith('/teacher/overview');
  await home.route(isCut, (route) => route.abort());

  await signIn(office, 'admin@alnoor.test');
  await office.getByRole('tab', { name: 'المستخدمون' }).click();
  const absent = office.getByText('غائب');
  await expect(absent).not.toHaveCount(0);

  const late = student.getByText(/^متأخّر/);
  // Counts the days since the due date: 24 on 30 November, so 25 one day later.
  await expect(late).toHaveText('متأخّر 24 يوم');

  // Payroll months begin at three in Damascus, after the day itself.
  await passTo('2026-12-01T01:00:00+03:00', '05:00:00');
  // One hour past midnight is enough here: the absences of the old day must be gone although the
  // payroll month hasn't turned yet.
  await expect(absent).toHaveCount(0);
  await passTo('2026-12-01T07:00:00+03:00', '06:00:00');
  await expect(month(typing)).toHaveText('كانون الأول 2026');
  await expect(month(page)).toHaveText('تشرين الأول 2026');
  await expect(lessons).toHaveText([/8:00.*قادمة/, /9:45.*قادمة/]);
  await expect(home.getByText('تعذّر تحميل لوحة اليوم')).toBeVisible();
  await home.unroute(isCut);
  await home.getByRole('button', { name: 'إعادة المحاولة' }).click();
  await expect(nextLesson).toContainText('8:00');

  await expect(late).toHaveText('متأخّر 25 يوم');

  const date = (phone: Page) => phone.getByRole('button', { name: /^تاريخ العملية/ });
  await Promise.all([page, typing].map(openCashTab));
  await expect(date(page)).toHaveAccessibleName(/ 1 كانون الأول 2026/);
  await expect(date(typing)).toHaveAccessibleName(/30 تشرين الثاني 2026/);
  // Emptying the amount doesn't change the date under the user's eyes. Only leaving the tab and
  // coming back with nothing typed brings the form to today.
  await amount.fill('');
  await expect(date(typing)).toHaveAccessibleName(/30 تشرين الثاني 2026/);
  await openFinanceTab(typing);
  await openCashTab(typing);
  await expect(date(typing)).toHaveAccessibleName(/ 1 كانون الأول 2026/);

  await date(page).click();
  // The calendar opens on December, so it has to go back a month to offer 28 November.
  await page.getByRole('dialog').getByRole('button', { name: 'الشهر السابق' }).click();
  await page.getByTestId('cal-day-2026-11-28').click();
  // Now the roles are swapped: the empty form on `typing` follows to 2 December, and the date
  // chosen on `page` stays.
  await passTo('2026-12-02T07:00:00+03:00', '24:00:00');
  await expect(date(typing)).toHaveAccessibleName(/ 2 كانون الأول 2026/);
  await expect(date(page)).toHaveAccessibleName(/28 تشرين الثاني 2026/);
});
