import { isValidPhoneForCountry } from '../../core/phone';
import { FEATURE_OTP_LOGIN } from '../../core/featureFlags';
import type { Demand } from '../../ui/formkit';
import { isEmail, isLongEnough } from './newStudentForm';
import type { NewGuardianBody } from './records';

/** The fields of the form for a new guardian, as typed. */
export type NewGuardianForm = Record<'fullName' | 'phone' | 'relation' | 'email' | 'password', string> & {
  createAccount: boolean;
};

export const EMPTY_GUARDIAN: NewGuardianForm = {
  fullName: '',
  phone: '',
  relation: '',
  createAccount: true,
  email: '',
  password: '',
};

/**
 * Whether the form asks for a password. Unless guardians can sign in with a one-time code, those without an e-mail need
 * one too.
 */
export const asksForPassword = ({ createAccount, email }: NewGuardianForm) =>
  createAccount && (email.trim() !== '' || !FEATURE_OTP_LOGIN);

export function demandsOfGuardian(form: NewGuardianForm, studentIds: string[]): Demand[] {
  const { fullName, phone, createAccount, email, password } = form;
  const hasEmail = createAccount && email.trim() !== '';
  const hasPassword = hasEmail || (asksForPassword(form) && password !== '');
  return [
    [fullName.trim() !== '', 'أدخل اسم ولي الأمر.'],
    [isValidPhoneForCountry(phone), 'أدخل رقم هاتف صحيح حسب الدولة المختارة.'],
    [studentIds.length > 0, 'اختر ابناً واحداً على الأقل — لا يمكن إنشاء ولي أمر بلا أبناء.'],
    [
      (!hasEmail || isEmail(email)) && (!hasPassword || isLongEnough(password)),
      'تحقّق من البريد الإلكتروني وكلمة المرور (8 أحرف على الأقل).',
    ],
  ];
}

/** Leaves out what was typed into fields that are hidden now. */
export function newGuardianBody(form: NewGuardianForm, studentIds: string[]): NewGuardianBody {
  const relation = form.relation.trim();
  const email = form.createAccount ? form.email.trim() : '';
  return {
    fullName: form.fullName.trim(),
    phone: form.phone.trim(),
    studentIds,
    ...(relation && { relation }),
    createAccount: form.createAccount,
    ...(email && { email }),
    ...(asksForPassword(form) && form.password && { password: form.password }),
  };
}
