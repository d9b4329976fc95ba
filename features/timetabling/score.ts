/*
 * Turns a plan's lessons into a penalty score. `computeScore` groups the lessons by teacher and by
 * a section's subject, and one rule per code turns the groups into details. Each detail counts
 * once, however bad it is, and the count times the code's weight is the penalty. Nothing is kept
 * between calls, and the arguments aren't changed.
 */
import { dayName } from '../../core/weekdays';
import { teacherGapSlots } from './plans';
import type { PlanEntry, PlanScore, ScoreCode, ScoreDetail, ScoreItem } from './records';
import type { School } from './school';

/** The penalty of each kind of drawback, in display order. */
export const SCORE_WEIGHTS = {
  TEACHER_GAPS: 20,
  SLOT_DIVERSITY: 5,
  CONSECUTIVE_DAYS: 10,
  TEACHER_DAY_SPREAD: 8,
  DOUBLE_SESSION: 6,
} as const satisfies Record<ScoreCode, number>;

const LABELS: Record<ScoreCode, string> = {
  TEACHER_GAPS: 'فجوات الأساتذة',
  SLOT_DIVERSITY: 'تنوّع أوقات المواد',
  CONSECUTIVE_DAYS: 'مواد بأيام متتالية',
  TEACHER_DAY_SPREAD: 'تجميع أيام الأساتذة',
  DOUBLE_SESSION: 'حصص مزدوجة غير مسموحة',
};

/** The number of lessons at the same time of day, or on consecutive days, from which a subject gets a penalty. */
const REPETITION_LIMIT = 3;

/** Teachers may come on one day more than their lessons would fill. */
export const mostDaysFor = (lessons: number, periodsPerDay: number) => Math.ceil(lessons / periodsPerDay) + 1;

/** Computes the penalties for a plan's drawbacks. They don't make it invalid. */
export function computeScore(entries: PlanEntry[], { settings, teachers, courses }: School): PlanScore {
  const { periodsPerDay } = settings;
  // Sorts a copy, because `sort` would reorder the settings' own array. The runs of days below
  // rely on this order.
  const workingDays = [...settings.workingDays].sort((a, b) => a - b);
  const byTeacher = groupBy(entries, ({ teacherId }) => teacherId ?? '');
  const bySubject = groupBy(entries, ({ sectionId, subjectId }) => courseKey(sectionId, subjectId));
  const noDoubles = new Set(
    courses
      .filter(({ allowDoubleSessions }) => !allowDoubleSessions)
      .map(({ section, subjectId }) => courseKey(section.id, subjectId)),
  );

  // Goes through the school's teachers, not the plan's, so lessons without a teacher add nothing
  // here. A teacher without lessons passes an empty list.
  const ofTeachers = (details: (lessons: PlanEntry[]) => string[]) =>
    teachers.flatMap(({ teacherId, teacherName }) =>
      details(byTeacher.get(teacherId) ?? []).map((note) => ({ refId: teacherId, refName: teacherName, note })),
    );

  const details: Record<ScoreCode, ScoreDetail[]> = {
    TEACHER_GAPS: ofTeachers((lessons) =>
      workingDays.flatMap((day) => {
        // A day is one detail whatever its number of gaps: three gaps on one day and one on
        // another make 2 details, a penalty of 40.
        const gaps = teacherGapSlots(
          lessons.filter(({ dayOfWeek }) => dayOfWeek === day),
          periodsPerDay,
        ).length;
        return gaps === 0 ? [] : [`${dayName(day)} · ${gaps === 1 ? 'فجوة واحدة' : `${gaps} فجوات`}`];
      }),
    ),
    SLOT_DIVERSITY: [
      ...groupBy(entries, (entry) => `${courseKey(entry.sectionId, entry.subjectId)}|${entry.periodIndex}`),
    ]
      .filter(([, lessons]) => lessons.length >= REPETITION_LIMIT)
      .map(([, lessons]) => {
        const [{ sectionId, subjectId }] = lessons as [PlanEntry];
        // Points to the subject's first lesson in the whole plan, which may be at another time of
        // day. `groupBy` creates no empty groups, so there is one.
        const [first] = bySubject.get(courseKey(sectionId, subjectId)) as [PlanEntry];
        return aboutLesson(first, `${lessons.length} حصص في نفس التوقيت من اليوم`);
      }),
    CONSECUTIVE_DAYS: [...bySubject.values()].flatMap((lessons) => {
      const taughtDays = new Set(lessons.map(({ dayOfWeek }) => dayOfWeek));
      // Only working days are in the list, so a day off between two of them doesn't break a run.
      // Lessons on the 1st, 2nd, 4th and 5th working day give 2, below the limit.
      const run = longestRun(workingDays.map((day) => taughtDays.has(day)));
      return run < REPETITION_LIMIT ? [] : [aboutLesson(lessons[0]!, `${run} أيام متتالية`)];
    }),
    TEACHER_DAY_SPREAD: ofTeachers((lessons) => {
      const days = new Set(lessons.map(({ dayOfWeek }) => dayOfWeek)).size;
      // With 6 periods a day, 7 lessons need 2 days and may take 3, so the penalty starts at 4.
      const isSpread = lessons.length > 0 && days > mostDaysFor(lessons.length, periodsPerDay);
      return isSpread ? [`${days} أيام حضور لـ${lessons.length} حصة`] : [];
    }),
    DOUBLE_SESSION: entries
      .filter((entry) => {
        const key = courseKey(entry.sectionId, entry.subjectId);
        // Looks only ahead, so that a pair is counted once, at its earlier lesson. Periods 2, 3
        // and 4 in a row make two details.
        const follows = (other: PlanEntry) =>
          other.dayOfWeek === entry.dayOfWeek && other.periodIndex === entry.periodIndex + 1;
        return noDoubles.has(key) && bySubject.get(key)!.some(follows);
      })
      .map((entry) => aboutLesson(entry, `${dayName(entry.dayOfWeek)} · حصتان متتاليتان`)),
  };

  // The key order of `SCORE_WEIGHTS` decides the order of the items. Codes without details stay
  // in, with a penalty of 0.
  const breakdown = (Object.keys(SCORE_WEIGHTS) as ScoreCode[]).map((code): ScoreItem => {
    const count = details[code].length;
    return { code, label: LABELS[code], count, penalty: count * SCORE_WEIGHTS[code], details: details[code] };
  });
  return { total: breakdown.reduce((sum, { penalty }) => sum + penalty, 0), breakdown };
}

const courseKey = (sectionId: string, subjectId: string) => `${sectionId}|${subjectId}`;

const aboutLesson = ({ id, subjectName, sectionName }: PlanEntry, note: string): ScoreDetail => ({
  refId: id,
  refName: `${subjectName} · ${sectionName}`,
  note,
});

function groupBy<Item>(items: Item[], keyOf: (item: Item) => string): Map<string, Item[]> {
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    const group = groups.get(keyOf(item));
    if (group) group.push(item);
    else groups.set(keyOf(item), [item]);
  }
  return groups;
}

function longestRun(days: boolean[]): number {
  let run = 0;
  // The callback carries `run` from day to day: taught, taught, free, taught becomes 1, 2, 0, 1,
  // and the result is 2. The leading 0 covers an empty list, for which `Math.max` would return
  // -Infinity.
  return Math.max(0, ...days.map((isTaught) => (run = isTaught ? run + 1 : 0)));
}
