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

/** What a new person signs in with, when nobody else has it. */
export function newSignIn(
  institute: Institute,
  { email = null, phone = null, password }: { email?: string | null; phone?: string | null; password?: string },
) {
  if (email && !password) throw invalid('كلمة المرور مطلوبة عند إدخال بريد إلكتروني');
  if (password) checkPassword(password);
  checkContacts(institute, { email, phone });
  return { email, phone, passwordHash: password ? hashPassword(password) : null };
}

/** The forms of new people leave this to the server: one text, unlike a list of faults, is shown to who types. */
export function checkPassword(password: string): void {
  const { error } = newPassword.safeParse(password);
  if (error) throw new Refusal(400, error.issues[0]!.message);
}

/** No screen gives permissions: a secretary without them could enrol nobody. */
const startingPermissions = (role: Role) => (role === 'SECRETARY' ? everyPermission : []);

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
    // Turned off by hand, an account stays so when its year comes back.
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

/** Turns on the accounts that an archiving turned off and that belong to a current year again; gives how many. */
export function bringBack(institute: Institute, accounts: readonly AccountRecord[]): number {
  const returning = accounts.filter((account) => account.deactivatedByYearId && !isArchived(institute, account));
  returning.forEach(({ id }) => changeAccount(institute, id, { isActive: true }));
  return returning.length;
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
