import type { YmdDate } from '../../core/dates';
import type { DayOfWeek } from '../../core/weekdays';
import type { AttendanceStatus } from '../attendance/records';

/** A student as one of their guardian's children. */
export type GuardianChild = {
  id: string;
  fullName: string;
  academicNumber: string;
  grade?: { name: string } | null;
  section?: { name: string } | null;
};

/** A student as lists show one. */
export type StudentRow = {
  id: string;
  fullName: string;
  academicNumber?: string | null;
  gradeId?: string | null;
  sectionId?: string | null;
  grade?: { id: string; name: string } | null;
  section?: { name: string } | null;
};

export type Gender = 'MALE' | 'FEMALE';
export type StudentStatus = 'ACTIVE' | 'INACTIVE' | 'GRADUATED';

/** The server builds the full name from these parts. */
export type StudentNameParts = Record<'firstName' | 'lastName' | 'fatherName' | 'motherName', string>;

/**
 * One year's enrolment of a student. Fields that may be null may also be missing; older records have only a full name.
 */
export type Student = { [Part in keyof StudentNameParts]?: string | null } & {
  id: string;
  fullName: string;
  academicNumber: string;
  /** May include a time; the first ten characters are the day. */
  birthDate?: string | null;
  gender?: Gender | null;
  status: StudentStatus;
  gradeId?: string | null;
  sectionId?: string | null;
  grade?: { name: string } | null;
  section?: { id: string; name: string } | null;
  /** The login account. */
  userId?: string | null;
  user?: { email?: string | null; phone?: string | null; isActive: boolean } | null;
  /** `id` belongs to the link between student and guardian. */
  guardians: {
    id: string;
    isPrimary: boolean;
    guardian: { id: string; fullName: string; relation?: string | null; phone: string };
  }[];
};

/** A student in the administration's list. */
export type AdminStudentRow = {
  id: string;
  fullName: string;
  academicNumber: string;
  status: StudentStatus;
  section?: { name: string; grade?: { name: string } | null } | null;
  primaryGuardianName?: string | null;
  todayStatus?: AttendanceStatus | null;
};

export type AdminStudentFilter = {
  search?: string;
  sectionId?: string;
  status?: Exclude<StudentStatus, 'GRADUATED'>;
  page?: number;
  limit?: number;
};

export type NewStudentBody = StudentNameParts & {
  dateOfBirth: YmdDate;
  gender: Gender;
  gradeId: string;
  sectionId?: string;
  status: Exclude<StudentStatus, 'GRADUATED'>;
  phone: string;
  email: string;
  password?: string;
  /** The account of a student of an archived year, who is enrolled again. */
  reenrollUserId?: string;
};

/** Only the fields that change. The parts of the name are always sent together. */
export type StudentChanges = Partial<
  StudentNameParts & Pick<NewStudentBody, 'dateOfBirth' | 'gender' | 'gradeId' | 'status'>
>;

export type Guardian = {
  id: string;
  fullName: string;
  phone: string;
  relation?: string | null;
  /** The login account. */
  user?: { isActive: boolean } | null;
  /** `isPrimary` says whether this guardian is the child's primary one. */
  students: (GuardianChild & { isPrimary: boolean })[];
};

export type NewGuardianBody = {
  fullName: string;
  phone: string;
  /** In the order chosen: the guardian becomes the first child's primary one. */
  studentIds: string[];
  relation?: string;
  createAccount: boolean;
  email?: string;
  password?: string;
};

/** A lesson's attendance, or a day's if it has no subject. */
export type AttendanceEntry = {
  /** Midnight of the day in UTC. */
  date: string;
  status: AttendanceStatus;
  subject?: { id: string; name: string } | null;
  excuseReason?: string | null;
};

/** One student's attendance; rates are percentages. */
export type AttendanceSummary = {
  ratePercent?: number | null;
  byStatus: Record<AttendanceStatus, number>;
  weekly: { dayOfWeek: DayOfWeek; dayName: string; ratePercent?: number | null }[];
  /** Keyed by the weekday's number. */
  byWeekday?: Record<string, AttendanceEntry[]> | null;
  recentSessions: AttendanceEntry[];
  /** Absences and late arrivals. */
  absenceEvents: AttendanceEntry[];
};

export type StudentMark = {
  id: string;
  score: number | string;
  assessment: {
    title: string;
    date: string;
    maxScore: number | string;
    subject: { id: string; name: string };
    assessmentType: { id: string; name: string; weight: number | string | null; inputMode: 'SCORE' | 'RATING' };
  };
};

export type StudentGrades = {
  grades: StudentMark[];
  weightedAverage?: number | null;
  /** The change since the previous term; positive if the average rose. */
  termComparison?: { delta?: number | null } | null;
};

/** The rank within the section. If it is null, `totalStudents` means nothing. */
export type StudentRank = { rank?: number | null; totalStudents?: number };

export type StudentGateEvent = {
  id: string;
  type: 'CHECK_IN' | 'CHECK_OUT';
  timestamp: string;
  gateDevice: { name: string };
};
