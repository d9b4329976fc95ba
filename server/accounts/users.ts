/*
 * Serves an institute's accounts to its office: searching, creating, changing, deactivating and
 * erasing them, and tells a caller their own permissions. Changes to an existing account start at
 * `managedAccount`, which finds it in the caller's institute and checks that the caller may manage
 * it. Further refusals are thrown before anything is written, and the audit entry follows the
 * write, so a refused request leaves neither a change nor an entry. Deactivating several accounts
 * is all or nothing, while a bulk deletion treats its ids one by one.
 */
import { z } from 'zod';
import type { Role } from '../../core/session/records';
import { compareNames } from '../../core/text/arabic';
import { assignableRoles, canManageUser } from '../../features/accounts/rules';
import { namePartsFromStudent } from '../../features/students/rules';
import type { Api } from '../api';
import { audit } from '../audit';
import { type Caller, everyone, office, permissionsOf } from '../caller';
import type { Institute, Removed } from '../institute';
import { pageOf, pageQuery } from '../paging';
import { nameText } from '../parse';
import { conflict, forbidden } from '../refusal';
import { removeEach, removeWith } from '../removal';
import { personOf, studentOf } from '../students/families';
import type { StudentRecord } from '../students/records';
import { createSearchMatcher, normalizeForSearch } from '../../core/text/search';
import { answerOnce } from '../idempotentPosts';
import {
  addAccount,
  changeAccount,
  checkContacts,
  email,
  isArchived,
  newPassword,
  newSignIn,
  phone,
  userAccount,
} from './accounts';
import type { AccountRecord } from './records';

/**
 * The search text is normalised before its zeros are cut. The pattern removes zeros only in front
 * of another digit, so "0991" becomes "991" but a lone "0" stays.
 */
const listQuery = pageQuery.extend({
  search: z
    .string()
    .trim()
    // Phones are stored in international format, so the leading zero of a national number would match none.
    .transform((text) => normalizeForSearch(text).replace(/^0+(?=\d)/, ''))
    .default(''),
  role: z.enum(everyone).optional(),
  scope: z.enum(['current', 'archived', 'all']).default('all'),
});

const fullName = nameText('الاسم الكامل مطلوب');
const newBody = z.object({
  fullName,
  role: z.enum(everyone),
  email: email.optional(),
  password: z.string().optional(),
  phone: phone.optional(),
  isActive: z.boolean(),
});
/**
 * A missing field and a null one differ: a missing one leaves the account's value in place, while
 * null clears the email or phone, if `checkContacts` accepts the result.
 */
const changesBody = z
  .object({
    fullName,
    email: email.nullable(),
    phone: phone.nullable(),
    role: z.enum(everyone),
    password: newPassword,
    isActive: z.boolean(),
  })
  .partial();
const idsBody = z.object({ ids: z.array(z.string()) });

const MODULE = 'الحسابات';

export function userRoutes(api: Api): void {
  api.get('/permissions/me', { for: everyone }, ({ account }) => ({ permissions: permissionsOf(account) }));

  api.get('/users', { for: office, query: listQuery }, ({ institute }, { query }) => {
    const { search, role, scope } = query;
    const isFound = createSearchMatcher(search);
    // The first filter makes a new array, so sorting doesn't reorder the stored accounts. The sort
    // is stable: people with equal names keep their stored order, and the pages neither repeat nor
    // lose them. A scope of "current" keeps the accounts for which `isArchived` is false.
    const wanted = institute.accounts
      .all()
      .filter((account) => !role || account.role === role)
      .filter(({ fullName, email, phone }) => isFound([fullName, email, phone].join(' ')))
      .filter((account) => scope === 'all' || isArchived(institute, account) === (scope === 'archived'))
      .sort((a, b) => compareNames(a.fullName, b.fullName));
    return pageOf(wanted, query, (account) => userAccount(institute, account));
  });

  api.get('/users/:id', { for: office }, ({ institute }, { id }) => userAccount(institute, institute.accounts.get(id)));

  api.post('/users', { for: office, permission: 'user/create', body: newBody }, (caller, { body, reply }) => {
    const { fullName, role, isActive } = body;
    const { institute } = caller;
    // The permission allows creating accounts as such; which roles may be given depends on the
    // caller's own role.
    if (!assignableRoles(caller.account.role).includes(role)) throw forbidden('لا يمكنك إنشاء حساب من هذا النوع');
    const account = addAccount(institute, { fullName, role, isActive, ...newSignIn(institute, body) });
    audit(caller, MODULE, 'إضافة', { after: shown(account) });
    reply.code(201);
    return userAccount(institute, account);
  });

  api.patch('/users/:id', { for: office, body: changesBody }, (caller, { id, body: changes }) => {
    const { institute } = caller;
    const account = managedAccount(caller, id);
    // A form may send the role along unchanged. Without this comparison, saving a student's
    // account with its own role would be refused, since `checkNewRole` rejects any change for
    // students.
    if (changes.role && changes.role !== account.role) checkNewRole(caller, account, changes.role);
    if (changes.isActive === false) refuseOwnAccount(caller, id);
    // The contacts are checked as they would be after the change. With { phone: null }, for
    // example, the check sees the null beside the email the account already has.
    checkContacts(institute, { ...account, ...changes });
    const changed = changeAccount(institute, account.id, changes);
    // A student's record holds the name a second time, whole and in parts, so it has to follow the
    // account's. The comparison below, like the audit's `before`, needs `account` to keep its old
    // values after `changeAccount`.
    const student = studentOf(institute, id);
    if (student && changed.fullName !== account.fullName) {
      const { fullName } = changed;
      institute.students.change(student.id, { fullName, ...splitLike(student, fullName) });
    }
    // The log notes that the password was changed, but not the password: `shown` leaves that field
    // out.
    audit(caller, MODULE, 'تعديل', {
      before: shown(account),
      after: shown(changed),
      details: changes.password ? { passwordChanged: true } : undefined,
    });
    return userAccount(institute, changed);
  });

  api.delete('/users/:id', { for: office }, (caller, { id }) => deactivate(caller, [id]));

  api.post('/users/bulk-deactivate', { for: office, body: idsBody }, (caller, { body }) =>
    deactivate(caller, body.ids),
  );

  // The braces drop what `erase` returns, so the answer is an empty 204. The bulk route below does
  // use that result, for its totals.
  api.delete('/users/:id/permanent', { for: office, permission: 'user/delete' }, (caller, { id }) => {
    erase(caller, id);
  });

  // A refusal thrown for one id is reported with its reason while the others go on. Each id is
  // judged by the state the earlier ones left: an administrator can be the last one because
  // another was erased just before.
  api.post('/users/bulk-delete', { for: office, permission: 'user/delete', body: idsBody }, (caller, asked) =>
    answerOnce(asked, asked.body, () => removeEach(asked.body.ids, (id) => erase(caller, id))),
  );
}

