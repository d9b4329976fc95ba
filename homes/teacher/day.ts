import { type HhmmTime, minutesOf } from '../../core/dates';
import { toTenths } from '../../core/rounding';
import { countText } from '../../core/text/arabic';
import type { Assessment } from '../../features/assessments/records';
import type { SectionGradeTrends, TeacherOverview } from '../../features/reports/records';

export type TeacherClass = TeacherOverview['today']['classes'][number];

type LessonTimes = Pick<TeacherClass, 'isNow' | 'startTime' | 'endTime'>;

/** The next class that hasn't begun. */
export const nextClass = <Class extends LessonTimes>(classes: Class[], now: HhmmTime) =>
  classes
    .filter(({ isNow, startTime }) => !isNow && startTime > now)
    .sort((a, b) => (a.startTime < b.startTime ? -1 : 1))[0];

export const minutesUntil = (start: HhmmTime, now: HhmmTime) => Math.max(0, minutesOf(start) - minutesOf(now));

const MINUTES = { one: 'دقيقة', two: 'دقيقتين', few: 'دقائق', many: 'دقيقة' };
const HOURS = { one: 'ساعة', two: 'ساعتين', few: 'ساعات', many: 'ساعة' };

/** "بعد ساعتين و5 دقائق" */
export function inMinutesText(minutes: number) {
  if (minutes <= 0) return 'الآن';
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60];
  const parts = [hours && countText(hours, HOURS), rest && countText(rest, MINUTES)];
  return `بعد ${parts.filter(Boolean).join(' و')}`;
}

/** The server decides which class is running; the phone's clock decides which ones are over. */
export function stateOfLesson({ isNow, endTime }: LessonTimes, now: HhmmTime) {
  if (isNow) return 'now';
  return now >= endTime ? 'done' : 'next';
}

export const remainingLessons = (classes: LessonTimes[], now: HhmmTime) =>
  classes.filter(({ endTime }) => endTime > now).length;

export function remainingText(count: number) {
  if (count === 0) return 'انتهت حصص اليوم';
  if (count === 1) return 'حصة واحدة متبقية';
  return count === 2 ? 'حصتان متبقيتان' : `${count} حصص متبقية`;
}

/** How much of a class has passed, in percent. */
export function elapsedShare({ startTime, endTime }: LessonTimes, now: HhmmTime) {
  const [start, end] = [minutesOf(startTime), minutesOf(endTime)];
  return end > start ? Math.min(100, Math.max(0, ((minutesOf(now) - start) / (end - start)) * 100)) : 0;
}

/** Describes the change in attendance compared with the days before. */
export function changeText(points: number | null | undefined) {
  if (points == null) return undefined;
  const size = Math.abs(points);
  if (size < 0.05) return 'بلا تغيّر عن السابق';
  return `${points > 0 ? '▲ أعلى بـ' : '▼ أقل بـ'} ${toTenths(size).toFixed(1)}`;
}

type Entry = Pick<Assessment, 'date' | 'gradedCount' | 'rosterCount'>;

const needsEntry = ({ gradedCount, rosterCount }: Entry) => rosterCount > 0 && gradedCount < rosterCount;
const shareEntered = ({ gradedCount, rosterCount }: Entry) => gradedCount / rosterCount;

/** Assessments with missing marks, newest first. On the same date, those with the most marks come first. */
export function pendingAssessments<One extends Entry>(assessments: One[], count: number) {
  const waiting = assessments
    .filter(needsEntry)
    .sort((a, b) => (a.date === b.date ? shareEntered(b) - shareEntered(a) : a.date < b.date ? 1 : -1));
  return { top: waiting.slice(0, count), total: waiting.length };
}

/** One line for each section with marks, all over the same months. */
export function trendLines({ sections }: SectionGradeTrends) {
  const withPoints = sections.filter(({ points }) => points.length > 0);
  const months = [...new Set(withPoints.flatMap(({ points }) => points.map(({ period }) => period)))].sort();
  const lines = withPoints.map(({ points, ...section }) => ({
    ...section,
    values: months.map((month) => points.find(({ period }) => period === month)?.avgPercent ?? null),
  }));
  return { months, lines };
}
