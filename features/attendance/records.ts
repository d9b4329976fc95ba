import type { HhmmTime, YmdDate } from '../../core/dates';
import type { DayOfWeek } from '../../core/weekdays';

export type AttendanceStatus = 'PRESENT' | 'LATE' | 'ABSENT' | 'EXCUSED';

/** One lesson on one date. */
export type SessionState = 'NOT_SCHEDULED' | 'NOT_STARTED' | 'ONGOING' | 'ENDED';

export type SessionAttendanceRecord = {
  studentId: string;
  student: { fullName: string; academicNumber: string };
  /** In force: what a person saved, else what the readings say. */
  status: AttendanceStatus;
  deviceStatus: AttendanceStatus | null;
  minutesLate?: number | null;
  excuseReason?: string | null;
  /** "DEVICE" while the status follows the readings. */
  source: string;
};

export type SessionAttendance = {
  sectionId: string;
  state: SessionState;
  startTime: HhmmTime;
  endTime: HhmmTime;
  lateToleranceMinutes?: number;
  records?: SessionAttendanceRecord[];
};

export type SessionAttendanceBody = {
  sectionId: string;
  classScheduleId: string;
  date: YmdDate;
  /** Those that a person changed; a reason comes with EXCUSED only. */
  records: { studentId: string; status: AttendanceStatus; excuseReason?: string }[];
};

export type SessionAttendanceSettings = { lateToleranceMinutes: number };

/** Why a student's day is no ordinary one. */
export type DayState = 'NOT_STARTED' | 'NOT_SCHOOL_DAY' | 'HOLIDAY' | 'NO_POLICY';

/** A student's day in the section's roster. */
export type DailyRosterRow = {
  studentId: string;
  fullName: string;
  academicNumber: string;
  /** On a gate device. */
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

/** What reading the gate anew for one date did. */
export type DeriveResult = { processed: number; skipped: unknown[] };

/** The hours that count for a grade or for one of its sections, on one weekday or on all. */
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

/** Null stands for every day, and may be left out of a new policy. */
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
  /** In force; null while nothing is decided. */
  finalStatus?: AttendanceStatus | null;
  note?: string | null;
  /** The administration has set the day. */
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
  /** The first number that the gate devices keep for staff. */
  staffPinRangeStart: number;
};

/** Hours that are left out stay as they are. */
export type StaffSettingsBody = Omit<StaffAttendanceSettings, 'fallbackStartTime' | 'fallbackEndTime'> &
  Partial<Pick<StaffAttendanceSettings, 'fallbackStartTime' | 'fallbackEndTime'>>;
