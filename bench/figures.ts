import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';

import { chromium } from '@playwright/test';

import { signIn } from '../e2e/journey';
import { build } from '../scripts/build.mjs';
import { findChromium } from '../scripts/chromium.mjs';
import { startInstitute } from '../scripts/institute.mjs';
import {
  openAttendance,
  openBalances,
  openBigSchool,
  openBooks,
  openGateLinks,
  openPlanEditor,
  openStudentList,
  openWholeReport,
  scriptInGallery,
  scriptOfFirstDate,
} from './screenTimes';
import { median, phone } from './slowPhone';
import { type Start, timeStart } from './startTimes';

/** How often each figure is taken; they take turns, so that a busy moment of the machine meets them alike. */
const ROUNDS = 9;

async function measure() {
  const [app, empty] = await Promise.all([
    startInstitute(build('web'), build('gallery')),
    startInstitute(build('empty')),
  ]);
  const browser = await chromium.launch({ executablePath: await findChromium() });
  const newPhone = () => browser.newContext({ ...phone, baseURL: app.address });

  const signedIn = await newPhone();
  const page = await signedIn.newPage();
  await signIn(page, 'teacher@alnoor.test');
  await page.getByTestId('header-theme-toggle').waitFor();
  await page.close();
  const administrator = await newPhone();
  const school = await openBigSchool(administrator);
  const treasury = await openBalances(await newPhone());
  const books = await openBooks(await newPhone());
  const studentList = await openStudentList(await newPhone());
  const attendance = await openAttendance(await newPhone());
  const report = await openWholeReport(await newPhone());
  const timetable = await openPlanEditor(await newPhone());
  const gateLinks = await openGateLinks(await newPhone());

  const starts: Record<'empty' | 'fresh' | 'home', Start[]> = { empty: [], fresh: [], home: [] };
  const screens: Record<
    | 'date'
    | 'picker'
    | 'chart'
    | 'structure'
    | 'scrolling'
    | 'balances'
    | 'journal'
    | 'payroll'
    | 'payMonth'
    | 'students'
    | 'report'
    | 'tap'
    | 'roster'
    | 'teachers'
    | 'lesson'
    | 'links'
    | 'letter',
    number[]
  > = {
    date: [],
    picker: [],
    chart: [],
    structure: [],
    scrolling: [],
    balances: [],
    journal: [],
    payroll: [],
    payMonth: [],
    students: [],
    tap: [],
    roster: [],
    teachers: [],
    report: [],
    lesson: [],
    links: [],
    letter: [],
  };
  for (let round = 0; round < ROUNDS; round++) {
    const newcomer = await newPhone();
    starts.empty.push(await timeStart(newcomer, empty.address, 'empty'));
    starts.fresh.push(await timeStart(newcomer, app.address, 'tenant-code-input'));
    starts.home.push(await timeStart(signedIn, app.address, 'header-theme-toggle'));
    screens.date.push(await scriptOfFirstDate(administrator));
    screens.picker.push(await scriptInGallery(newcomer, 'pickers', 'due'));
    screens.chart.push(await scriptInGallery(newcomer, 'monthChart', 'draw'));
    // By then the school's page has rested for a while, as when somebody reads: that takes a browser longer than at once.
    screens.structure.push(await school.openStructure());
    screens.scrolling.push(await school.scrollStudents());
    screens.balances.push(await treasury.scrollBalances());
    screens.journal.push(await books.scrollJournal());
    const pay = await books.scrollPayroll();
    screens.payroll.push(pay.board);
    screens.payMonth.push(pay.month);
    screens.students.push(await studentList.scroll());
    const marking = await attendance.markSection();
    screens.tap.push(marking.tap);
    screens.roster.push(marking.longest);
    screens.teachers.push(await attendance.scrollTeachers());
    screens.report.push(await report.scrollStudents());
    screens.lesson.push(await timetable.selectLesson());
    const linked = await gateLinks.scrollAndSearch();
    screens.links.push(linked.longest);
    screens.letter.push(linked.letter);
    await newcomer.close();
  }
  await browser.close();

  const time = (runs: Start[]) => median(runs.map(({ milliseconds }) => milliseconds));
  const script = (runs: Start[]) => median(runs.map(({ packedScript }) => packedScript)) / 1024;
  const androidBundle = sizeOfAndroidBundle();
  console.table({
    'first screen of a fresh start': besideEmpty(time(starts.fresh), time(starts.empty), 2, 'ms'),
    'signed-in start on the home': besideEmpty(time(starts.home), time(starts.empty), 3, 'ms'),
    'script before the first screen, packed': besideEmpty(script(starts.fresh), script(starts.empty), 3, 'KB'),
    'script of opening the first date picker, in a form': alone(screens.date, 50),
    'the same on a page where nothing was drawn before': alone(screens.picker, 50),
    'script of drawing a line chart of 30 points': alone(screens.chart, 50),
    'year structure of 40 sections, from the cache': alone(screens.structure, 100),
    'longest frame while 100 rows scroll by': alone(screens.scrolling, 50),
    'the same with the balances of 600 students': alone(screens.balances, 50),
    'the same with a page of the cash box': alone(screens.journal, 50),
    'the same with the pay of 40 teachers': alone(screens.payroll, 50),
    "the same with a teacher's month, lesson by lesson": alone(screens.payMonth, 50),
    'the same on a page of the students': alone(screens.students, 50),
    "the same with a section's day at the gate": alone(screens.roster, 50),
    'the same with the month of 40 teachers': alone(screens.teachers, 50),
    'the same with the averages of 600 students': alone(screens.report, 50),
    'the same with all who are linked to a reader': alone(screens.links, 50),
    'a letter typed to find one of them, until it is painted': alone(screens.letter, 100),
    'a lesson of 720 shows where it may go': alone(screens.lesson, 50),
    "a tap on a student's status, until it is painted": alone(screens.tap, 100),
  });
  console.log(`Android bundle: ${(androidBundle / 1024 ** 2).toFixed(1)} MB`);
  process.exit();
}

const besideEmpty = (value: number, base: number, goal: number, unit: string) => ({
  Dorvanta: `${value.toFixed(0)} ${unit}`,
  'empty app': `${base.toFixed(0)} ${unit}`,
  times: Number((value / base).toFixed(2)),
  goal: `at most ${goal} times`,
});

const alone = (values: number[], goal: number) => ({
  Dorvanta: `${median(values).toFixed(0)} ms`,
  goal: `at most ${goal} ms`,
});

function sizeOfAndroidBundle() {
  const folder = join(build('android'), '_expo/static/js/android');
  return readdirSync(folder).reduce((sum, file) => sum + statSync(join(folder, file)).size, 0);
}

void measure();
