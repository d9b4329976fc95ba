import type { AccountRecord } from '../accounts/records';
import type { Institute, Person } from '../institute';
import type { GuardianLinkRecord, GuardianRecord, StudentRecord } from './records';

/**
 * The student who signs in with this account, in the latest year that isn't archived. If all are, in the latest one that
 * they were enrolled in.
 */
export function studentOf({ students, years }: Institute, accountId: string): StudentRecord | undefined {
  const enrolments = students.where('userId', accountId);
  return enrolments.findLast(({ academicYearId }) => !years.get(academicYearId).isArchived) ?? enrolments.at(-1);
}

/** The name to show. It includes the academic number if another student of that year has the same name. */
export function distinctNameOf({ students }: Institute, student: StudentRecord): string {
  const { id, userId, fullName, academicNumber, academicYearId } = student;
  const isShared = students
    .where('fullName', fullName)
    .some((one) => one.academicYearId === academicYearId && one.id !== id && (!userId || one.userId !== userId));
  return isShared ? `${fullName} (${academicNumber})` : fullName;
}

/** All enrolments of the same child, known by the shared login; the latest comes last. */
export function enrolmentsOf({ students }: Institute, studentId: string): readonly StudentRecord[] {
  const student = students.get(studentId);
  return student.userId ? students.where('userId', student.userId) : [student];
}

/** Whether two enrolments are of the same child. */
export const isSameChild = (institute: Institute, studentId: string, otherId: string): boolean =>
  enrolmentsOf(institute, studentId).some(({ id }) => id === otherId);

/**
 * The child's latest enrolment. Data that belongs to no single year, such as guardians and fingerprints, is stored with
 * it.
 */
export const latestOf = (institute: Institute, studentId: string): StudentRecord =>
  enrolmentsOf(institute, studentId).at(-1)!;

/** The guardian who signs in with this account. */
export function guardianOf({ guardians }: Institute, accountId: string): GuardianRecord | undefined {
  return guardians.where('userId', accountId)[0];
}

/** The children of a guardian's account, without those whose year is archived. */
export function childrenOf(
  institute: Institute,
  accountId: string,
): { student: StudentRecord; link: GuardianLinkRecord }[] {
  const guardian = guardianOf(institute, accountId);
  const links = guardian ? institute.guardianLinks.where('guardianId', guardian.id) : [];
  return links
    .map((link) => ({ link, student: institute.students.get(link.studentId) }))
    .filter(({ student }) => !institute.years.get(student.academicYearId).isArchived);
}

/** A guardian's current name and phone, which the login account contains if there is one. */
export function contactOf({ accounts }: Institute, guardian: GuardianRecord): { fullName: string; phone: string } {
  const account = accounts.find(guardian.userId);
  return { fullName: account?.fullName ?? guardian.fullName, phone: account?.phone ?? guardian.phone };
}

export const guardianLinksOf = (institute: Institute, studentId: string): readonly GuardianLinkRecord[] =>
  institute.guardianLinks.where('studentId', latestOf(institute, studentId).id);

/** The child's primary guardian: the latest one created for this child, or else the first one linked. */
export function primaryGuardianOf(institute: Institute, studentId: string) {
  const links = guardianLinksOf(institute, studentId);
  const link = links.findLast(({ isFirstChoice }) => isFirstChoice) ?? links[0];
  return link && institute.guardians.get(link.guardianId);
}

/** The accounts of the student and of their guardians. */
export function familyOf(institute: Institute, student: StudentRecord): AccountRecord[] {
  const { accounts, guardians } = institute;
  const theirGuardians = guardianLinksOf(institute, student.id).map((link) => guardians.get(link.guardianId));
  return [student, ...theirGuardians].flatMap(({ userId }) => accounts.find(userId) ?? []);
}

/** All records of the person behind an account. A student's enrolments of all years share one. */
export function personOf({ students, guardians }: Institute, accountId: string): Person {
  return {
    accountIds: new Set([accountId]),
    studentIds: idsOf(students.where('userId', accountId)),
    guardianIds: idsOf(guardians.where('userId', accountId)),
  };
}

export const personOfStudent = (institute: Institute, { id, userId }: StudentRecord): Person =>
  userId ? personOf(institute, userId) : { ...nobody, studentIds: new Set([id]) };

export const personOfGuardian = (institute: Institute, { id, userId }: GuardianRecord): Person =>
  userId ? personOf(institute, userId) : { ...nobody, guardianIds: new Set([id]) };

const nobody: Person = { accountIds: new Set(), studentIds: new Set(), guardianIds: new Set() };

const idsOf = (records: readonly { id: string }[]) => new Set(records.map(({ id }) => id));
