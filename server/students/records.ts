import type { YmdDate } from '../../core/dates';
import type { NotificationCategory } from '../../features/notifications/records';
import { Collection } from '../collection';

/** One year's enrolment of a student. */
export type StudentRecord = {
  id: string;
  userId: string | null;
  academicNumber: string;
  firstName: string;
  lastName: string;
  fatherName: string;
  motherName: string;
  birthDate: YmdDate;
  gender: 'MALE' | 'FEMALE';
  status: 'ACTIVE' | 'INACTIVE' | 'GRADUATED';
  /** Kept here, since a student without a section belongs to a year all the same. */
  academicYearId: string;
  gradeId: string;
  sectionId: string | null;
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
  isPrimary: boolean;
  notifyPreferences: Partial<Record<NotificationCategory, boolean>>;
};

export const studentRecords = () => ({
  students: new Collection<StudentRecord>('student', 'الطالب غير موجود'),
  guardians: new Collection<GuardianRecord>('guardian', 'ولي الأمر غير موجود'),
  guardianLinks: new Collection<GuardianLinkRecord>('link'),
});

declare module '../institute' {
  interface Institute extends ReturnType<typeof studentRecords> {}
}
