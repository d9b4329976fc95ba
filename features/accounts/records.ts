import type { Role } from '../../core/session/records';

/** An account in user administration. The list and the request for a single account return the same fields. */
export type UserAccount = {
  id: string;
  fullName: string;
  role: Role;
  isActive: boolean;
  email: string | null;
  /** "+", the country's dial code and the local digits. */
  phone: string | null;
  /** Belongs to an archived year: a student of that year, or a guardian without a child in the current one. */
  archived: boolean;
  /** The year whose archiving has deactivated the account. */
  deactivatedByYear: { name: string } | null;
  /** Only for a student. */
  studentProfile?: StudentProfile;
  createdAt: string;
  updatedAt: string;
};

/** Older records have only a full name. */
export type StudentProfile = {
  firstName?: string | null;
  lastName?: string | null;
  fatherName?: string | null;
  motherName?: string | null;
  fullName?: string | null;
  /** A date with a time; the first ten characters are the day. */
  birthDate?: string | null;
  gender?: 'MALE' | 'FEMALE' | null;
  academicYear?: { name: string } | null;
};

/** Prefills the form for a new student, when a student of an archived year is enrolled again. */
export type ReenrollPrefill = {
  userId: string;
  firstName: string;
  fatherName: string;
  lastName: string;
  motherName: string;
  dateOfBirth: string;
  gender: StudentProfile['gender'];
  phone: string;
  email: string;
  previousYearName?: string;
};

export type UserScope = 'current' | 'archived' | 'all';

export type UserListParams = { page?: number; limit?: number; search?: string; role?: Role; scope?: UserScope };

/** Empty fields are left out. */
export type NewUserBody = {
  fullName: string;
  role: Role;
  email?: string;
  password?: string;
  phone?: string;
  isActive: boolean;
};

/** Only the fields that change; null clears an e-mail or a phone. */
export type UserChanges = Partial<{
  fullName: string;
  email: string | null;
  phone: string | null;
  role: Role;
  password: string;
  isActive: boolean;
}>;

/** The result of permanently deleting several records. */
export type BulkDeleteReport = {
  succeededCount: number;
  failedCount: number;
  failed: { reason: string }[];
  /** How many records of each kind were deleted in all. */
  totals: Record<string, number>;
};

export type Permission = { resource: string; action: string };

/** A write in the server's log. */
export type AuditLogEntry = {
  id: string;
  /** Null for a deleted user, or for an action of the system. */
  user?: { fullName?: string | null } | null;
  action: string;
  module: string;
  createdAt: string;
  beforeState?: unknown;
  afterState?: unknown;
  metadata?: unknown;
};

/** Dates are sent as typed, and the server validates them. */
export type AuditLogFilter = { userId?: string; module?: string; action?: string; from?: string; to?: string };

/** The installable package of the app that the institute offers. Versions look like "1.4.2". */
export type AppRelease = {
  latestVersion?: string | null;
  minSupportedVersion?: string | null;
  /** The page that the package is downloaded from. */
  downloadUrl?: string | null;
};
