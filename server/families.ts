import type { GuardianLinkRecord, GuardianRecord, Institute, StudentRecord } from './data/records';

export const studentName = ({ firstName, fatherName, lastName }: StudentRecord) =>
  [firstName, fatherName, lastName].join(' ');

export const studentsIn = ({ students }: Institute, sectionId: string) =>
  students.all().filter((student) => student.sectionId === sectionId);

/** The student who signs in with this account, in the latest year that they were enrolled in. */
export function studentOf({ students }: Institute, accountId: string): StudentRecord | undefined {
  return students.all().findLast(({ userId }) => userId === accountId);
}

/** The guardian who signs in with this account. */
export function guardianOf({ guardians }: Institute, accountId: string): GuardianRecord | undefined {
  return guardians.all().find(({ userId }) => userId === accountId);
}

/** The children of a guardian's account, without those whose year is archived. */
export function childrenOf(
  institute: Institute,
  accountId: string,
): { student: StudentRecord; link: GuardianLinkRecord }[] {
  const guardian = guardianOf(institute, accountId);
  return institute.guardianLinks
    .all()
    .filter(({ guardianId }) => guardianId === guardian?.id)
    .map((link) => ({ link, student: institute.students.get(link.studentId) }))
    .filter(({ student }) => !institute.years.get(student.academicYearId).isArchived);
}
