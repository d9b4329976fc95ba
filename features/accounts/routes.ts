/*
 * Declares which parameters each account screen takes and merges them into the app-wide AllRoutes.
 * It consists of types alone and leaves nothing at run time.
 */
import type { Role } from '../../core/session/records';
import type { UserAccount } from './records';

export type AuthRoutes = {
  /**
   * The union with undefined lets the screen open without parameters, so readers need optional
   * access.
   */
  Login: { resetSuccess?: boolean } | undefined;
  ForgotPassword: undefined;
  ForgotPasswordSent: { email: string; tenantCode: string };
  ResetPassword: { email?: string; tenantCode?: string } | undefined;
  PhoneLogin: undefined;
  OtpVerify: { tenantCode: string; phone: string };
};

/** The screens where a secretary acts for a teacher. */
export type ActingRoutes = {
  SecretaryTeacherPicker: undefined;
  SecretaryActingHub: { teacherId: string; teacherName: string };
};

export type OfficeRoutes = { AuditLog: { userId?: string } | undefined };

/** The screens of user administration. */
export type UserRoutes = {
  UsersList: { initialRole?: Role } | undefined;
  UserDetail: { user: UserAccount };
  UserCreate: { initialRole?: Role } | undefined;
  UserEdit: { user: UserAccount };
};

/**
 * Interfaces merge across declarations, so core needn't import this feature. The imports above
 * make this an augmentation rather than a new module declaration.
 */
declare module '../../core/navigation' {
  interface AllRoutes extends AuthRoutes, ActingRoutes, OfficeRoutes, UserRoutes {}
}
