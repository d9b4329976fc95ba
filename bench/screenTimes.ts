import { randomUUID } from 'node:crypto';

import type { BrowserContext, CDPSession, ElementHandle, Locator } from '@playwright/test';

import { signIn } from '../e2e/journey';
import { openSlowPage, untilTyped } from './slowPhone';

/** Milliseconds of script for the first press on a gallery page that has just been loaded. */
export async function scriptInGallery(context: BrowserContext, page: string, testId: string) {
  const { page: gallery, devtools } = await openSlowPage(context);
  await gallery.goto(`/gallery/index.html?page=${page}`, { waitUntil: 'networkidle' });
  const script = await scriptOfPress(gallery.getByTestId(testId), devtools);
  await gallery.close();
  return script;
}

/** The same for the first date that an administrator picks after opening the app. */
export async function scriptOfFirstDate(context: BrowserContext) {
  const { page, devtools } = await openSlowPage(context);
  await page.goto('/');
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-academic').click();
  await page.getByTestId('academic-create-year').click();
  const script = await scriptOfPress(page.getByRole('button', { name: 'تاريخ البداية' }), devtools);
  await page.close();
  return script;
}

async function scriptOfPress(control: Locator, devtools: CDPSession) {
  await control.waitFor();
  // Waits until the page is idle.
  await control.page().waitForTimeout(1000);
  await devtools.send('Performance.enable');
  const scriptSoFar = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    return 1000 * metrics.find(({ name }) => name === 'ScriptDuration')!.value;
  };
  const element = (await control.elementHandle())! as ElementHandle<HTMLElement>;
  // As with a finger, the control gets the focus before the press.
  await element.evaluate((button) => button.focus());
  const before = await scriptSoFar();
  await element.evaluate((button) => button.click());
  await control.page().waitForTimeout(1000);
  return (await scriptSoFar()) - before;
}

const SECTIONS = 40;
const STUDENTS = 100;

/** An administrator's phone, in a school of many sections with a hundred students in each. */
export async function openBigSchool(context: BrowserContext) {
  await addSections(context);
  await context.route(/\/students\?/, async (route) => {
    const reply = await route.fetch();
    const { data, ...rest } = await reply.json();
    const students = Array.from({ length: STUDENTS }, (_, index) => ({ ...data[0], id: `student-${index}` }));
    await route.fulfill({ response: reply, json: { ...rest, data: students, total: STUDENTS } });
  });

  const page = await context.newPage();
  await signIn(page, 'admin@alnoor.test');
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-academic').click();
  const structure = page.getByTestId('academic-structure');
  const section = page.getByTestId('structure-section-ninth-a');
  const back = () => page.getByTestId('header-back-button').filter({ visible: true }).click();

  // From here on everything comes from the cache.
  await structure.click();
  await section.waitFor();
  await back();

  return {
    /** Milliseconds from the press to the painted sections. */
    async openStructure() {
      const milliseconds = await structure.evaluate(async (entry: HTMLElement) => {
        const start = performance.now();
        entry.click();
        do await new Promise((painted) => requestAnimationFrame(() => setTimeout(painted)));
        while (!document.querySelector('[data-testid^="structure-section-"]'));
        return performance.now() - start;
      });
      await back();
      return milliseconds;
    },

    /** Milliseconds of the longest frame while the students of a section scroll by. */
    async scrollStudents() {
      await structure.click();
      await section.click();
      const students = page.getByRole('button', { name: `(${STUDENTS})` });
      await students.click();
      const longest = await longestFrame(students);
      await back();
      await back();
      return longest;
    },
  };
}

/** The accountant's phone, on the balances of a school with 600 students. */
export async function openBalances(context: BrowserContext) {
  const page = await context.newPage();
  await signIn(page, 'accountant@manara.test');
  await page.getByRole('tab', { name: 'المالية' }).click();
  return {
    /** Milliseconds of the longest frame while all students scroll by, also as further ones arrive. */
    async scrollBalances() {
      await page.getByTestId('home-collect').click();
      const row = page.locator('[data-testid^="fees-row-"]').first();
      const longest = await longestFrame(row, 90);
      await page.getByTestId('header-back-button').filter({ visible: true }).click();
      return longest;
    },
  };
}

