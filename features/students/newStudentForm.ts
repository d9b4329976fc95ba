/*
 * Holds the shape, the starting values, the checks and the request body of the form that enrols a
 * student. A form starts in initialEnrolmentForm, is checked by demandsOfEnrolment and is turned
 * into a request by newStudentBody. The last step relies on the checks, because it asserts that
 * the gender and the grade aren't null. The date and the email are trimmed both when checked and
 * when sent, while the password is taken as typed in both.
 */
import { isValidPhoneForCountry } from '../../core/phone';
import { type Demand, emailPattern } from '../../ui/formkit';
import type { ReenrollPrefill } from '../accounts/records';
import type { Gender, NewStudentBody, StudentNameParts } from './records';
import { EMPTY_STUDENT_NAME, missingNameField, trimNameParts } from './rules';

/** The fields of the form for a new student, as typed. */
export type NewStudentForm = {
  names: StudentNameParts;
  birthDate: string;
  gender: Gender | null;
  gradeId: string | null;
  sectionId: string | null;
  status: NewStudentBody['status'];
  phone: string;
  email: string;
  password: string;
};

/** The grade and the section are never prefilled, because a student who is enrolled again is in another year. */
export function initialEnrolmentForm(reenroll?: ReenrollPrefill): NewStudentForm {
  // Without a prefill the name parts come from EMPTY_STUDENT_NAME. The other fields fall back one
  // by one, so a prefill may lack some of them.
  const { firstName, lastName, fatherName, motherName } = reenroll ?? EMPTY_STUDENT_NAME;
  return {
    names: { firstName, lastName, fatherName, motherName },
    birthDate: reenroll?.dateOfBirth ?? '',
    gender: reenroll?.gender ?? null,
    gradeId: null,
    sectionId: null,
    status: 'ACTIVE',
    phone: reenroll?.phone ?? '',
    email: reenroll?.email ?? '',
    password: '',
  };
}

/** "YYYY-MM-DD" */
export const DATE_RE = /^\d{4}-\d{2}-\d{2}$/;

/**
 * Spaces around the address don't count here, because newStudentBody removes them before sending.
 */
export const isEmail = (text: string) => emailPattern.test(text.trim());
/**
 * Spaces count, since the password is sent as typed: "abc 1234" has 8 characters and passes,
 * "abc1234" has 7 and fails.
 */
export const isLongEnough = (password: string) => password.length >= 8;

/** A student who is enrolled again may keep the old password. */
export const isPasswordValid = (password: string, isReenrolled: boolean) =>
  (isReenrolled && !password) || isLongEnough(password);

/**
 * Pairs each condition with the message for when it is false. The section isn't demanded, because
 * it is optional and newStudentBody leaves it out when null. An empty password passes for a
 * student who is enrolled again, and is then left out of the body too.
 */
export function demandsOfEnrolment(form: NewStudentForm, isReenrolled: boolean): Demand[] {
  // Undefined or null when no name is missing. The message below is built even then, hence the
  // optional access to the label.
  const missingName = missingNameField(form.names);
  return [
    [!missingName, `أدخل ${missingName?.label}.`],
    [DATE_RE.test(form.birthDate.trim()), 'اختر تاريخ ميلاد الطالب.'],
    [!!form.gender, 'اختر جنس الطالب.'],
    [!!form.gradeId, 'اختر الصف.'],
    [isValidPhoneForCountry(form.phone), 'أدخل رقم هاتف صحيح حسب الدولة المختارة.'],
    [isEmail(form.email), 'أدخل بريداً إلكترونياً صحيحاً.'],
    [isPasswordValid(form.password, isReenrolled), 'كلمة المرور 8 أحرف على الأقل.'],
  ];
}

/** The form must be valid. */
export const newStudentBody = (form: NewStudentForm, reenrollUserId?: string): NewStudentBody => ({
  ...trimNameParts(form.names),
  dateOfBirth: form.birthDate.trim(),
  gender: form.gender!,
  gradeId: form.gradeId!,
  ...(form.sectionId && { sectionId: form.sectionId }),
  status: form.status,
  phone: form.phone.trim(),
  email: form.email.trim(),
  ...(form.password && { password: form.password }),
  ...(reenrollUserId && { reenrollUserId }),
});
