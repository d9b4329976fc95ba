import type { Role } from '../../core/session/records';
import type { UserAccount } from './records';

/** The sign-in screens and what each is opened with. */
export type AuthRoutes = {
  Login: { resetSuccess?: boolean } | undefined;
  ForgotPassword: undefined;
  ForgotPasswordSent: { email: string; tenantCode: string };
  ResetPassword: { email?: string; tenantCode?: string } | undefined;
  PhoneLogin: undefined;
  OtpVerify: { tenantCode: string; phone: string };
};

/** Where a secretary does a teacher's work. */
export type ActingRoutes = {
  SecretaryTeacherPicker: undefined;
  SecretaryActingHub: { teacherId: string; teacherName: string };
};

/** Where an administrator looks after the institute. */
export type OfficeRoutes = { AuditLog: { userId?: string } | undefined };

/** Where the accounts of everyone are looked after. */
export type UserRoutes = {
  UsersList: { initialRole?: Role } | undefined;
  UserDetail: { user: UserAccount };
  UserCreate: { initialRole?: Role } | undefined;
  UserEdit: { user: UserAccount };
};
