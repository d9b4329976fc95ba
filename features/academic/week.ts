import { minutesOf, type HhmmTime } from '../../core/dates';
import { countText } from '../../core/text/arabic';
import { DAYS_FROM_SATURDAY, type DayOfWeek } from '../../core/weekdays';

const FRIDAY: DayOfWeek = 5;

type OnDay = { dayOfWeek: DayOfWeek; startTime: HhmmTime };
type Period = { startTime: HhmmTime; endTime: HhmmTime };

/** The lessons of one day, from morning on. */
export const entriesForDay = <T extends OnDay>(entries: T[], day: DayOfWeek): T[] =>
  entries.filter(({ dayOfWeek }) => dayOfWeek === day).sort((a, b) => minutesOf(a.startTime) - minutesOf(b.startTime));

/**
 * The days of the weekly board, Saturday first: those with lessons and, where lessons can be added, also empty ones.
 * Friday is the day off and only appears if it has a lesson.
 */
export const boardDays = <T extends OnDay>(entries: T[], showsEmptyDays: boolean) =>
  DAYS_FROM_SATURDAY.map((day) => ({ day, entries: entriesForDay(entries, day) })).filter(
    ({ day, entries: lessons }) => lessons.length > 0 || (showsEmptyDays && day !== FRIDAY),
  );

type ClassState = 'done' | 'now' | 'next';

/** A lesson that ends now is done; one that starts now is running. */
export function classState({ startTime, endTime }: Period, now: HhmmTime): ClassState {
  if (now >= endTime) return 'done';
  return now >= startTime ? 'now' : 'next';
}

export const classCountText = (count: number) =>
  count === 0 ? 'لا حصص' : countText(count, { one: 'حصة واحدة', two: 'حصتان', few: 'حصص', many: 'حصة' });

/** "ساعة و30 دقيقة" */
export function durationText(minutes: number): string {
  const rest = minutes % 60;
  const hours = Math.floor(minutes / 60);
  const restText = countText(rest, { one: 'دقيقة', two: 'دقيقتان', few: 'دقائق', many: 'دقيقة' });
  if (hours === 0) return restText;
  const hoursText = countText(hours, { one: 'ساعة', two: 'ساعتان', few: 'ساعات', many: 'ساعة' });
  return rest === 0 ? hoursText : `${hoursText} و${restText}`;
}

export const totalMinutes = (entries: Period[]) =>
  entries.reduce((sum, { startTime, endTime }) => sum + Math.max(0, minutesOf(endTime) - minutesOf(startTime)), 0);

/** "حصتان · ساعة و30 دقيقة" */
export const daySummary = (entries: Period[]) =>
  entries.length === 0
    ? classCountText(0)
    : `${classCountText(entries.length)} · ${durationText(totalMinutes(entries))}`;
