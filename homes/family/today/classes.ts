import type { HhmmTime } from '../../../core/dates';
import type { DayOfWeek } from '../../../core/weekdays';
import { entriesForDay } from '../../../features/academic/week';
import { hhmm } from '../../../ui/student';

type Lesson = { dayOfWeek: DayOfWeek; startTime: HhmmTime; endTime: HhmmTime };

/**
 * A day's lessons with their state. A lesson still counts as running in its last minute; if two overlap, only the first
 * one does.
 */
export function classesOf<T extends Lesson>(timetable: T[], day: DayOfWeek, now: HhmmTime) {
  const lessons = entriesForDay(timetable, day);
  const current = lessons.find(({ startTime, endTime }) => now >= hhmm(startTime) && now <= hhmm(endTime));
  const stateOf = (lesson: T) => {
    if (lesson === current) return 'now';
    return now > hhmm(lesson.endTime) ? 'done' : 'next';
  };
  return lessons.map((lesson) => ({ lesson, state: stateOf(lesson) }) as const);
}

/** The progress ring of a rank: full for the first student, nearly empty for the last. */
export const rankPercent = (rank: number, totalStudents: number) =>
  totalStudents > 0 ? ((totalStudents - rank + 1) / totalStudents) * 100 : 0;

const FRIDAY = 5;
const SATURDAY = 6;

export const noClassesText = (day: DayOfWeek) =>
  day === FRIDAY || day === SATURDAY ? 'اليوم عطلة' : 'لا توجد حصص اليوم';
