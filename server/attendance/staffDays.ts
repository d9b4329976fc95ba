/*
 * Works out teachers' attendance per day from lessons, gate readings and settings, and keeps it
 * apart from what the administration sets. `workdayOn` gathers a date's shared facts once, and
 * `judge` turns them into one teacher's verdict without storing anything. `judgeStaff` can save
 * these verdicts, whereas reads derive today afresh and take past days from `staffDays`. The last
 * functions shape and total the resulting records.
 */
import type { YmdDate } from '../../core/dates';
import type {
  AttendanceStatus,
  DeriveResult,
  StaffAttendanceDay,
  StaffAttendanceSummary,
} from '../../features/attendance/records';
import { countStatuses, wholeRate } from '../../features/attendance/rules';
import { activeYearOf, isWithinYear } from '../academic/years';
import type { AccountRecord } from '../accounts/records';
import { canBeMissed, isEnrolled } from '../gate/people';
import { holidayOn } from '../holidays';
import type { Institute } from '../institute';
import { lessonsOn } from './heldLessons';
import { hoursOf, judgeStaffDay } from './judgement';
import { gateRead, nowOn, punchesOn } from './readings';
import type { StaffDayRecord } from './records';

/**
 * One id per teacher and date, so a derived day finds its stored record, and judging again updates
 * that record instead of adding a second one.
 */
const idOf = (teacherId: string, date: YmdDate) => `staff-day-${teacherId}-${date}`;

/** All active teachers, and former ones who gave a lesson that day. */
const teachersOn = ({ accounts }: Institute, lessons: readonly { teacherId: string | null }[]) => {
  const taught = new Set(lessons.map(({ teacherId }) => teacherId));
  return accounts.where('role', 'TEACHER').filter(({ id, isActive }) => isActive || taught.has(id));
};

/** The data that all teachers share. */
function workdayOn(institute: Institute, date: YmdDate) {
  const year = activeYearOf(institute);
  return {
    date,
    isHoliday: !!holidayOn(institute, date),
    now: nowOn(institute, date),
    isOfYear: !!year && isWithinYear(year, date),
    lessons: lessonsOn(institute, date),
    wasRead: gateRead(institute, 'accounts', date),
  };
}

/** Derives a teacher's day from the gate readings; null for a day off. */
function judge(
  institute: Institute,
  { id }: AccountRecord,
  { date, isHoliday, isOfYear, now, lessons, wasRead }: ReturnType<typeof workdayOn>,
): StaffDayRecord | null {
  const { lateToleranceMinutes, dayWithoutClassesIsWorkday, fallbackStartTime, fallbackEndTime } =
    institute.attendanceSettings.staff;
  // A holiday wins over everything else: even a teacher with lessons on that date gets no day.
  if (isHoliday) return null;
  const taught = lessons.filter(({ teacherId }) => teacherId === id);
  const fallback =
    dayWithoutClassesIsWorkday && isOfYear ? { startTime: fallbackStartTime, endTime: fallbackEndTime } : null;
  // Lessons decide the hours. The fallback hours apply only to a teacher without lessons, and only
  // if the setting is on and the date lies in the active year; otherwise the day is off.
  const hours = hoursOf(taught) ?? fallback;
  if (!hours) return null;
  // The fingerprint may have been deleted or taken again since.
  const wasMissed = institute.staffDays.find(idOf(id, date))?.verdict.deviceStatus === 'ABSENT';
  // `wasRead` is required in either case, so a day on which the gate read no staff marks nobody
  // absent. After that, an earlier ABSENT verdict is enough for the teacher to count as missed
  // again, whatever `canBeMissed` says now.
  const verdict = judgeStaffDay(punchesOn(institute, id, date), hours, {
    tolerance: lateToleranceMinutes,
    now,
    canBeMissed: wasRead && (wasMissed || canBeMissed(institute, id, date)),
  });
  // `set` is a placeholder here. `judgeStaff` copies only the verdict into an existing record, and
  // `todayOf` fills in the stored value.
  return { id: idOf(id, date), teacherId: id, date, verdict, set: null };
}