/**
 * The lookup uses the caller's own institute, so an id from elsewhere counts as not found before
 * the question of permission arises.
 */
function managedAccount({ account: actor, institute }: Caller, id: string): AccountRecord {
  const account = institute.accounts.get(id);
  if (!canManageUser(actor, account)) throw forbidden('لا يمكنك إدارة هذا الحساب');
  return account;
}

/** Splits a student's new name where the former one was: a first name may have two words, such as "عبد الله". */
function splitLike(former: StudentRecord, fullName: string) {
  // The former parts serve only to count words. With a first name of two words and a father's name
  // of one, a new name of five words is split 2, 1 and 2.
  const { firstName, fatherName } = namePartsFromStudent(former);
  const words = fullName.split(/\s+/);
  // Each call takes words off the front of the shared list, so the first name must be read before
  // the father's name, and the last name gets what is left. The filter makes an empty part count
  // as zero words, where splitting alone would give one.
  const next = (part: string) => words.splice(0, part.split(/\s+/).filter(Boolean).length).join(' ');
  return { firstName: next(firstName), fatherName: next(fatherName), lastName: words.join(' ') };
}

/**
 * Students and guardians keep their role for good, whoever asks. For other accounts the caller
 * must be allowed to assign the new role, and nobody can change their own.
 */
function checkNewRole({ account: actor }: Caller, account: AccountRecord, role: Role): void {
  if (account.id === actor.id) throw conflict('لا يمكنك تغيير نوع حسابك الحالي.');
  const isBound = account.role === 'STUDENT' || account.role === 'GUARDIAN';
  if (isBound || !assignableRoles(actor.role).includes(role)) throw conflict('لا يمكن تحويل الحساب إلى هذا النوع');
}

/**
 * Only other administrators who are active count. If the one other administrator is deactivated,
 * the active one can't be erased, but the deactivated one can.
 */
function refuseLastAdmin({ accounts }: Institute, { id, role }: AccountRecord): void {
  const isAnotherAdmin = (other: AccountRecord) => other.id !== id && other.role === 'ADMIN' && other.isActive;
  if (role === 'ADMIN' && !accounts.all().some(isAnotherAdmin))
    throw conflict('لا بدّ من بقاء مدير واحد مفعّل على الأقل');
}

/** Nobody can deactivate their own account, so one administrator always remains. */
function refuseOwnAccount({ account }: Caller, id: string): void {
  if (id === account.id) throw conflict('لا يمكنك تعطيل حسابك الحالي');
}

/** Deactivates all of these accounts, or none if one of them may not be deactivated. */
function deactivate(caller: Caller, ids: string[]): void {
  // Both passes over the ids finish before the loop writes anything. Checking inside the loop
  // would leave the earlier accounts deactivated when a later one is refused.
  const accounts = ids.map((id) => managedAccount(caller, id));
  ids.forEach((id) => refuseOwnAccount(caller, id));
  for (const account of accounts) {
    const changed = changeAccount(caller.institute, account.id, { isActive: false });
    audit(caller, MODULE, 'تعطيل', { before: shown(account), after: shown(changed) });
  }
}

function erase(caller: Caller, id: string): Removed {
  const account = managedAccount(caller, id);
  // This comes before the check for the caller's own account, so a sole administrator who tries to
  // delete themselves is told that one must remain.
  refuseLastAdmin(caller.institute, account);
  if (id === caller.account.id) throw conflict('لا يمكنك حذف حسابك الحالي');
  const erased = removeWith(caller.institute, 'person', personOf(caller.institute, id));
  // `account` was read before the removal, since the entry needs the fields of a record that no
  // longer exists. If `removeWith` refuses, this line isn't reached.
  audit(caller, MODULE, 'حذف نهائي', { before: shown(account), details: erased });
  return erased;
}

/** The fields of an account that the audit log may contain. */
const shown = ({ fullName, role, email, phone, isActive }: AccountRecord) => ({
  fullName,
  role,
  email,
  phone,
  isActive,
});
