/*
 * Decides who may manage an account and converts accounts, edits and deletion reports into
 * payloads, prefills and texts. The functions depend on their arguments and constants alone and
 * change nothing they are given. canDeactivateUser narrows canManageUser, and the two descriptions
 * of a deletion share the same failure and reason lines, so their wording stays alike.
 */
import { dayOf } from '../../core/dates';
import { type Role, type SignedInUser, STAFF_ROLES } from '../../core/session/records';
import { ltr } from '../../core/text/arabic';
import { strings } from '../../core/text/strings';
import type { BulkDeleteReport, ReenrollPrefill, StudentProfile, UserAccount, UserChanges } from './records';

/**
 * Null and undefined match no role, so without a signed-in user both permission checks refuse.
 */
type Actor = Pick<SignedInUser, 'id' | 'role'> | null | undefined;

export function canManageUser(actor: Actor, target: { role: Role }): boolean {
  if (actor?.role === 'ADMIN') return true;
  return actor?.role === 'SECRETARY' && (target.role === 'STUDENT' || target.role === 'GUARDIAN');
}

export function canDeactivateUser(actor: Actor, target: Pick<UserAccount, 'id' | 'role' | 'isActive'>): boolean {
  // The comparison of ids keeps even an administrator from turning off their own account.
  return canManageUser(actor, target) && target.id !== actor?.id && target.isActive;
}

/** Excludes students and guardians, whose accounts are created together with their records. */
export function assignableRoles(role?: Role | null): Role[] {
  return role === 'ADMIN' ? STAFF_ROLES : ['SECRETARY', 'TEACHER', 'ARCHIVIST'];
}

/**
 * isActive is tested first, so an active account never reads as archived, even if a year is still
 * noted on it.
 */
export function userStatusLabel({ isActive, deactivatedByYear }: Pick<UserAccount, 'isActive' | 'deactivatedByYear'>) {
  if (isActive) return strings.common.active;
  return deactivatedByYear ? `مؤرشف · ${ltr(deactivatedByYear.name)}` : strings.common.inactive;
}

/** Only what has changed. An emptied e-mail or phone is sent as null, which clears it. */
export function buildPayload(account: UserAccount, edited: EditedUser): UserChanges {
  const { fullName, role, isActive } = edited;
  const changes: UserChanges = {};
  // Blank input becomes null to match how the account stores a missing value. An untouched empty
  // field thus compares null with null and is left out, while clearing a stored address sends
  // null.
  const email = edited.email.trim() || null;
  const phone = edited.phone.trim() || null;
  if (fullName.trim() !== account.fullName) changes.fullName = fullName.trim();
  if (email !== account.email) changes.email = email;
  if (phone !== account.phone) changes.phone = phone;
  if (role !== account.role) changes.role = role;
  // Not trimmed, since spaces can be part of a password. The account holds none to compare with,
  // so an empty field means no change.
  if (edited.password) changes.password = edited.password;
  if (isActive !== account.isActive) changes.isActive = isActive;
  return changes;
}

type EditedUser = Pick<UserAccount, 'fullName' | 'role' | 'isActive'> & Record<'email' | 'phone' | 'password', string>;

/** The year of the student's enrolment, or else the one whose archiving has deactivated the account. */
export const archivedYearName = ({ studentProfile, deactivatedByYear }: UserAccount) =>
  studentProfile?.academicYear?.name ?? deactivatedByYear?.name;

export function toReenrollPrefill(account: UserAccount): ReenrollPrefill {
  const { id, fullName, phone, email } = account;
  const profile: Partial<StudentProfile> = account.studentProfile ?? {};
  // One known part is enough to rule out the full name as first name; otherwise a known last name
  // would appear twice in the form.
  const hasParts = !!profile.firstName || !!profile.lastName;
  return {
    userId: id,
    firstName: (hasParts ? profile.firstName : profile.fullName || fullName) ?? '',
    fatherName: profile.fatherName ?? '',
    lastName: profile.lastName ?? '',
    motherName: profile.motherName ?? '',
    dateOfBirth: dayOf(profile.birthDate) ?? '',
    gender: profile.gender ?? null,
    phone: phone ?? '',
    email: email ?? '',
    previousYearName: archivedYearName(account),
  };
}

/**
 * Keyed by the kinds in the report's totals. A kind without an entry here is shown under its raw
 * key.
 */
const deletedKindLabels: Record<string, string> = {
  students: 'طالب',
  userAccounts: 'حساب',
  guardians: 'ولي أمر',
  attendanceRecords: 'سجل حضور',
  assessmentGrades: 'علامة',
  behavioralNotes: 'ملاحظة سلوكية',
  gateEvents: 'حدث بوابة',
  fingerprintTemplates: 'بصمة',
  enrollmentHistory: 'سجل تنقّل',
  guardianLinks: 'رابط ولي أمر',
  teachingAssignments: 'إسناد تدريس',
  classSchedule: 'حصة',
};

/**
 * Keeps the order of the totals and drops zeros: { students: 0, userAccounts: 2, lockers: 1 }
 * gives "2 حساب · 1 lockers". If nothing remains, the joined text is empty and the fallback takes
 * its place.
 */
export function describeDeletedCounts(totals: BulkDeleteReport['totals']): string {
  const counts = Object.entries(totals)
    .filter(([, count]) => count > 0)
    .map(([kind, count]) => `${count} ${deletedKindLabels[kind] ?? kind}`);
  return counts.join(' · ') || 'لا شيء';
}

/**
 * failedCount alone chooses the form of the text; the list of reasons isn't consulted.
 */
export function describeHardDeleteResult(report: BulkDeleteReport): string {
  const { succeededCount, failedCount, totals } = report;
  const erased = `ما مُحي: ${describeDeletedCounts(totals)}`;
  if (failedCount === 0) return [`حُذف ${succeededCount} نهائياً.`, '', erased].join('\n');
  return [failureLine(report), '', erased, '', 'سبب التعذّر:', ...reasonLines(report)].join('\n');
}

/** Null when every record was deleted. Some servers send no report then. */
export function describeHardDeleteFailures(report: BulkDeleteReport | null): string | null {
  // A missing report and a count of zero are both falsy here, so both give null.
  return report?.failedCount ? [failureLine(report), '', ...reasonLines(report)].join('\n') : null;
}

const failureLine = ({ succeededCount, failedCount }: BulkDeleteReport) =>
  `حُذف ${succeededCount}، وتعذّر ${failedCount}.`;

/**
 * Duplicates go before the cut, so a repeated reason doesn't use up one of the three places. A Set
 * keeps the order of first appearance: أ, ب, أ, ج, د becomes أ, ب, ج.
 */
const reasonLines = ({ failed }: BulkDeleteReport) =>
  [...new Set(failed.map(({ reason }) => reason))].slice(0, 3).map((reason) => `• ${reason}`);
