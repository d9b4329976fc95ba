import { z } from 'zod';
import type { AccountRecord, Institute } from './data/records';
import { hashPassword } from './passwords';
import type { Session } from './sessions';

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
    updatedAt: institute.clock.now().toISOString(),
  });
  const signedOut =
    !account.isActive || password !== undefined || account.phone !== before.phone || account.role !== before.role;
  if (signedOut) institute.sessions.endAllOf(id, keep);
  return account;
}
