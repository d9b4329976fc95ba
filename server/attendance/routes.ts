/*
 * Answers one student's attendance summary from two sources. The counted days feed the totals and
 * percentages, while the recorded days, merged with the lessons by `entriesOf`, feed the lists by
 * weekday, the recent entries and the absences. A lesson therefore appears in the lists without
 * entering a rate itself.
 */
import { dateOf, type YmdDate } from '../../core/dates';
import { dayName, type DayOfWeek, DAYS_FROM_SATURDAY } from '../../core/weekdays';
import { attendanceRate, countStatuses } from '../../features/attendance/rules';
import type { AttendanceEntry, AttendanceSummary } from '../../features/students/records';
import { requireStudent } from '../access';
import type { Api } from '../api';
import { everyone } from '../caller';
import type { Institute } from '../institute';
import type { StudentRecord } from '../students/records';
import { countedDays, type RecordedDay, recordedDays } from './countedDays';
import { lessonsOf } from './lessons';

const SCHOOL_DAYS: DayOfWeek[] = [0, 1, 2, 3, 4];
const RECENT = 30;

/** Rates count days. The lists also contain lessons, with excuse reasons. */
export function attendanceRoutes(api: Api): void {
  api.get('/students/:id/attendance-rate', { for: everyone }, (caller, { id }): AttendanceSummary => {
    const student = requireStudent(caller, id);
    const days = countedDays(caller.institute, [student]);
    const recorded = recordedDays(caller.institute, [student]);
    const entries = entriesOf(caller.institute, student, recorded);
    const byStatus = countStatuses(days);
    // The keys go through `wholeDay` as the entries' dates do; with plain dates the lookup for
    // covered lessons would find nothing.
    const statusOn = new Map(recorded.map(({ date, status }) => [wholeDay(date), status]));
    // `slice` and `filter` copy before `reverse` works in place, so `entries` itself stays
    // chronological for both lists.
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
      // A missed day already covers its lessons, and an excused one whatever was recorded in them.
      absenceEvents: entries
        .filter(({ date, status, subject }) => {
          // With the day ABSENT, an ABSENT lesson is dropped but a LATE one stays; with the day
          // EXCUSED, both are dropped. A lesson without a recorded day is compared with '' and
          // stays. The `subject` test spares the day's own entry, which would otherwise match its
          // own status.
          const isCovered = [status, 'EXCUSED'].includes(statusOn.get(date) ?? '');
          return status !== 'PRESENT' && !(subject && isCovered);
        })
        .reverse(),
    };
  });
}

/** The app reads the weekday in UTC. */
const wholeDay = (date: YmdDate) => `${date}T00:00:00.000Z`;

/** In chronological order, each day before its lessons. */
function entriesOf(institute: Institute, student: StudentRecord, recorded: readonly RecordedDay[]): AttendanceEntry[] {
  const { subjects } = institute;
  const days = recorded.map(({ date, status, confirmed }) => ({
    at: date,
    date,
    status,
    subject: null,
    excuseReason: confirmed?.excuseReason,
  }));
  const taught = lessonsOf(institute, [student]).map(({ date, startTime, status, subjectId, excuseReason }) => ({
    at: `${date} ${startTime}`,
    date,
    status,
    subject: { id: subjectId, name: subjects.find(subjectId)?.name ?? '' },
    excuseReason,
  }));
  // `at` sorts as text: a bare date is a prefix of the same date with ' 08:00' and so comes first.
  return [...days, ...taught]
    .sort((a, b) => (a.at < b.at ? -1 : 1))
    .map(({ date, status, subject, excuseReason }) => ({
      date: wholeDay(date),
      status,
      subject,
      ...(excuseReason && { excuseReason }),
    }));
}
