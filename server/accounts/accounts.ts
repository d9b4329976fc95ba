import { z } from 'zod';
import type { Role } from '../../core/session/records';
import type { UserAccount } from '../../features/accounts/records';
import { everyPermission } from '../caller';
import type { Institute } from '../institute';
import { hashPassword } from '../passwords';
import { conflict, invalid, Refusal } from '../refusal';
import type { Session } from '../sessions';
import { childrenOf, studentOf } from '../students/families';
import type { AccountRecord } from './records';

export const newPassword = z.string().min(8, { error: 'كلمة المرور يجب ألا تقل عن 8 أحرف' });

export const email = z.string().trim().toLowerCase().pipe(z.email('البريد الإلكتروني غير صالح'));
export const phone = z.string().regex(/^\+\d{8,15}$/, 'رقم الهاتف غير صالح');

type Contacts = { id?: string; email?: string | null; phone?: string | null };

export function checkContacts({ accounts }: Institute, { id, email, phone }: Contacts): void {
  if (!email && !phone) throw invalid('يجب إدخال بريد إلكتروني أو رقم هاتف على الأقل');
  const isTaken = (field: 'email' | 'phone', value?: string | null) =>
    !!value && accounts.where(field, value).some((account) => account.id !== id);
  if (isTaken('email', email)) throw conflict('البريد الإلكتروني مستخدم في حساب آخر');
  if (isTaken('phone', phone)) throw conflict('رقم الهاتف مستخدم في حساب آخر');
}

/** Validates the sign-in data of a new account. Throws if the e-mail address or phone number is taken. */
export function newSignIn(
  institute: Institute,
  { email = null, phone = null, password }: { email?: string | null; phone?: string | null; password?: string },
) {
  if (email && !password) throw invalid('كلمة المرور مطلوبة عند إدخال بريد إلكتروني');
  if (password) checkPassword(password);
  checkContacts(institute, { email, phone });
  return { email, phone, passwordHash: password ? hashPassword(password) : null };
}

/** Not checked by the request schemas: they return a list of errors, and the app shows only a single text. */
export function checkPassword(password: string): void {
  const { error } = newPassword.safeParse(password);
  if (error) throw new Refusal(400, error.issues[0]!.message);
}

/** Secretaries start with every permission, because the app has no screen that grants them. */
const startingPermissions = (role: Role) => (role === 'SECRETARY' ? everyPermission : []);

/** Adds an account. By default it has no sign-in data. */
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
    permissions: startingPermissions(fields.role),
    createdAt: now,
    updatedAt: now,
    ...fields,
  });
}

type AccountChanges = Partial<Omit<AccountRecord, 'id' | 'passwordHash' | 'createdAt' | 'updatedAt'>> & {
  password?: string;
};

/**
 * Every change to an account goes through here. Deactivation or a new password, phone or role ends its sessions on all
 * devices, except `keep`, the session of a user who changes their own account.
 */
export function changeAccount(
  institute: Institute,
  id: string,
  { password, ...fields }: AccountChanges,
  keep?: Session,
): AccountRecord {
  const before = institute.accounts.get(id);
  const account = institute.accounts.change(id, {
    // An account that was deactivated by hand isn't reactivated with its year.
    ...(fields.isActive !== undefined && { deactivatedByYearId: null }),
    ...(fields.role && fields.role !== before.role && { permissions: startingPermissions(fields.role) }),
    ...fields,
    ...(password !== undefined && { passwordHash: hashPassword(password) }),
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

/** Reactivates accounts that were deactivated with a year and belong to a current year again. Returns their number. */
export function reactivate(institute: Institute, accounts: readonly AccountRecord[]): number {
  const returning = accounts.filter((account) => account.deactivatedByYearId && !isArchived(institute, account));
  returning.forEach(({ id }) => changeAccount(institute, id, { isActive: true }));
  return returning.length;
}

/** The account in the form for user administration. */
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
