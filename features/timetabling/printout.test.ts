/*
 * Builds printouts from one small plan and looks for telling strings in the resulting HTML,
 * without a browser. `print` merges a test's changes into the shared plan and derives the
 * structure from the merged result, so changed days and periods reach the table too. The checks
 * depend on the exact markup and Arabic wording.
 */
import type { PlanEntry, TimetablePlan } from './records';
import { buildTimetableHtml, splitSectionName } from './printout';
import { structureOfPlan } from './time';

const lesson: PlanEntry = {
  id: 'one',
  sectionId: 'a',
  sectionName: 'الصف السابع · أ',
  subjectId: 'math',
  subjectName: 'جبر <1> & هندسة',
  subjectColor: '#2563eb',
  teacherId: 'rana',
  teacherName: 'رنا',
  dayOfWeek: 0,
  periodIndex: 0,
  startTime: '08:00',
  endTime: '08:45',
  isLocked: false,
};
/**
 * Both lessons lie in the first slot of day 0 but in different sections, so each gets its own
 * page. The second has no teacher and therefore adds no page when printing by teacher.
 */
const plan = {
  status: 'DRAFT',
  createdAt: '2026-10-12T08:00:00.000Z',
  publishedAt: null,
  workingDays: [0, 1],
  periods: [
    { index: 0, startTime: '08:00', endTime: '08:45' },
    { index: 1, startTime: '—', endTime: '—' },
  ],
  entries: [lesson, { ...lesson, id: 'two', sectionId: 'b', sectionName: 'ب', teacherId: null, teacherName: null }],
} as unknown as TimetablePlan;

const print = (changes: Partial<TimetablePlan> = {}, kind: 'allSections' | 'allTeachers' = 'allSections') => {
  const printed = { ...plan, ...changes };
  // With the shared plan's two periods, the break after period 1 follows the last one and must not
  // be printed.
  const breaks = [0, 1].map((afterPeriod) => ({ afterPeriod, minutes: 15 }));
  return buildTimetableHtml({ plan: printed, structure: structureOfPlan(printed), breaks, scope: { kind } });
};
/**
 * Two matches split a text into three pieces, which gives 2. A pattern must not contain a
 * capturing group, because `split` would add the captures to the pieces.
 */
const times = (text: string, part: string | RegExp) => text.split(part).length - 1;

test('each section is printed on its own page, marked as a draft until the plan is published', () => {
  const draft = print();
  expect(times(draft, '<section class="sheet">')).toBe(2);
  expect(draft).toContain('صفحة 2 من 2');
  expect(times(draft, 'class="watermark"')).toBe(2);
  const published = print({ status: 'PUBLISHED', publishedAt: '2026-10-13T08:00:00.000Z' }, 'allTeachers');
  expect(times(published, '<section class="sheet">')).toBe(1);
  expect(published).toContain('صدر بتاريخ 13 ');
  expect(published).not.toMatch(/class="watermark"|صفحة 1/);
});

test('a break is a single cell across all days, but not after the last period, and unknown times are omitted', () => {
  const [, sheet] = print().split('<section class="sheet">');
  expect(times(sheet!, 'rowspan="2"')).toBe(1);
  expect(times(sheet!, 'class="time"')).toBe(1);
});

test('names are escaped, and only hex colours are inserted into styles', () => {
  const html = print({
    entries: [lesson, { ...lesson, id: 'x', dayOfWeek: 1, subjectColor: 'red;}</style><script>' }],
  });
  expect(html).toContain('جبر &lt;1&gt; &amp; هندسة');
  expect(times(html, 'style="border-top:3px solid')).toBe(1);
  expect(html).not.toContain('<script>');
});

test.each([
  ['الصف السابع · أ', { grade: 'الصف السابع', section: 'أ' }],
  ['علمي · مسائي · ب', { grade: 'علمي · مسائي', section: 'ب' }],
  ['ب', { grade: null, section: 'ب' }],
])('%s is split into %j', (name, parts) => expect(splitSectionName(name)).toEqual(parts));

// On 5 days a row is 28 mm, about 106 px, so five rows and the 50 px head stay below the 604 px of
// the page. With 12 lessons on 7 days, both texts need at least two lines, so a row takes at least
// 84 px and the table more than 630.
test.each([
  [7, 5, false],
  [12, 7, true],
])('a table of %i lessons on %i days is zoomed out: %s', (count, days, isSmaller) => {
  const workingDays = Array.from({ length: days }, (_, day) => day) as TimetablePlan['workingDays'];
  const periods = Array.from({ length: count }, (_, index) => ({ index, startTime: '08:00', endTime: '08:45' }));
  const long = { ...lesson, subjectName: 'الدراسات الاجتماعية', teacherName: 'محمد عبد الكريم القباني' };
  const entries = workingDays.flatMap((dayOfWeek) =>
    periods.map(({ index: periodIndex }) => ({ ...long, dayOfWeek, periodIndex })),
  );
  expect(/<table style="zoom:0\.\d+">/.test(print({ workingDays, periods, entries }))).toBe(isSmaller);
});
