import { ltr } from '../../core/text/arabic';
import type { Student, StudentNameParts } from './records';

/** In the order of the form's fields, which is also the order in which blank ones are reported. */
export const STUDENT_NAME_FIELDS = [
  { key: 'firstName', label: 'اسم الطالب' },
  { key: 'lastName', label: 'الكنية' },
  { key: 'fatherName', label: 'اسم الأب' },
  { key: 'motherName', label: 'اسم الأم' },
] as const satisfies readonly { key: keyof StudentNameParts; label: string }[];

export const EMPTY_STUDENT_NAME: StudentNameParts = { firstName: '', lastName: '', fatherName: '', motherName: '' };

export const missingNameField = (parts: StudentNameParts) =>
  STUDENT_NAME_FIELDS.find(({ key }) => parts[key].trim() === '');

export const trimNameParts = ({ firstName, lastName, fatherName, motherName }: StudentNameParts): StudentNameParts => ({
  firstName: firstName.trim(),
  lastName: lastName.trim(),
  fatherName: fatherName.trim(),
  motherName: motherName.trim(),
});

/** The whole name as the server builds it. */
export const fullNameOf = ({ firstName, fatherName, lastName }: Partial<StudentNameParts>) =>
  [firstName, fatherName, lastName].filter(Boolean).join(' ');

/** The stored parts of the name. Older records have none, so their full name is split. */
export function namePartsFromStudent(student: Pick<Student, keyof StudentNameParts | 'fullName'>): StudentNameParts {
  const { firstName, fatherName, lastName, motherName } = student;
  const isWhole = !firstName && !fatherName && !lastName;
  const [first = '', father = '', ...family] = isWhole ? student.fullName.trim().split(/\s+/) : [];
  return {
    firstName: firstName ?? first,
    lastName: lastName ?? family.join(' '),
    fatherName: fatherName ?? father,
    motherName: motherName ?? '',
  };
}

/**
 * Returns a function that labels a student with the name, and adds the academic number if several students share it.
 */
export function distinctNames<Row extends { fullName: string; academicNumber?: string | null }>(
  students: readonly Row[],
) {
  const seen = new Set<string>();
  const shared = new Set(students.map(({ fullName }) => fullName).filter((name) => seen.size === seen.add(name).size));
  return ({ fullName, academicNumber }: Row) =>
    academicNumber && shared.has(fullName) ? `${fullName} (${academicNumber})` : fullName;
}

type Placed = { academicNumber?: string | null; grade?: { name: string } | null; section?: { name: string } | null };

/** "الصف التاسع · أ · 20260001", which tells students of the same name apart. */
export const placeOf = ({ grade, section, academicNumber }: Placed) =>
  [grade?.name, section?.name, academicNumber && ltr(academicNumber)].filter(Boolean).join(' · ');
