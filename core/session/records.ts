/** In display order. */
export const ROLES = ['ADMIN', 'SECRETARY', 'ACCOUNTANT', 'TEACHER', 'GUARDIAN', 'STUDENT', 'ARCHIVIST'] as const;
export type Role = (typeof ROLES)[number];
/** Whoever works at the institute. */
export const STAFF_ROLES = ROLES.filter((role) => role !== 'GUARDIAN' && role !== 'STUDENT');

export type TokenPair = { accessToken: string; refreshToken: string };

export type SignedInUser = {
  id: string;
  fullName: string;
  role: Role;
  phone: string | null;
  email: string | null;
  mustChangePassword: boolean;
  /** Only for a guardian. */
  guardianId?: string;
  /** Only for a student. */
  studentId?: string;
};

/** One account remembered on the phone; its token pair is stored apart from it. */
export type SavedAccount = {
  userId: string;
  tenantId: string;
  tenantCode: string;
  fullName: string;
  role: Role;
  phone: string | null;
  email: string | null;
};
