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
  /** Kept here, since a student without a section belongs to a year all the same. */
  academicYearId: string;
  gradeId: string;
  sectionId: string | null;
  /** The section of the morning, for the day on which the student was moved during school. */
  satOn?: { date: YmdDate; sectionId: string | null };
};

/** Where a student sat last in a year, once the same enrolment has gone on into another one. */
export type FormerPlaceRecord = Pick<StudentRecord, 'academicYearId' | 'gradeId' | 'sectionId'> & {
  /** Of the year and the student. */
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
  /** The guardian was made for this child above all, and is its primary one. */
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
