export type Role = 'ADMIN' | 'SECRETARY' | 'ACCOUNTANT' | 'TEACHER' | 'GUARDIAN' | 'STUDENT' | 'ARCHIVIST';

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
