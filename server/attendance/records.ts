import type { YmdDate } from '../../core/dates';
import type {
  AttendancePolicy,
  AttendanceStatus,
  SessionAttendanceSettings,
  StaffAttendanceSettings,
} from '../../features/attendance/records';
import type { CalendarEvent } from '../../features/calendar/records';
import type { LessonRecord } from '../academic/records';
import { Collection } from '../collection';
import type { DayVerdict, LessonVerdict, StaffVerdict } from './judgement';

/** Someone put a finger on a gate device. Read them through `readings.ts`, which knows what time it is. */
export type PunchRecord = {
  id: string;
  /** A student's id or the account's of someone who works here; null where no link covered the number. */
  personId: string | null;
  /** The number that the device knows the person by, where it isn't the person's own. */
  pin?: string;
  type: 'CHECK_IN' | 'CHECK_OUT';
  at: string;
  /** Day and minute of `at` by the school's clock. */
  date: YmdDate;
  minute: number;
  deviceId: string;
};

/** A student's day: past, or confirmed by a person. */
export type AttendanceRecord = {
  id: string;
  studentId: string;
  /** Where the student sat on that day. */
  sectionId: string;
  date: YmdDate;
  /** The one that counts: the confirmed one, else the device's. */
  status: AttendanceStatus;
  verdict: DayVerdict;
  confirmed: {
    status: AttendanceStatus;
    note: string | null;
    excuseReason: string | null;
    /** What the device said at the time. */
    against: AttendanceStatus | null;
  } | null;
};

/** A lesson that took place, as it was on its day: the timetable may change and the lesson go. */
export type HeldLessonRecord = Omit<LessonRecord, 'dayOfWeek'> & {
  /** Of the date and the lesson. */
  id: string;
  lessonId: string;
  date: YmdDate;
  /** By the students' ids, what a person saved. It holds over what the gate saw. */
  saved: Readonly<Record<string, { status: AttendanceStatus; excuseReason: string | null }>>;
  /** By the students' ids, what the gate saw of those who sat there; null until the day is over, or if it read nobody. */
  seen: Readonly<Record<string, LessonVerdict>> | null;
  /** The threshold by which it was judged. */
  lateToleranceMinutes?: number;
};

/** A day that is over, with the holidays and the hours that it had. */
export type ClosedDayRecord = {
  id: YmdDate;
  holidays: readonly CalendarEvent[];
  policies: readonly PolicyRecord[];
};

export type PolicyRecord = Required<Omit<AttendancePolicy, 'grade' | 'section'>>;

/** A teacher's day: past, or set by the administration. */
export type StaffDayRecord = {
  id: string;
  teacherId: string;
  date: YmdDate;
  verdict: StaffVerdict;
  /** By the administration. */
  set: { status: AttendanceStatus; note: string | null } | null;
};

export type AttendanceSettings = { lesson: SessionAttendanceSettings; staff: StaffAttendanceSettings };

export const attendanceRecords = () => ({
  punches: new Collection<PunchRecord>('punch', 'حدث البوابة غير موجود'),
  attendance: new Collection<AttendanceRecord>('attendance'),
  heldLessons: new Collection<HeldLessonRecord>('held-lesson'),
  policies: new Collection<PolicyRecord>('policy', 'سياسة الدوام غير موجودة'),
  staffDays: new Collection<StaffDayRecord>('staff-day'),
  /** By their dates. */
  closedDays: new Collection<ClosedDayRecord>('day'),
  /** Lessons and days that had ended by this moment are written down. */
  written: { until: null as Date | null },
  attendanceSettings: {
    lesson: { lateToleranceMinutes: 10 },
    staff: {
      lateToleranceMinutes: 5,
      dayWithoutClassesIsWorkday: false,
      fallbackStartTime: '08:00',
      fallbackEndTime: '13:00',
      staffPinRangeStart: 9000,
    },
  } as AttendanceSettings,
});

declare module '../institute' {
  interface Institute extends ReturnType<typeof attendanceRecords> {}
}
