import type { NewStudentBody, StudentStatus } from '../../features/students/records';
import { fullNameOf } from '../../features/students/rules';
import type { SectionRecord } from '../academic/records';
import { activeYearOf, isPast } from '../academic/years';
import { addAccount, changeAccount, checkContacts, checkPassword, newSignIn, reactivate } from '../accounts/accounts';
import type { AccountRecord } from '../accounts/records';
import { passOnFingers } from '../gate/people';
import type { Institute } from '../institute';
import { conflict } from '../refusal';
import { familyOf, studentOf } from './families';
import type { StudentRecord } from './records';

/** Returns the section. Throws if it is full. */
export function sectionWithRoom({ sections, students }: Institute, id: string, studentId?: string): SectionRecord {
  const section = sections.get(id);
  const others = students.where('sectionId', id).filter((student) => student.id !== studentId);
  if (section.capacity !== null && others.length >= section.capacity) throw conflict(`الشعبة «${section.name}» ممتلئة`);
  return section;
}

/** The year and a number that was never used, not even by a deleted student. */
export const nextAcademicNumber = ({ students, years }: Institute, yearId: string) =>
  years.get(yearId).startDate.slice(0, 4) + String(students.everAdded + 1).padStart(4, '0');

/**
 * Enrols a student and creates a login account. A student of an archived year keeps the former account and guardians,
 * and the old enrolment stays unchanged.
 */
export function enrol(institute: Institute, body: NewStudentBody): { student: StudentRecord; goesOn: boolean } {
  const {
    phone,
    email,
    password,
    reenrollUserId,
    dateOfBirth,
    gender,
    gradeId,
    sectionId = null,
    status,
    ...name
  } = body;
  const academicYearId = yearFor(institute, gradeId, sectionId);
  const former = formerAccount(institute, body);
  const person = { fullName: fullNameOf(name), isActive: status === 'ACTIVE' };
  if (former && password) checkPassword(password);
  const account = former
    ? changeAccount(institute, former.id, { ...person, phone, email, password })
    : addAccount(institute, { ...person, role: 'STUDENT', ...newSignIn(institute, { phone, email, password }) });
  const before = studentOf(institute, account.id);
  const student = institute.students.add({
    ...name,
    fullName: account.fullName,
    userId: account.id,
    academicNumber: nextAcademicNumber(institute, academicYearId),
    birthDate: dateOfBirth,
    gender,
    status,
    academicYearId,
    gradeId,
    sectionId,
  });
  if (before) passOnFingers(institute, before.id, student.id);
  for (const { id, ...link } of before ? institute.guardianLinks.where('studentId', before.id) : []) {
    institute.guardianLinks.add({ ...link, studentId: student.id });
  }
  reactivate(institute, familyOf(institute, student));
  return { student, goesOn: !!former };
}

function yearFor(institute: Institute, gradeId: string, sectionId: string | null): string {
  institute.grades.get(gradeId);
  const section = sectionId ? sectionWithRoom(institute, sectionId) : null;
  if (section && section.gradeId !== gradeId) throw conflict('الشعبة المختارة ليست من هذا الصف');
  const year = section ? institute.years.get(section.academicYearId) : activeYearOf(institute);
  if (!year) throw conflict('لا توجد سنة دراسية نشطة');
  if (isPast(institute, year)) throw conflict('الشعبة المختارة من سنة مؤرشفة');
  return year.id;
}

/**
 * The account of a student in an archived year: the requested one, or else the one with this phone or e-mail address.
 */
function formerAccount(
  institute: Institute,
  { reenrollUserId, email, phone }: Pick<NewStudentBody, 'reenrollUserId' | 'email' | 'phone'>,
): AccountRecord | undefined {
  const { accounts } = institute;
  if (reenrollUserId) {
    const account = accounts.get(reenrollUserId);
    if (!studentOf(institute, account.id)) throw conflict('الحساب المختار ليس حساب طالب');
    if (!hasLeft(institute, account)) throw conflict('الطالب مسجَّل في السنة الحالية أو في سنة قادمة');
    checkContacts(institute, { id: account.id, email, phone });
    return account;
  }
  const [holder, another] = new Set([...accounts.where('email', email), ...accounts.where('phone', phone)]);
  return holder && !another && hasLeft(institute, holder) ? holder : undefined;
}

function hasLeft(institute: Institute, { id }: AccountRecord): boolean {
  const student = studentOf(institute, id);
  return !!student && isPast(institute, institute.years.get(student.academicYearId));
}

type Changes = Partial<Omit<StudentRecord, 'id' | 'userId' | 'academicNumber'>>;

/** Changes an enrolment. Name and status of the latest enrolment are copied to the login account. */
export function changeStudent(institute: Institute, id: string, changes: Changes): StudentRecord {
  const student = institute.students.change(id, changes);
  const { userId, fullName, status, academicYearId } = student;
  if (userId && studentOf(institute, userId)?.id === id) {
    changeAccount(institute, userId, {
      ...(changes.fullName && { fullName }),
      ...(changes.status && loginOf(institute, status, academicYearId)),
    });
  }
  return student;
}

/** Students of a past year can't sign in. The accounts of active ones are reactivated with the year. */
function loginOf(institute: Institute, status: StudentStatus, yearId: string) {
  const isActive = status !== 'INACTIVE';
  const isOver = isPast(institute, institute.years.get(yearId));
  return { isActive: isActive && !isOver, deactivatedByYearId: isActive && isOver ? yearId : null };
}
