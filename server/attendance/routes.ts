import { dateOf } from '../../core/dates';
import { dayName, type DayOfWeek, DAYS_FROM_SATURDAY } from '../../core/weekdays';
import { attendanceRate, countStatuses } from '../../features/attendance/rules';
import type { AttendanceEntry, AttendanceSummary } from '../../features/students/records';
import { requireStudent } from '../access';
import type { Api } from '../api';
import { everyone } from '../caller';
import type { AttendanceRecord } from './records';

const SCHOOL_DAYS: DayOfWeek[] = [0, 1, 2, 3, 4];

export function attendanceRoutes(api: Api): void {
  api.get('/students/:id/attendance-rate', { for: everyone }, (caller, { id }): AttendanceSummary => {
    requireStudent(caller, id);
    const records = [...caller.institute.attendance.where('studentId', id)].sort((a, b) =>
      b.date.localeCompare(a.date),
    );
    const onDay = (day: DayOfWeek) => records.filter(({ date }) => dateOf(date).getDay() === day);
    const byStatus = countStatuses(records);
    return {
      ratePercent: attendanceRate(byStatus),
      byStatus,
      weekly: SCHOOL_DAYS.map((dayOfWeek) => ({
        dayOfWeek,
        dayName: dayName(dayOfWeek),
        ratePercent: attendanceRate(countStatuses(onDay(dayOfWeek))),
      })),
      byWeekday: Object.fromEntries(DAYS_FROM_SATURDAY.map((day) => [day, onDay(day).map(attendanceEntry)])),
      recentSessions: records.slice(0, 10).map(attendanceEntry),
      absenceEvents: records.filter(({ status }) => status === 'ABSENT' || status === 'LATE').map(attendanceEntry),
    };
  });
}

/** A whole day's: the app reads its weekday in universal time. */
const attendanceEntry = ({ date, status }: AttendanceRecord): AttendanceEntry => ({
  date: `${date}T00:00:00.000Z`,
  status,
  subject: null,
});
