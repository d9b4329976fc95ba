import type { StudentNameParts } from '../../features/students/records';
import type { Institute, Person } from '../institute';
import type { GuardianLinkRecord, GuardianRecord, StudentRecord } from './records';

export const fullNameOf = ({ firstName, fatherName, lastName }: StudentNameParts) =>
  [firstName, fatherName, lastName].join(' ');

/** The student who signs in with this account, in the latest year that they were enrolled in. */
export function studentOf({ students }: Institute, accountId: string): StudentRecord | undefined {
  return students.where('userId', accountId).at(-1);
}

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

/** Everything that an account stands for. */
export function personOf({ students, guardians }: Institute, accountId: string): Person {
  return {
    accountIds: new Set([accountId]),
    studentIds: new Set(students.where('userId', accountId).map(({ id }) => id)),
    guardianIds: new Set(guardians.where('userId', accountId).map(({ id }) => id)),
  };
}
