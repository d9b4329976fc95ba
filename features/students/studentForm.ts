import { dayOf } from '../../core/dates';
import { isInternationalPhone, isValidPhoneForCountry } from '../../core/phone';
import type { Demand } from '../../ui/formkit';
import type { UserChanges } from '../accounts/records';
import { DATE_RE, isEmail, isLongEnough } from './newStudentForm';
import type { Gender, Student, StudentChanges, StudentNameParts, StudentStatus } from './records';
import { missingNameField, namePartsFromStudent, STUDENT_NAME_FIELDS, trimNameParts } from './rules';

/** The fields of the form that edits a student, as typed. */
export type StudentForm = {
  names: StudentNameParts;
  birthDate: string;
  gender: Gender | null;
  gradeId: string | null;
  sectionId: string | null;
  status: StudentStatus;
  email: string;
  phone: string;
  password: string;
  /** Whether the login account is on. */
  isActive: boolean;
};

export const editFormOf = (student: Student): StudentForm => ({
  names: namePartsFromStudent(student),
  birthDate: dayOf(student.birthDate) ?? '',
  gender: student.gender ?? null,
  gradeId: student.gradeId ?? null,
  sectionId: student.sectionId ?? null,
  status: student.status,
  email: student.user?.email ?? '',
  phone: student.user?.phone ?? '',
  password: '',
  isActive: student.user?.isActive ?? true,
});

const isDate = (text: string) => !text.trim() || DATE_RE.test(text.trim());

/** An unchanged phone is accepted even if it breaks the current rule of its country. */
export function isPhoneValid(typed: string, { user }: Student): boolean {
  const phone = typed.trim();
  return !phone || (phone === user?.phone && isInternationalPhone(phone)) || isValidPhoneForCountry(phone);
}

export const isEmailValid = (typed: string) => !typed.trim() || isEmail(typed);
export const isNewPasswordValid = (password: string) => !password || isLongEnough(password);

export function demandsOfEdit(form: StudentForm, student: Student): Demand[] {
  const missingName = missingNameField(form.names);
  const couldSignIn = !!(student.user?.email || student.user?.phone);
  return [
    [!missingName, `${missingName?.label} مطلوب.`],
    [isDate(form.birthDate), 'تاريخ الميلاد غير صالح.'],
    [isEmailValid(form.email), 'البريد الإلكتروني غير صحيح.'],
    [isPhoneValid(form.phone, student), 'أدخل رقم هاتف صحيح حسب الدولة المختارة.'],
    [isNewPasswordValid(form.password), 'كلمة المرور 8 أحرف على الأقل.'],
    [
      !couldSignIn || !!(form.email.trim() || form.phone.trim()),
      'أبقِ البريد أو الهاتف على الأقل — بدونهما لا يقدر الطالب يسجّل الدخول.',
    ],
  ];
}

/**
 * Only what has changed. If one part of the name has changed, all parts are sent. The date of birth and the gender
 * can't be cleared.
 */
export function buildStudentBody(form: StudentForm, student: Student): StudentChanges {
  const { gender, gradeId, status } = form;
  const names = trimNameParts(form.names);
  const birthDate = form.birthDate.trim();
  return {
    ...(STUDENT_NAME_FIELDS.some(({ key }) => names[key] !== (student[key] ?? '')) && names),
    ...(birthDate && birthDate !== dayOf(student.birthDate) && { dateOfBirth: birthDate }),
    ...(gender && gender !== student.gender && { gender }),
    // A student in a section always has the grade of that section.
    ...(!student.sectionId && gradeId && gradeId !== student.gradeId && { gradeId }),
    ...(status !== 'GRADUATED' && status !== student.status && { status }),
  };
}

/** Undefined if the student stays in the same section. */
export const newSectionOf = ({ sectionId }: StudentForm, student: Student) =>
  sectionId && sectionId !== student.sectionId ? sectionId : undefined;

/** Only what has changed. An emptied e-mail or phone is sent as null, which clears it. */
export function buildAccountBody(form: StudentForm, { user }: Student): UserChanges {
  if (!user) return {};
  const email = form.email.trim() || null;
  const phone = form.phone.trim() || null;
  return {
    ...(email !== (user.email ?? null) && { email }),
    ...(phone !== (user.phone ?? null) && { phone }),
    ...(form.password && { password: form.password }),
    ...(form.isActive !== user.isActive && { isActive: form.isActive }),
  };
}
