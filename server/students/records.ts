import type { YmdDate } from '../../core/dates';
import type { NotificationCategory } from '../../features/notifications/records';
import type { Gender, StudentNameParts, StudentStatus } from '../../features/students/records';
import { Collection } from '../collection';

/** One year's enrolment of a student. Older ones have only a whole name, neither birth date nor gender. */
export type StudentRecord = Record<keyof StudentNameParts, string | null> & {
  id: string;
  userId: string | null;
  academicNumber: string;
  fullName: string;
  birthDate: YmdDate | null;
  gender: Gender | null;
  status: StudentStatus;
  /** Stored here, because a student without a section also belongs to a year. */
  academicYearId: string;
  gradeId: string;
  sectionId: string | null;
  /** The section before a move during the school day. Attendance of that day counts for it. */
  sectionBeforeMove?: { date: YmdDate; sectionId: string | null };
};

/** A student's last section in a year, saved when the enrolment moves on to another year. */
export type FormerPlaceRecord = Pick<StudentRecord, 'academicYearId' | 'gradeId' | 'sectionId'> & {
  /** Made of the year's and the student's id. */
  id: string;
  studentId: string;
};

export type GuardianRecord = {
  id: string;
  userId: string | null;
  fullName: string;
  phone: string;
  relation: string | null;
};

export type GuardianLinkRecord = {
  id: string;
  guardianId: string;
  studentId: string;
  /** The guardian was created for this child, and is its primary one. */
  isFirstChoice: boolean;
  notifyPreferences: Partial<Record<NotificationCategory, boolean>>;
};

export const studentRecords = () => ({
  students: new Collection<StudentRecord>('student', 'الطالب غير موجود'),
  formerPlaces: new Collection<FormerPlaceRecord>('place'),
  guardians: new Collection<GuardianRecord>('guardian', 'ولي الأمر غير موجود'),
  guardianLinks: new Collection<GuardianLinkRecord>('link'),
});

declare module '../institute' {
  interface Institute extends ReturnType<typeof studentRecords> {}
}
