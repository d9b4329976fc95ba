import { stepDays, todayYMD, type YmdDate } from '../../../core/dates';
import { todayDayIndex, type DayOfWeek } from '../../../core/weekdays';
import type { ClassScheduleEntry } from '../../../features/academic/records';
import { entriesForDay } from '../../../features/academic/week';
import type { AttendanceStatus } from '../../../features/attendance/records';
import type { AttendanceEntry } from '../../../features/students/records';

/** The weekday's date in the week that began last Sunday, which may be still to come. */
export const dateForWeekdayThisWeek = (day: DayOfWeek): YmdDate => stepDays(todayYMD(), day - todayDayIndex());

/** What was recorded on one day for the lessons of the timetable; of two records about the same, the later one holds. */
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