/** Derives the day of all teachers from the gate readings again. What the administration set stays. */
export function judgeStaff(institute: Institute, date: YmdDate, { saves }: { saves: boolean }): DeriveResult {
  const { staffDays } = institute;
  const workday = workdayOn(institute, date);
  const days = teachersOn(institute, workday.lessons).map((teacher) => ({
    teacher,
    day: judge(institute, teacher, workday),
  }));
  // A teacher who now has the day off loses the stored record, unless the administration has set
  // it: then the record stays with its old verdict.
  if (saves) {
    for (const { teacher, day } of days) {
      const before = staffDays.find(idOf(teacher.id, date));
      if (day && before) staffDays.change(day.id, { verdict: day.verdict });
      else if (day) staffDays.add(day);
      else if (before && !before.set) staffDays.remove(before.id);
    }
  }
  // Counted from the derived days, whether or not they were saved: 12 teachers with 3 days off
  // give 9 processed and 3 skipped.
  const skipped = days.filter(({ day }) => !day).map(({ teacher }) => teacher.id);
  return { processed: days.length - skipped.length, skipped };
}

/** A teacher's attendance on a day. Today's is derived at each read, a past day's was saved when the day ended. */
export const staffDay = (institute: Institute, teacher: AccountRecord, date: YmdDate): StaffDayRecord | null =>
  date === institute.clock.today()
    ? todayOf(institute, teacher, workdayOn(institute, date))
    : (institute.staffDays.find(idOf(teacher.id, date)) ?? null);

function todayOf(institute: Institute, teacher: AccountRecord, today: ReturnType<typeof workdayOn>) {
  // Confirming today stores a record whose verdict may be outdated by later readings, so only its
  // `set` is taken over.
  const day = judge(institute, teacher, today);
  return day && { ...day, set: institute.staffDays.find(day.id)?.set ?? null };
}

/** The days of one teacher or of all, newest first. The range includes both ends. */
export function staffDaysIn(
  institute: Institute,
  { fromDate, toDate, teacherId }: { fromDate: YmdDate; toDate: YmdDate; teacherId?: string },
): StaffDayRecord[] {
  const { accounts, clock, staffDays } = institute;
  const today = clock.today();
  const kept = teacherId ? staffDays.where('teacherId', teacherId) : staffDays.all();
  // Today is excluded even if a record of it is stored, because `live` supplies it; otherwise a
  // confirmed day would be listed twice.
  const past = kept.filter(({ date }) => date >= fromDate && date <= toDate && date < today);
  // Null when the range doesn't touch today, which leaves `live` empty.
  const workday = fromDate <= today && today <= toDate ? workdayOn(institute, today) : null;
  const wanted = teacherId ? [accounts.get(teacherId)] : teachersOn(institute, workday?.lessons ?? []);
  const live = workday ? wanted.map((teacher) => todayOf(institute, teacher, workday)) : [];
  // Returning 0 for equal dates keeps teachers of the same day in their previous order, as the
  // sort is stable.
  return [...live.filter((day) => day !== null), ...past].sort((a, b) =>
    a.date < b.date ? 1 : a.date > b.date ? -1 : 0,
  );
}

/**
 * The administration's status takes precedence over the device's; null means that neither has
 * decided yet.
 */
export const staffStatusOf = ({ set, verdict }: StaffDayRecord): AttendanceStatus | null =>
  set?.status ?? verdict.deviceStatus;

export function shownStaffDay(institute: Institute, day: StaffDayRecord): StaffAttendanceDay {
  const { id, date, teacherId, verdict, set } = day;
  return {
    id,
    date,
    teacherId,
    teacher: { fullName: institute.accounts.get(teacherId).fullName },
    ...verdict,
    finalStatus: staffStatusOf(day),
    note: set?.note ?? null,
    hasConflict: !!set,
    isEnrolled: isEnrolled(institute, teacherId),
  };
}

export function summaryOfStaff(days: readonly StaffDayRecord[]): StaffAttendanceSummary {
  // Undecided days are only counted as pending and don't enter the rate: of 5 days with one null
  // status, 4 are counted and 1 is pending.
  const decided = days.map(staffStatusOf).filter((status) => status !== null);
  const counts = countStatuses(decided.map((status) => ({ status })));
  return {
    present: counts.PRESENT,
    late: counts.LATE,
    absent: counts.ABSENT,
    excused: counts.EXCUSED,
    pending: days.length - decided.length,
    totalMinutesLate: days.reduce((sum, { verdict }) => sum + verdict.minutesLate, 0),
    attendanceRatePercent: wholeRate(counts),
  };
}