/** The accountant's phone, in a school that pays 40 teachers by the lesson. */
export async function openFinances(context: BrowserContext) {
  const page = await context.newPage();
  await signIn(page, 'accountant@manara.test');
  const scroll = async (first: Locator) => {
    await first.waitFor();
    await page.waitForTimeout(1000);
    return longestFrame(first, 30);
  };
  const back = () => page.getByTestId('header-back-button').filter({ visible: true }).click();
  const teacher = page.locator('[data-testid^="payroll-teacher-manara"]').first();
  return {
    /** Milliseconds of the longest frame while a page of the cash box's entries scrolls by. */
    async scrollJournal() {
      await page.getByRole('tab', { name: 'الصندوق' }).click();
      // Each page of the list starts at its top.
      await page.getByText('التالي', { exact: true }).filter({ visible: true }).click();
      return scroll(page.locator('[data-testid^="journal-entry-"]').first());
    },

    /** The same for the board of all teachers. */
    async scrollPayroll() {
      await page.getByRole('tab', { name: 'المالية' }).click();
      await page.getByTestId('finance-teacher-payroll').click();
      const longest = await scroll(teacher);
      await back();
      return longest;
    },

    /** The same for all lessons of one of them in a month. */
    async scrollPayMonth() {
      await page.getByRole('tab', { name: 'المالية' }).click();
      await page.getByTestId('finance-teacher-payroll').click();
      await teacher.click();
      const longest = await scroll(page.locator('[data-testid^="payroll-session-"]').first());
      await back();
      await back();
      return longest;
    },
  };
}

/** The administration's phone, in a school with sections of 25 students and 40 teachers. */
export async function openAttendance(context: BrowserContext) {
  const page = await context.newPage();
  await signIn(page, 'admin@manara.test');
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByText('الدوام اليومي', { exact: true }).click();
  const back = () => page.getByTestId('header-back-button').filter({ visible: true }).first().click();
  const row = page.locator('[data-testid^="day-row-"]').first();
  const onSectionDay = async (take: () => Promise<number>) => {
    await page.getByTestId('attendance-DailyAttendanceOversight').click();
    await page.getByTestId('grade-manara-grade-7').click();
    await page.getByTestId('section-manara-section-7-1').click();
    await page.getByTestId('open-section-roster').click();
    await row.waitFor();
    await page.waitForTimeout(1000);
    const milliseconds = await take();
    await back();
    await back();
    return milliseconds;
  };
  return {
    /** Milliseconds of the longest frame while a section's day scrolls by. */
    scrollSectionDay: () => onSectionDay(() => longestFrame(row, 30)),

    /** Milliseconds from a tap on a status to its painting. */
    markStudent: () => onSectionDay(() => untilPressed(row.getByRole('button', { name: 'متأخر' }))),

    /** Milliseconds of the longest frame while the teachers' month scrolls by. */
    async scrollTeachers() {
      await page.getByTestId('attendance-StaffAttendanceOversight').click();
      const row = page.locator('[data-testid^="teacher-manara"]').first();
      await row.waitFor();
      await page.waitForTimeout(1000);
      const longest = await longestFrame(row, 30);
      await back();
      return longest;
    },
  };
}

/** An administrator's phone in a school of real size, on a page of its students. */
export async function openStudentList(context: BrowserContext) {
  const page = await context.newPage();
  await signIn(page, 'admin@manara.test');
  await page.getByRole('tab', { name: 'المستخدمون' }).click();
  const first = page.getByTestId(/^student-/).first();

  return {
    /** Milliseconds of the longest frame while a page of students scrolls by for the first time. */
    async scroll() {
      await page.getByTestId('pager-next').click();
      await first.waitFor();
      await page.waitForTimeout(500);
      return longestFrame(first);
    },
  };
}

/** The links of a gate device in the large school, all of them loaded. */
export async function openGateLinks(context: BrowserContext) {
  const page = await context.newPage();
  await signIn(page, 'admin@manara.test');
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-gate-devices').click();
  await page.getByText('البوابة 1', { exact: true }).click();
  const links = page.getByRole('button', { name: /^عرض كل الروابط/ });
  const search = page.getByTestId('gate-links-search');
  await links.click();
  // This loads all links before it asks for confirmation.
  await page.getByRole('button', { name: 'تعطيل الكل' }).click();
  await page.getByRole('button', { name: 'إلغاء' }).click();

  const onLinks = async (take: () => Promise<number>) => {
    await page.getByTestId('header-back-button').filter({ visible: true }).click();
    await links.click();
    await search.waitFor();
    await page.waitForTimeout(500);
    return take();
  };

  return {
    /** Milliseconds of the longest frame while 100 links scroll by. */
    scrollLinks: () => onLinks(() => longestFrame(search, 30, 9000)),

    /** Milliseconds from a letter typed into the search until it is painted. */
    typeLetter: () => onLinks(() => untilTyped(search, 'م')),
  };
}

