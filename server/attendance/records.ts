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

/** A fingerprint reading at a gate device. Read them through `readings.ts`, which leaves out future ones. */
export type PunchRecord = {
  id: string;
  /** A student's id or a staff member's account id; null if the number wasn't linked to anybody. */
  personId: string | null;
  /** The person's number on the device, if it isn't their usual one. */
  pin?: string;
  type: 'CHECK_IN' | 'CHECK_OUT';
  at: string;
  /** Day and minute of `at` in the school's time zone. */
  date: YmdDate;
  minute: number;
  deviceId: string;
};

/** A student's attendance on a day that is over, or that a person has confirmed. */
export type AttendanceRecord = {
  id: string;
  studentId: string;
  /** The student's section on that day. */
  sectionId: string;
  date: YmdDate;
  /** The confirmed status, or else the device's. */
  status: AttendanceStatus;
  verdict: DayVerdict;
  confirmed: {
    status: AttendanceStatus;
    note: string | null;
    excuseReason: string | null;
    /** The device's status at that time. */
    against: AttendanceStatus | null;
  } | null;
};

/** A copy of a lesson that took place, because the timetable may change later. */
export type HeldLessonRecord = Omit<LessonRecord, 'dayOfWeek'> & {
  /** Made of the date and the lesson's id. */
  id: string;
  lessonId: string;
  date: YmdDate;
  /** Statuses saved by a person, by student id. They take precedence over `seen`. */
  saved: Readonly<Record<string, { status: AttendanceStatus; excuseReason: string | null }>>;
  /** The gate's statuses by student id; null until the day is over, or if the gate read nobody. */
  seen: Readonly<Record<string, LessonVerdict>> | null;
  /** The late threshold that `seen` was derived with. */
  lateToleranceMinutes?: number;
};

/** A day that is over, with the holidays and the hours that it had. */
export type ClosedDayRecord = {
  id: YmdDate;
  holidays: readonly CalendarEvent[];
  policies: readonly PolicyRecord[];
};

export type PolicyRecord = Required<Omit<AttendancePolicy, 'grade' | 'section'>>;

/** A teacher's attendance on a day that is over, or that the administration has set. */
export type StaffDayRecord = {
  id: string;
  teacherId: string;
  date: YmdDate;
  verdict: StaffVerdict;
  /** Set by the administration. */
  set: { status: AttendanceStatus; note: string | null } | null;
};

export type AttendanceSettings = { lesson: SessionAttendanceSettings; staff: StaffAttendanceSettings };

export const attendanceRecords = () => ({
  punches: new Collection<PunchRecord>('punch', 'حدث البوابة غير موجود'),
  attendance: new Collection<AttendanceRecord>('attendance'),
  heldLessons: new Collection<HeldLessonRecord>('held-lesson'),
  policies: new Collection<PolicyRecord>('policy', 'سياسة الدوام غير موجودة'),
  staffDays: new Collection<StaffDayRecord>('staff-day'),
  /** The ids are the dates. */
  closedDays: new Collection<ClosedDayRecord>('day'),
  /** Lessons and days that ended before this moment are saved. */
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
