import { z } from 'zod';
import type { UserAccount } from '../../features/accounts/records';
import type { Institute } from '../institute';
import { hashPassword } from '../passwords';
import type { Session } from '../sessions';
import { childrenOf, studentOf } from '../students/families';
import type { AccountRecord } from './records';

export const newPassword = z.string().min(8, { error: 'كلمة المرور يجب ألا تقل عن 8 أحرف' });

/** Adds an account; what isn't given is as for a new one without sign-in data. */
export function addAccount(
  { accounts, clock }: Institute,
  fields: Pick<AccountRecord, 'fullName' | 'role'> & Partial<AccountRecord>,
): AccountRecord {
  const now = clock.now().toISOString();
  return accounts.add({
    email: null,
    phone: null,
    passwordHash: null,
    mustChangePassword: false,
    isActive: true,
    deactivatedByYearId: null,
    permissions: [],
    createdAt: now,
    updatedAt: now,
    ...fields,
  });
}

type AccountChanges = Partial<Omit<AccountRecord, 'id' | 'passwordHash' | 'createdAt' | 'updatedAt'>> & {
  password?: string;
};

/**
 * The one way to change an account. Turned off, or with a new password, phone or role, its person is signed out of
 * every device at once; `keep` is the session of somebody who changes their own.
 */
export function changeAccount(
  institute: Institute,
  id: string,
  { password, ...fields }: AccountChanges,
  keep?: Session,
): AccountRecord {
  const before = institute.accounts.get(id);
  const account = institute.accounts.change(id, {
    ...fields,
    ...(password !== undefined && { passwordHash: hashPassword(password) }),
    ...(fields.isActive && { deactivatedByYearId: null }),
    updatedAt: institute.clock.now().toISOString(),
  });
  const signedOut =
    !account.isActive || password !== undefined || account.phone !== before.phone || account.role !== before.role;
  if (signedOut) institute.sessions.endAllOf(id, keep);
  return account;
}

/** A student of an archived year, or a guardian without a child in a current one. */
export function isArchived(institute: Institute, { id, role }: AccountRecord): boolean {
  if (role === 'GUARDIAN') return childrenOf(institute, id).length === 0;
  const student = role === 'STUDENT' && studentOf(institute, id);
  return Boolean(student && institute.years.get(student.academicYearId).isArchived);
}

/** The account as user administration sees it. */
export function userAccount(institute: Institute, account: AccountRecord): UserAccount {
  const { id, fullName, role, isActive, email, phone, createdAt, updatedAt } = account;
  const deactivatedBy = institute.years.find(account.deactivatedByYearId);
  const student = role === 'STUDENT' ? studentOf(institute, id) : undefined;
  return {
    id,
    fullName,
    role,
    isActive,
    email,
    phone,
    archived: isArchived(institute, account),
    deactivatedByYear: deactivatedBy ? { name: deactivatedBy.name } : null,
    ...(student && {
      studentProfile: {
        firstName: student.firstName,
        lastName: student.lastName,
        fatherName: student.fatherName,
        motherName: student.motherName,
        fullName: student.fullName,
        birthDate: student.birthDate && `${student.birthDate}T00:00:00.000Z`,
        gender: student.gender,
        academicYear: { name: institute.years.get(student.academicYearId).name },
      },
    }),
    createdAt,
    updatedAt,
  };
}
