import type { YmdDate } from '../../core/dates';
import type {
  AttendancePolicy,
  AttendanceStatus,
  SessionAttendanceSettings,
  StaffAttendanceSettings,
} from '../../features/attendance/records';
import { Collection } from '../collection';
import type { DayVerdict, StaffVerdict } from './judgement';

/** Someone put a finger on a gate device. Read them through `readings.ts`, which knows what time it is. */
export type PunchRecord = {
  id: string;
  /** A student's id or the account's of someone who works here; null where no link covered the number. */
  personId: string | null;
  /** The number that the device knows the person by, where it isn't the person's own. */
  pin?: string;
  type: 'CHECK_IN' | 'CHECK_OUT';
  at: string;
  /** The day of `at` by the school's clock. */
  date: YmdDate;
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

/** A student's status in one lesson as a person saved it. It outlives the lesson. */
export type LessonMarkRecord = {
  id: string;
  studentId: string;
  sectionId: string;
  /** Null when a new timetable has taken the lesson's place. */
  lessonId: string | null;
  subjectId: string;
  date: YmdDate;
  status: AttendanceStatus;
  excuseReason: string | null;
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
  lessonMarks: new Collection<LessonMarkRecord>('lesson-mark'),
  policies: new Collection<PolicyRecord>('policy', 'سياسة الدوام غير موجودة'),
  staffDays: new Collection<StaffDayRecord>('staff-day'),
  /** By their dates, the days on which the gate read anybody. A past one is judged once. */
  gateDays: new Collection<{ id: YmdDate; isJudged: boolean }>('day'),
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
