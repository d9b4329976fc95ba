import type { Role } from '../../core/session/records';
import type { Permission } from '../../features/accounts/records';
import { Collection } from '../collection';

export type AccountRecord = {
  id: string;
  fullName: string;
  role: Role;
  email: string | null;
  phone: string | null;
  passwordHash: string | null;
  mustChangePassword: boolean;
  isActive: boolean;
  /** The school year whose archiving deactivated the account. */
  deactivatedByYearId: string | null;
  /** What a secretary may do besides reading. Administrators may do everything. */
  permissions: Permission[];
  createdAt: string;
  updatedAt: string;
};

export const accountRecords = () => ({ accounts: new Collection<AccountRecord>('user', 'الحساب غير موجود') });

declare module '../institute' {
  interface Institute extends ReturnType<typeof accountRecords> {}
}
