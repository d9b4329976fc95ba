import { dateOf, hhmmOf, type YmdDate, ymdOf } from '../../core/dates';
import type { DayOfWeek } from '../../core/weekdays';
import type { LessonRecord } from '../academic/records';
import { activeYearOf, isWithinYear } from '../academic/years';
import { holidaysOn, titleFor } from '../holidays';
import type { Institute } from '../institute';
import { saveSession } from '../payroll/lessonsGiven';
import type { HeldLessonRecord } from './records';

export const weekdayOf = (date: YmdDate) => dateOf(date).getDay() as DayOfWeek;

/** The active year's lessons on that date by the timetable, none outside of the year's dates. */
export function scheduledOn(institute: Institute, date: YmdDate): LessonRecord[] {
  const year = activeYearOf(institute);
  if (!year || !isWithinYear(year, date)) return [];
  return institute.lessons
    .where('dayOfWeek', weekdayOf(date))
    .filter(({ sectionId }) => institute.sections.get(sectionId).academicYearId === year.id);
}

const NOTHING_SAVED = {};

/** Whether a person has recorded who was there. */
export const hasWords = ({ saved }: HeldLessonRecord) => Object.keys(saved).length > 0;

/** A timetable lesson on a date. It has no teacher if the teacher's account is deactivated. */
function heldOn({ accounts }: Institute, lesson: LessonRecord, date: YmdDate): HeldLessonRecord {
  const { id: lessonId, endTime, sectionId, startTime, subjectId, teacherId } = lesson;
  const isGiven = accounts.find(teacherId)?.isActive;
  return {
    id: `${date}/${lessonId}`,
    lessonId,
    date,
    sectionId,
    subjectId,
    teacherId: isGiven ? teacherId : null,
    startTime,
    endTime,
    saved: NOTHING_SAVED,
    seen: null,
  };
}

/** The lessons of a date: those that are over as they were saved, the others by the timetable. */
export function lessonsOn(institute: Institute, date: YmdDate): readonly HeldLessonRecord[] {
  const held = institute.heldLessons.where('date', date);
  if (date < institute.clock.today()) return held;
  const now = minuteText(institute.clock.now());
  const ahead = scheduledOn(institute, date).filter(({ endTime }) => `${date} ${endTime}` > now);
  const known = new Set(held.map(({ lessonId }) => lessonId));
  return [...held, ...ahead.filter(({ id }) => !known.has(id)).map((lesson) => heldOn(institute, lesson, date))];
}

export function lessonOn(institute: Institute, lesson: LessonRecord, date: YmdDate): HeldLessonRecord | undefined {
  const { clock, heldLessons } = institute;
  const held = heldLessons.find(`${date}/${lesson.id}`);
  if (held || date < clock.today() || !scheduledOn(institute, date).includes(lesson)) return held;
  // A timetable that was published at noon doesn't say what the section was taught that morning.
  const isOver = `${date} ${lesson.endTime}` <= minuteText(clock.now());
  const isTaken = heldLessons
    .where('date', date)
    .some((other) => other.sectionId === lesson.sectionId && overlaps(other, lesson));
  return isOver && isTaken ? undefined : heldOn(institute, lesson, date);
}

/** Tells whether a lesson's section had school on that date, because the timetable also has lessons on holidays. */
export function schoolFor(institute: Institute, date: YmdDate): (lesson: { sectionId: string }) => boolean {
  const holidays = holidaysOn(institute, date);
  return ({ sectionId }) => !titleFor(holidays, sectionId);
}

const minuteText = (moment: Date) => `${ymdOf(moment)} ${hhmmOf(moment)}`;

/** Saves the lessons that ended between these two moments, also as paid sessions of their teachers. */
export function saveEndedLessons(institute: Institute, date: YmdDate, since: Date, now: Date): void {
  const { heldLessons } = institute;
  // A lesson that was moved or replaced after it had ended must not be saved twice.
  const before = heldLessons.where('date', date);
  const [from, to] = [minuteText(since), minuteText(now)];
  for (const scheduled of scheduledOn(institute, date)) {
    const end = `${date} ${scheduled.endTime}`;
    if (end <= from || end > to) continue;
    const lesson = heldOn(institute, scheduled, date);
    if (before.some((other) => other.id !== lesson.id && isSameHour(other, lesson))) continue;
    saveSession(institute, heldLessons.find(lesson.id) ?? heldLessons.add(lesson));
  }
}

const isSameHour = (a: HeldLessonRecord, b: HeldLessonRecord) =>
  a.teacherId === b.teacherId && (a.teacherId !== null || a.sectionId === b.sectionId) && overlaps(a, b);

const overlaps = (a: Pick<LessonRecord, 'startTime' | 'endTime'>, b: Pick<LessonRecord, 'startTime' | 'endTime'>) =>
  a.startTime < b.endTime && b.startTime < a.endTime;
