import { dateOf, stepDays, todayYMD, type YmdDate } from '../../../core/dates';
import type { DayOfWeek } from '../../../core/weekdays';
import type { ClassScheduleEntry } from '../../../features/academic/records';
import { entriesForDay } from '../../../features/academic/week';
import type { AttendanceStatus } from '../../../features/attendance/records';
import type { AttendanceEntry } from '../../../features/students/records';

/** The date of a weekday in the current week, which starts on Sunday. It can be in the future. */
export const dateForWeekdayThisWeek = (day: DayOfWeek, today = todayYMD()): YmdDate =>
  stepDays(today, day - dateOf(today).getDay());

/** The day's lessons with their recorded attendance. If a lesson has two records, the later one counts. */
export function weekdayDetail(
  timetable: ClassScheduleEntry[],
  recorded: AttendanceEntry[],
  date: YmdDate,
  day: DayOfWeek,
) {
  const records = recorded.filter((record) => record.date.startsWith(date));
  const statuses = new Map<string | undefined, AttendanceStatus>(
    records.map(({ subject, status }) => [subject?.id, status]),
  );
  return {
    slots: entriesForDay(timetable, day).map((lesson) => ({ lesson, status: statuses.get(lesson.subject.id) })),
    dayStatus: statuses.get(undefined),
    records,
  };
}
