import type { HhmmTime, YmdDate } from '../../core/dates';
import type { DayOfWeek } from '../../core/weekdays';

/** Always listed in this order. */
export const STATUSES = ['PRESENT', 'LATE', 'ABSENT', 'EXCUSED'] as const;
export type AttendanceStatus = (typeof STATUSES)[number];

/** Of one lesson on one date. */
export type SessionState = 'NOT_SCHEDULED' | 'NOT_STARTED' | 'ONGOING' | 'ENDED';

export type SessionAttendanceRecord = {
  studentId: string;
  student: { fullName: string; academicNumber: string };
  /** The effective status: the one that a person has saved, or else the one from the gate. Null if there is neither. */
  status: AttendanceStatus | null;
  deviceStatus?: AttendanceStatus | null;
  minutesLate?: number | null;
  excuseReason?: string | null;
  /** "DEVICE" as long as the status comes from the gate. */
  source: string;
};

export type SessionAttendance = {
  sectionId: string;
  state: SessionState;
  startTime: HhmmTime;
  endTime: HhmmTime;
  lateToleranceMinutes?: number;
  records?: SessionAttendanceRecord[] | null;
};

export type SessionAttendanceBody = {
  sectionId: string;
  classScheduleId: string;
  date: YmdDate;
  /** Only the changed ones. A reason is only sent with EXCUSED. */
  records: { studentId: string; status: AttendanceStatus; excuseReason?: string }[];
};

export type SessionAttendanceSettings = { lateToleranceMinutes: number };

/** Why the gate has no status for a student's day. */
export type DayState = 'NOT_STARTED' | 'NOT_SCHOOL_DAY' | 'HOLIDAY' | 'NO_POLICY';

/** A student's day in the section's roster. */
export type DailyRosterRow = {
  studentId: string;
  fullName: string;
  academicNumber: string;
  /** Whether a gate device knows the student's fingerprint. */
  isEnrolled: boolean;
  dayState?: DayState | null;
  shiftStartTime?: HhmmTime | null;
  deviceStatus?: AttendanceStatus | null;
  /** Null until a person confirms the day. */
  finalStatus?: AttendanceStatus | null;
  firstInAt?: string | null;
  minutesLate?: number | null;
  outOfWindowPunches?: number;
  /** The day waits for a person's decision. */
  hasConflict: boolean;
  excuseReason?: string | null;
};

export type DailyConfirmBody = {
  sectionId: string;
  date: YmdDate;
  records: { studentId: string; status: AttendanceStatus; note?: string; excuseReason?: string }[];
};

export type DailyAttendanceRecord = {
  id: string;
  student: { fullName: string; academicNumber: string };
  deviceStatus?: AttendanceStatus | null;
  finalStatus?: AttendanceStatus | null;
  note?: string | null;
  hasConflict: boolean;
  outOfWindowPunches?: number;
  source?: string | null;
};

/** The result of deriving a day's attendance from the gate readings again. */
export type DeriveResult = { processed: number; skipped: unknown[] };

/** The school hours of a grade or of one of its sections, on one weekday or on all. */
export type AttendancePolicy = {
  id: string;
  gradeId: string;
  sectionId?: string | null;
  grade: { name: string };
  section?: { name: string } | null;
  dayOfWeek?: DayOfWeek | null;
  startTime: HhmmTime;
  endTime: HhmmTime;
  lateToleranceMinutes?: number;
  earlyCheckInMinutes?: number;
  isSchoolDay?: boolean;
};

/** `dayOfWeek` is null for every day, and may be left out of a new policy. */
export type PolicyChanges = Pick<
  AttendancePolicy,
  'dayOfWeek' | 'startTime' | 'endTime' | 'lateToleranceMinutes' | 'earlyCheckInMinutes' | 'isSchoolDay'
>;

export type NewPolicyBody = PolicyChanges & { gradeId: string; sectionId?: string };

/** One teacher on one date. */
export type StaffAttendanceDay = {
  id: string;
  /** Its first ten characters are the day. */
  date: string;
  teacherId: string;
  teacher: { fullName: string };
  expectedStartTime: HhmmTime;
  expectedEndTime: HhmmTime;
  firstInAt?: string | null;
  lastOutAt?: string | null;
  minutesLate?: number | null;
  deviceStatus?: AttendanceStatus | null;
  /** The effective status; null until it is decided. */
  finalStatus?: AttendanceStatus | null;
  note?: string | null;
  /** The administration has overridden the status. */
  hasConflict: boolean;
  isEnrolled: boolean;
};

export type StaffAttendanceSummary = {
  present: number;
  late: number;
  absent: number;
  excused: number;
  pending: number;
  totalMinutesLate: number;
  attendanceRatePercent?: number | null;
};

export type StaffWorkLog = {
  data: StaffAttendanceDay[];
  summary?: StaffAttendanceSummary;
  teacher?: { fullName: string };
};

export type StaffConfirmBody = {
  date: YmdDate;
  records: { teacherId: string; status: AttendanceStatus; note?: string }[];
};

export type StaffAttendanceSettings = {
  lateToleranceMinutes: number;
  dayWithoutClassesIsWorkday: boolean;
  fallbackStartTime: HhmmTime;
  fallbackEndTime: HhmmTime;
  /** The first PIN on the gate devices that is reserved for staff. */
  staffPinRangeStart: number;
};

/** Hours that are left out stay unchanged. */
export type StaffSettingsBody = Omit<StaffAttendanceSettings, 'fallbackStartTime' | 'fallbackEndTime'> &
  Partial<Pick<StaffAttendanceSettings, 'fallbackStartTime' | 'fallbackEndTime'>>;
