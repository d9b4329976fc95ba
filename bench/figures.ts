/*
 * Measures how fast the app starts and reacts in Chromium, and prints the results beside their
 * goals. It serves the web build and an empty app, signs in the people it needs, prepares the
 * wanted figures, then takes all of them once per round. Starts are compared with the empty app's
 * start on the same line, while the other figures stand alone in milliseconds. Words on the
 * command line narrow the run at each step, so that unwanted pages are not opened.
 */
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';

import { type BrowserContext, chromium } from '@playwright/test';

import { signIn } from '../e2e/journey';
import { build } from '../scripts/build.mjs';
import { findChromium } from '../scripts/chromium.mjs';
import { startInstitute } from '../scripts/institute.mjs';
import { openCalendar } from './calendarTimes';
import {
  openAttendance,
  openBalances,
  openBigSchool,
  openFinances,
  openGateLinks,
  openMarks,
  openPlanEditor,
  openStudentList,
  openWholeReport,
  scriptInGallery,
  scriptOfFirstDate,
} from './screenTimes';
import { median, onSlowPhone, phone } from './slowPhone';
import { poorLine, type Start, timeStart } from './startTimes';

/** Measurements of each figure. The figures take turns, so that other load on the machine affects all alike. */
const ROUNDS = 5;

/** `npm run bench -- balances cash` takes only the figures whose names hold one of these words. */
const wanted = process.argv.slice(2);
/**
 * Without words everything is wanted. Matching is by part of the name and minds capitals: `cash`
 * takes "longest frame, a page of the cash box".
 */
const isWanted = (name: string) => !wanted.length || wanted.some((word) => name.includes(word));

/**
 * `take` makes one measurement and gives milliseconds; `goal` is the upper limit, also in
 * milliseconds.
 */
type Figure = { goal: number; take: () => Promise<number> };

/** A page of a signed-in person. It is opened before the rounds, and only if one of its figures is wanted. */
const onPhone = <Opened>(
  open: (context: BrowserContext) => Promise<Opened>,
  figures: Record<string, [goal: number, take: (opened: Opened) => Promise<number>]>,
) => ({
  names: Object.keys(figures),
  // The page is opened once and shared by its figures in all rounds, so each `take` must leave it
  // in a state from which the next can begin. The slow phone applies to the measurement, not to
  // the opening.
  async prepare(context: BrowserContext): Promise<Record<string, Figure>> {
    const opened = await open(context);
    const entries = Object.entries(figures).filter(([name]) => isWanted(name));
    return Object.fromEntries(
      entries.map(([name, [goal, take]]) => [name, { goal, take: () => onSlowPhone(context, () => take(opened)) }]),
    );
  },
});

/**
 * Names must differ across all entries and from those added in `measure`: they end up as keys of
 * one record, where a repeated name would replace the earlier figure.
 */
const phones = [
  onPhone(openBigSchool, {
    'year structure of 40 sections, from the cache': [100, (school) => school.openStructure()],
    'longest frame while 100 rows scroll by': [50, (school) => school.scrollStudents()],
  }),
  onPhone(openBalances, {
    'longest frame, balances of 600 students': [50, (treasury) => treasury.scrollBalances()],
  }),
  onPhone(openFinances, {
    'longest frame, a page of the cash box': [50, (books) => books.scrollJournal()],
    'longest frame, pay of 40 teachers': [50, (books) => books.scrollPayroll()],
    "longest frame, a teacher's month lesson by lesson": [50, (books) => books.scrollPayMonth()],
  }),
  onPhone(openStudentList, {
    'longest frame, a page of the students': [50, (list) => list.scroll()],
  }),
  onPhone(openAttendance, {
    "longest frame, a section's day at the gate": [50, (attendance) => attendance.scrollSectionDay()],
    'longest frame, the month of 40 teachers': [50, (attendance) => attendance.scrollTeachers()],
    "a tap on a student's status, until it is painted": [100, (attendance) => attendance.markStudent()],
  }),
  onPhone(openWholeReport, {
    'longest frame, averages of 600 students': [50, (report) => report.scrollStudents()],
  }),
  onPhone(openMarks, {
    "longest frame, a section's marks": [50, (marks) => marks.scrollMarks()],
    'a digit typed as a mark, until it is painted': [50, (marks) => marks.typeDigit()],
  }),
  onPhone(openGateLinks, {
    'longest frame, all who are linked to a reader': [50, (reader) => reader.scrollLinks()],
    'a letter typed to find one of them, until it is painted': [100, (reader) => reader.typeLetter()],
  }),
  onPhone(openCalendar, {
    "a letter in the calendar's search, until it is painted": [100, (calendar) => calendar.typeLetter()],
    "the calendar's next month, until it is painted": [100, (calendar) => calendar.turnMonth()],
  }),
  onPhone(openPlanEditor, {
    'a lesson of 720 shows where it may go': [50, (timetable) => timetable.selectLesson()],
  }),
];

