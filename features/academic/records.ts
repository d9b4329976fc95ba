import type { HhmmTime, YmdDate } from '../../core/dates';
import type { DayOfWeek } from '../../core/weekdays';

export type AcademicYear = {
  id: string;
  name: string;
  /** The server may send a date with a time; the first ten characters are the day. */
  startDate: string;
  endDate: string;
  /** At most one year of an institute is active. */
  isActive: boolean;
};

/** A class level; it belongs to no year. */
export type Grade = { id: string; name: string; order: number };

/** One class of one grade in one year. */
export type Section = {
  id: string;
  name: string;
  gradeId: string;
  academicYearId: string;
  /** Null for no limit. */
  capacity: number | null;
  studentCount?: number | null;
};

export type Subject = {
  id: string;
  name: string;
  code: string;
  /** "#rrggbb" */
  color?: string;
  /** Only false means that its lessons have no teacher; a missing value counts as true. */
  requiresTeacher?: boolean;
};

export type TeachingAssignment = {
  id: string;
  teacherId: string;
  subjectId: string;
  sectionId: string;
  teacher: { fullName: string };
  subject: { id: string; name: string };
  section: { id: string; name: string; gradeId: string; grade?: { id: string; name: string } };
};

/** One weekly lesson. */
export type ClassScheduleEntry = {
  id: string;
  sectionId: string;
  subjectId: string;
  /** The teacher's user id; null for a subject that needs no teacher. */
  teacherId: string | null;
  dayOfWeek: DayOfWeek;
  startTime: HhmmTime;
  endTime: HhmmTime;
  subject: { id: string; name: string };
  section?: { name: string; grade?: { name: string } } | null;
  teacher?: { fullName: string } | null;
};

/** How many records activating or archiving a year has shown or hidden, and how many accounts it has changed. */
export type YearSwitchReport = {
  summary?: { sections: number; students: number; attendanceRecords: number; assessments: number };
  accounts?: { deactivated?: { students: number; guardians: number }; reactivated: number };
};

export type AcademicYearBody = { name: string; startDate: YmdDate; endDate: YmdDate };
export type GradeBody = { name: string; order: number };
/** Without a capacity the section has no limit. */
export type SectionBody = { name: string; gradeId: string; academicYearId: string; capacity?: number };
export type SubjectBody = { name: string; code: string; color?: string; requiresTeacher: boolean };
export type TeachingAssignmentBody = { teacherId: string; subjectId: string; sectionId: string };
export type ClassScheduleBody = {
  sectionId: string;
  subjectId: string;
  teacherId: string | null;
  dayOfWeek: DayOfWeek;
  startTime: HhmmTime;
  endTime: HhmmTime;
};
