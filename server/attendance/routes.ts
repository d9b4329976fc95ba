import { dateOf } from '../../core/dates';
import { dayName, type DayOfWeek, DAYS_FROM_SATURDAY } from '../../core/weekdays';
import { attendanceRate, countStatuses } from '../../features/attendance/rules';
import type { AttendanceEntry, AttendanceSummary } from '../../features/students/records';
import { requireStudent } from '../access';
import type { Api } from '../api';
import { everyone } from '../caller';
import type { Institute } from '../institute';
import { type CountedDay, countedDays } from './countedDays';

const SCHOOL_DAYS: DayOfWeek[] = [0, 1, 2, 3, 4];
const RECENT = 30;

/** Rates count days. The lists also hold the lessons that a person has set, with what the student is excused for. */
export function attendanceRoutes(api: Api): void {
  api.get('/students/:id/attendance-rate', { for: everyone }, (caller, { id }): AttendanceSummary => {
    const days = countedDays(caller.institute, [requireStudent(caller, id)]);
    const entries = entriesOf(caller.institute, id, days);
    const byStatus = countStatuses(days);
    return {
      ratePercent: attendanceRate(byStatus),
      byStatus,
      weekly: SCHOOL_DAYS.map((dayOfWeek) => ({
        dayOfWeek,
        dayName: dayName(dayOfWeek),
        ratePercent: attendanceRate(countStatuses(days.filter(({ date }) => dateOf(date).getDay() === dayOfWeek))),
      })),
      byWeekday: Object.fromEntries(
        DAYS_FROM_SATURDAY.map((day) => [day, entries.filter(({ date }) => dateOf(date).getDay() === day)]),
      ),
      recentSessions: entries.slice(-RECENT).reverse(),
      absenceEvents: entries.filter(({ status }) => status !== 'PRESENT').reverse(),
    };
  });
}

/** As time went by, each day before its lessons. */
function entriesOf(
  { lessonMarks, lessons, subjects }: Institute,
  studentId: string,
  counted: readonly CountedDay[],
): AttendanceEntry[] {
  const days = counted.map(({ date, status, confirmed }) => ({
    at: date,
    date,
    status,
    subject: null,
    excuseReason: confirmed?.excuseReason,
  }));
  const taught = lessonMarks.where('studentId', studentId).map(({ lessonId, date, status, subjectId, ...mark }) => ({
    at: `${date} ${(lessonId && lessons.find(lessonId)?.startTime) || ''}`,
    date,
    status,
    subject: { id: subjectId, name: subjects.find(subjectId)?.name ?? '' },
    excuseReason: mark.excuseReason,
  }));
  return [...days, ...taught]
    .sort((a, b) => (a.at < b.at ? -1 : 1))
    .map(({ date, status, subject, excuseReason }) => ({
      // A whole day's: the app reads its weekday in universal time.
      date: `${date}T00:00:00.000Z`,
      status,
      subject,
      ...(excuseReason && { excuseReason }),
    }));
}
