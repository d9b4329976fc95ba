import type { YmdDate } from '../../core/dates';
import type { TenantProfile } from '../../core/institute/records';
import type { NotificationCategory } from '../../features/notifications/records';
import type { Role } from '../../core/session/records';
import type { AcademicYear, ClassScheduleEntry, Grade, Section, Subject } from '../../features/academic/records';
import type { Permission } from '../../features/accounts/records';
import type { Clock } from '../clock';
import { Collection } from '../collection';
import type { Outbox } from '../outbox';
import type { Sessions } from '../sessions';

/**
 * What the server keeps. A record holds ids where the app's records hold names, counts and other records; the routes
 * put those in when they answer.
 */

export type AccountRecord = {
  id: string;
  fullName: string;
  role: Role;
  email: string | null;
  phone: string | null;
  passwordHash: string | null;
  mustChangePassword: boolean;
  isActive: boolean;
  /** The school year whose archiving turned the account off. */
  deactivatedByYearId: string | null;
  /** What a secretary may do beyond reading; an administrator may do everything. */
  permissions: Permission[];
  createdAt: string;
  updatedAt: string;
};

export type YearRecord = AcademicYear & {
  /** A year being prepared is neither active nor archived. */
  isArchived: boolean;
};

export type SectionRecord = Omit<Section, 'studentCount'>;

export type AssignmentRecord = { id: string; teacherId: string; subjectId: string; sectionId: string };

export type LessonRecord = Omit<ClassScheduleEntry, 'subject' | 'section' | 'teacher'>;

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

export type AttendanceRecord = {
  id: string;
  studentId: string;
  /** Where the student sat on that day. */
  sectionId: string;
  date: YmdDate;
  status: 'PRESENT' | 'LATE' | 'ABSENT' | 'EXCUSED';
};

/** One message, however many people it reached. */
export type AnnouncementRecord = {
  id: string;
  title: string;
  body: string;
  category: string;
  createdAt: string;
};

/** The message in one person's list. */
export type NotificationRecord = { id: string; announcementId: string; userId: string; readAt: string | null };

export type DeviceTokenRecord = { id: string; userId: string; token: string; platform: 'ANDROID' | 'IOS' | 'WEB' };

export type AuditRecord = {
  id: string;
  userId: string | null;
  module: string;
  action: string;
  createdAt: string;
  beforeState?: unknown;
  afterState?: unknown;
  metadata?: unknown;
};

export type Services = { clock: Clock; sessions: Sessions; outbox: Outbox };

/**
 * One institute with all its records. A request is given only the institute of its token, so the records of another
 * one are out of reach and their ids lead nowhere.
 */
export type Institute = ReturnType<typeof emptyInstitute>;

export const emptyInstitute = (profile: TenantProfile, services: Services) => ({
  ...services,
  profile,
  accounts: new Collection<AccountRecord>('user', 'الحساب غير موجود'),
  years: new Collection<YearRecord>('year', 'السنة الدراسية غير موجودة'),
  grades: new Collection<Grade>('grade', 'الصف غير موجود'),
  sections: new Collection<SectionRecord>('section', 'الشعبة غير موجودة'),
  subjects: new Collection<Subject>('subject', 'المادة غير موجودة'),
  assignments: new Collection<AssignmentRecord>('assignment', 'إسناد التدريس غير موجود'),
  lessons: new Collection<LessonRecord>('lesson', 'الحصة غير موجودة'),
  students: new Collection<StudentRecord>('student', 'الطالب غير موجود'),
  guardians: new Collection<GuardianRecord>('guardian', 'ولي الأمر غير موجود'),
  guardianLinks: new Collection<GuardianLinkRecord>('link'),
  attendance: new Collection<AttendanceRecord>('attendance'),
  announcements: new Collection<AnnouncementRecord>('announcement'),
  notifications: new Collection<NotificationRecord>('notification', 'الإشعار غير موجود'),
  deviceTokens: new Collection<DeviceTokenRecord>('device'),
  auditLog: new Collection<AuditRecord>('audit'),
});