/** The element that ends each measured start, because people can then read what they came for. */
const starts = [
  { name: 'first screen of a fresh start', person: '', shows: 'tenant-code-input', goal: 2 },
  { name: 'the same start at 50 kB/s and 400 ms', person: '', shows: 'tenant-code-input', goal: 3, line: poorLine },
  ...['alnoor', 'manara'].flatMap((school) => [
    { name: `${school}: a teacher's lessons`, person: `teacher@${school}.test`, shows: 'section-schedule', goal: 3 },
    { name: `${school}: the administrator's figures`, person: `admin@${school}.test`, shows: 'admin-orbit', goal: 3 },
    { name: `${school}: a student's day`, person: `student@${school}.test`, shows: 'student-orbit', goal: 3 },
  ]),
];

async function measure() {
  const [app, empty] = await Promise.all([
    startInstitute(build('web'), build('gallery')),
    startInstitute(build('empty')),
  ]);
  const browser = await chromium.launch({ executablePath: await findChromium() });
  // A new context has its own cookies and storage, so this phone knows neither a person nor a
  // school.
  const newPhone = () => browser.newContext({ ...phone, baseURL: app.address });
  // Gives back the context, not the page: the sign-in stays in its storage, and later starts open
  // a page of their own. Waiting for the tabs makes sure the sign-in has finished before the page
  // closes.
  const signedInAs = async (email: string) => {
    const context = await newPhone();
    const page = await context.newPage();
    await signIn(page, email);
    await page.getByRole('tablist').last().waitFor();
    await page.close();
    return context;
  };

  const figures: Record<string, Figure> = {};
  const add = (name: string, goal: number, take: Figure['take']) => {
    if (isWanted(name)) figures[name] = { goal, take };
  };
  const administrator = await signedInAs('admin@alnoor.test');
  // Each measurement gets a phone of its own, closed afterwards, so nothing drawn in an earlier
  // round can shorten it.
  const inGallery = async (page: string, testId: string) => {
    const newcomer = await newPhone();
    const milliseconds = await scriptInGallery(newcomer, page, testId);
    await newcomer.close();
    return milliseconds;
  };
  add('script of opening the first date picker, in a form', 50, () => scriptOfFirstDate(administrator));
  add('script of the same where nothing was drawn before', 50, () => inGallery('pickers', 'due'));
  add('script of drawing a line chart of 30 points', 50, () => inGallery('monthChart', 'draw'));
  // Pages are prepared one after another, each on a fresh phone, and skipped if none of their
  // names is wanted.
  for (const { names, prepare } of phones) {
    if (names.some(isWanted)) Object.assign(figures, await prepare(await newPhone()));
  }

  const wantedStarts = starts.filter(({ name }) => isWanted(name));
  // Starts with an empty `person` get no entry here, and the lookup in the rounds then falls back
  // to that round's newcomer.
  const people = new Map<string, BrowserContext>();
  for (const { person } of wantedStarts) if (person) people.set(person, await signedInAs(person));

  // Keyed by line, so equal lines fall together: the eight starts need just two series of the
  // empty app, one for the plain line and one for the poor line.
  const runsOfEmpty = new Map<typeof poorLine | undefined, Start[]>(wantedStarts.map(({ line }) => [line, []]));
  const runs = new Map<string, Start[]>(wantedStarts.map(({ name }) => [name, []]));
  const times = new Map<string, number[]>(Object.keys(figures).map((name) => [name, []]));
  // Each measurement is awaited before the next, so they do not slow each other down. One round
  // takes the empty app, then the starts, then the other figures.
  for (let round = 0; round < ROUNDS; round++) {
    const newcomer = await newPhone();
    for (const [line, taken] of runsOfEmpty) taken.push(await timeStart(newcomer, empty.address, 'empty', line));
    for (const { name, person, shows, line } of wantedStarts) {
      runs.get(name)!.push(await timeStart(people.get(person) ?? newcomer, app.address, shows, line));
    }
    await newcomer.close();
    for (const [name, { take }] of Object.entries(figures)) times.get(name)!.push(await take());
  }
  await browser.close();

  const time = (taken: Start[]) => median(taken.map(({ milliseconds }) => milliseconds));
  // Bytes to KB, by 1024.
  const script = (taken: Start[]) => median(taken.map(({ packedScript }) => packedScript)) / 1024;
  const besideStarts = wantedStarts.map(({ name, goal, line }) => {
    // The base must come from the same line: a start on the poor line is compared with the empty
    // app on the poor line.
    const taken = runs.get(name)!;
    return [
      name,
      {
        ...besideEmpty(time(taken), time(runsOfEmpty.get(line)!), goal),
        'packed script': `${script(taken).toFixed(0)} KB`,
      },
    ];
  });
  if (besideStarts.length) console.table(Object.fromEntries(besideStarts));
  console.table(
    Object.fromEntries(Object.entries(figures).map(([name, { goal }]) => [name, alone(times.get(name)!, goal)])),
  );
  // Needs the first start and the plain line, which are certain to have been measured just when
  // nothing was filtered out. It also spares a narrowed run the Android build.
  if (!wanted.length) {
    const packed = script(runs.get(starts[0]!.name)!) / script(runsOfEmpty.get(undefined)!);
    console.log(`Script before the first screen, packed: ${packed.toFixed(2)} times the empty app's, at most 3`);
    console.log(`Android bundle: ${(sizeOfAndroidBundle() / 1024 ** 2).toFixed(1)} MB`);
  }
  // The two servers are not stopped above, so the process is ended outright instead of waiting for
  // them.
  process.exit();
}

/**
 * Here `goal` is a ratio, not a time. With 2400 ms against 1000 ms for the empty app, `times` is
 * 2.4, which is within "at most 3 times".
 */
const besideEmpty = (value: number, base: number, goal: number) => ({
  Dorvanta: `${value.toFixed(0)} ms`,
  'empty app': `${base.toFixed(0)} ms`,
  times: Number((value / base).toFixed(2)),
  goal: `at most ${goal} times`,
});

/**
 * The worst value shows outliers that the median hides: 40, 42, 41, 90 and 43 ms give a median of
 * 43 and a worst of 90.
 */
const alone = (values: number[], goal: number) => ({
  median: `${median(values).toFixed(0)} ms`,
  worst: `${Math.max(...values).toFixed(0)} ms`,
  goal: `at most ${goal} ms`,
});

/**
 * Adds up the sizes in bytes of the entries directly in the folder, without going into subfolders.
 * The caller turns the sum into MB.
 */
function sizeOfAndroidBundle() {
  const folder = join(build('android'), '_expo/static/js/android');
  return readdirSync(folder).reduce((sum, file) => sum + statSync(join(folder, file)).size, 0);
}

void measure();
