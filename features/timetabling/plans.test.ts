/*
 * Checks the reasons against moving a lesson, the gaps in a teacher's day, the penalties of a
 * score and the grades for which a plan is outdated. The tests share one week of five days with
 * seven periods, and build their entries with `lesson`, overriding just the fields that matter.
 * Moves are put to both `slotVerdict` and `verdictMap`, which must give the same reason.
 */
import type { PlanEntry, PlanSummary } from './records';
import { outdatedScope, slotVerdict, teacherGapCount, teacherGapSlots, verdictMap } from './plans';
import { computeScore } from './score';
import type { Course, School } from './school';
import { withPeriods } from './time';

const settings = withPeriods({
  workingDays: [0, 1, 2, 3, 4],
  dayStartTime: '08:00',
  periodDurationMinutes: 45,
  periodsPerDay: 7,
  defaultMaxSubjectPerDay: 1,
  breaks: [],
});

let made = 0;
/**
 * The times stay 08:00 to 08:45 whatever the period is, so `periodIndex` alone places a lesson.
 */
const lesson = (
  dayOfWeek: PlanEntry['dayOfWeek'],
  periodIndex: number,
  fields: Partial<PlanEntry> = {},
): PlanEntry => ({
  id: `lesson-${(made += 1)}`,
  sectionId: 'a',
  sectionName: 'السابع · أ',
  subjectId: 'math',
  subjectName: 'الرياضيات',
  subjectColor: null,
  teacherId: 'rana',
  teacherName: 'رنا',
  dayOfWeek,
  periodIndex,
  startTime: '08:00',
  endTime: '08:45',
  isLocked: false,
  ...fields,
});

const moving = lesson(0, 0);
/**
 * In period 1 both the section and Rana are busy, in period 2 only Rana. Period 3 holds another
 * section without a teacher, so it blocks neither.
 */
const others = [
  lesson(0, 1, { subjectName: 'العلوم', teacherId: 'sami' }),
  lesson(0, 1, { sectionId: 'b', sectionName: 'السابع · ب' }),
  lesson(0, 2, { sectionId: 'b', sectionName: 'السابع · ب' }),
  lesson(0, 3, { sectionId: 'b', teacherId: null }),
];
/**
 * With periods of 45 minutes from 08:00, period 3 runs from 10:15 to 11:00 and just fits. Period 5
 * starts at 11:45, outside the window.
 */
const mornings = [{ dayOfWeek: 0, fromTime: '08:00', toTime: '11:00' }] as const;

// Some cases fix the order of the reasons. Period 1 clashes twice and must name the section; the
// locked lesson must name the lock, although period 4 is also outside the teacher's window.
test.each([
  [0, {}, 'الحصة في هذه الخانة أصلاً'],
  [4, { isLocked: true }, 'الحصة مثبّتة — أزِل التثبيت أولاً'],
  [1, {}, 'الشعبة «السابع · أ» لديها العلوم في هذا الوقت'],
  [2, {}, 'رنا لديه حصة بشعبة «السابع · ب» في هذا الوقت'],
  [2, { teacherId: null }, undefined],
  [3, {}, undefined],
  [5, {}, 'رنا غير متوفّر في هذا الوقت'],
])('moving a lesson to period %i with %j gives the reason %j', (period, fields, reason) => {
  const entry = { ...moving, ...fields };
  const entries = [entry, ...others];
  expect(slotVerdict(entry, 0, period, entries, settings, [...mornings]).reason).toBe(reason);
  expect(verdictMap(entry, entries, settings, [...mornings]).get(`0:${period}`)?.reason).toBe(reason);
});

test("gaps are the free periods between a teacher's first and last lesson of a day", () => {
  // Period 9 is beyond the day's seven, so the gaps end at 6, the last index.
  expect(teacherGapSlots([lesson(0, 2), lesson(0, 9)], 7)).toEqual([3, 4, 5, 6]);
  // Periods 1 and 2 on the first day and period 2 on the second make 3.
  expect(teacherGapCount([lesson(0, 0), lesson(0, 3), lesson(1, 1), lesson(1, 3)], settings)).toBe(3);
  expect(teacherGapSlots([], 7)).toEqual([]);
});

const course = { section: { id: 'a' }, subjectId: 'math', allowDoubleSessions: false } as Course;
const school = {
  settings,
  courses: [course],
  teachers: [{ teacherId: 'rana', teacherName: 'رنا', windows: [], maxPeriodsPerDay: null, maxWorkingDays: null }],
} as unknown as School;

// The penalties list each code with a count above 0, so an unexpected one fails the test too. The
// first case has one gap on day 0 and two on day 2, costing 40 together.
test.each([
  ['gaps on two days', [lesson(0, 0), lesson(0, 2), lesson(2, 1), lesson(2, 4)], { TEACHER_GAPS: 40 }],
  [
    'the same time on three days in a row',
    [lesson(0, 0), lesson(1, 0), lesson(2, 0)],
    { SLOT_DIVERSITY: 5, CONSECUTIVE_DAYS: 10, TEACHER_DAY_SPREAD: 8 },
  ],
  ['two lessons in a row', [lesson(0, 0), lesson(0, 1)], { DOUBLE_SESSION: 6 }],
  ['nothing', [], {}],
])('the score has the right penalties for %s', (_, entries, penalties) => {
  const { total, breakdown } = computeScore(entries, school);
  expect(
    Object.fromEntries(breakdown.filter(({ count }) => count > 0).map(({ code, penalty }) => [code, penalty])),
  ).toEqual(penalties);
  // In the second case this is 5 + 10 + 8 = 23, and 0 for a plan without lessons.
  expect(total).toBe(Object.values(penalties).reduce((sum, penalty) => sum + penalty, 0));
  // Items with a count of 0 stay in the breakdown.
  expect(breakdown).toHaveLength(5);
});

/**
 * The name doubles as the id, so plans that share a name share that grade.
 */
const published = (day: string, ...names: string[]) =>
  ({
    status: 'PUBLISHED',
    publishedAt: `2026-09-${day}`,
    grades: names.map((name) => ({ id: name, name })),
  }) as PlanSummary;

// A plan without grades counts for all of them. As the later plan it outdates everything the
// earlier one held; as the earlier one it loses only the grades that the later one names.
test.each([
  [[], ['السابع', 'الثامن'], 'السابع، الثامن'],
  [['السابع', 'الثامن'], ['الثامن', 'التاسع'], 'الثامن'],
  [['السابع'], ['التاسع'], undefined],
  [['السابع'], [], 'السابع'],
  [[], [], 'كل الصفوف'],
])('a plan for %j no longer holds after a later one for %j for: %s', (own, later, outdated) => {
  const plan = published('10', ...own);
  // The list also holds the plan itself and an older one for all grades. Neither may count as
  // later, or the third case would not give undefined.
  const plans = [published('20', ...later), plan, published('01')];
  expect(outdatedScope(plan, plans)).toBe(outdated);
});