/** A teacher's phone, in a school with 25 students in each section. */
export async function openMarks(context: BrowserContext) {
  const page = await context.newPage();
  await signIn(page, 'teacher@manara.test');
  await page.getByRole('tab', { name: 'الدفتر' }).click();
  const mark = page.getByTestId(/^mark-manara/).first();
  const onRoster = async (take: () => Promise<number>) => {
    await page.getByRole('button', { name: 'مذاكرة الوحدة الثانية' }).first().click();
    await mark.waitFor();
    await page.waitForTimeout(1000);
    const milliseconds = await take();
    await page.getByTestId('roster-done').click();
    return milliseconds;
  };
  return {
    /** Milliseconds of the longest frame while a section's marks scroll by. */
    scrollMarks: () => onRoster(() => longestFrame(mark, 30)),

    /** Milliseconds from a digit typed as a mark until it is painted. */
    typeDigit: () =>
      onRoster(async () => {
        await mark.fill('');
        return untilTyped(mark, '7');
      }),
  };
}

/** From a tap on a control until it is painted as pressed. */
const untilPressed = (control: Locator) =>
  control.evaluate(async (cell: HTMLElement) => {
    const start = performance.now();
    cell.click();
    do await new Promise((painted) => requestAnimationFrame(() => setTimeout(painted)));
    while (cell.getAttribute('aria-pressed') !== 'true');
    return performance.now() - start;
  });

/**
 * Scrolls the list around the element to its end, or by `distance`. The end is reached when the list hasn't moved for
 * more than `patience` frames.
 */
async function longestFrame(inList: Locator, patience = 0, distance = Number.MAX_SAFE_INTEGER) {
  // Otherwise the mouse would hover over each row that scrolls by, which doesn't happen on a phone.
  await inList.page().mouse.move(0, 0);
  return inList.evaluate(
    async (element: HTMLElement, { patience, distance }) => {
      let list = element;
      while (getComputedStyle(list).overflowY !== 'auto') list = list.parentElement!;
      let longest = 0;
      let last = await new Promise<number>(requestAnimationFrame);
      for (let top = -1, still = 0; still <= patience && top < distance; still = list.scrollTop > top ? 0 : still + 1) {
        top = list.scrollTop;
        list.scrollTop += 40;
        const now = await new Promise<number>(requestAnimationFrame);
        longest = Math.max(longest, now - last);
        last = now;
      }
      return longest;
    },
    { patience, distance },
  );
}

/** The academic report of a whole school, on its administrator's phone. */
export async function openWholeReport(context: BrowserContext) {
  const page = await context.newPage();
  await signIn(page, 'admin@manara.test');
  await page.getByRole('tab', { name: 'المكتب' }).click();
  await page.getByTestId('admin-home-reports').click();
  const report = page.getByTestId('reports-academic');
  await report.click();
  const scope = page.getByTestId('report-scope');
  await scope.click();
  await page.getByRole('button', { name: /^كل المعهد/ }).click();

  return {
    async scrollStudents() {
      await page.getByRole('button', { name: 'ترتيب حسب المعدّل' }).waitFor();
      const longest = await longestFrame(scope);
      await page.getByTestId('header-back-button').filter({ visible: true }).click();
      await report.click();
      return longest;
    },
  };
}

/** An administrator's phone, on the timetable of a whole school: 720 lessons. */
export async function openPlanEditor(context: BrowserContext) {
  const headers = await signedInHeaders(context, 'manara');
  await context.request.post('/api/v1/timetable/plans/generate', { data: { timeBudgetSeconds: 1 }, headers });
  const page = await context.newPage();
  await signIn(page, 'admin@manara.test');
  await page.getByRole('tab', { name: 'الدراسة' }).click();
  await page.getByTestId('admin-home-timetabling').click();
  await page.getByRole('button', { name: /^كل الخطط/ }).click();
  await page.getByRole('button', { name: /720 حصة/ }).click();
  await page.getByRole('button', { name: 'تعديل الجدول' }).click();
  const lesson = page.getByTestId('period-2').filter({ visible: true });
  await lesson.waitFor();
  return {
    /** Milliseconds from a tap on a lesson until the day shows where it can be moved. */
    async selectLesson() {
      await page.waitForTimeout(500);
      const milliseconds = await untilPressed(lesson);
      await lesson.click();
      return milliseconds;
    },
  };
}

async function signedInHeaders({ request }: BrowserContext, tenantCode: string) {
  const person = { tenantCode, email: `admin@${tenantCode}.test`, password: 'sample-pass' };
  const device = { deviceId: randomUUID(), deviceInfo: 'bench' };
  const signedIn = await request.post('/api/v1/auth/login', { data: { ...person, ...device } });
  return { authorization: `Bearer ${(await signedIn.json()).accessToken}` };
}

async function addSections(context: BrowserContext) {
  const { request } = context;
  const headers = await signedInHeaders(context, 'alnoor');
  for (let number = 1; number <= SECTIONS; number++) {
    const gradeId = ['grade-ninth', 'grade-scientific', 'grade-literary'][number % 3];
    const data = { name: `${number}`, gradeId, academicYearId: 'alnoor-year-current' };
    await request.post('/api/v1/sections', { data, headers });
  }
}
