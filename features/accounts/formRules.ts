import { normalizeTenantCode } from '../../core/institute/api';
import { isInternationalPhone, isValidPhoneForCountry } from '../../core/phone';
import { strings } from '../../core/text/strings';

type Typed = Record<string, string>;
type Rule = { holds: (text: string, form: Typed) => boolean; message: string };
type Field = { tidy?: (typed: string) => string; rules: readonly Rule[] };
export type FormRules<Name extends string> = Record<Name, Field>;

const atLeast = (length: number, message: string): Rule => ({ holds: (text) => text.length >= length, message });
const atMost = (length: number, message: string): Rule => ({ holds: (text) => text.length <= length, message });
const matches = (pattern: RegExp, message: string): Rule => ({ holds: (text) => pattern.test(text), message });
const sameAs = (other: string, message: string): Rule => ({ holds: (text, form) => text === form[other], message });
const notAs = (other: string, message: string): Rule => ({ holds: (text, form) => text !== form[other], message });
/** The rule for a field that may stay empty. */
function orEmpty({ holds, message }: Rule): Rule {
  return { holds: (text, form) => text === '' || holds(text, form), message };
}

export const tenantCodePattern = /^[a-z0-9-]+$/;

const tenantCode: Field = {
  tidy: normalizeTenantCode,
  rules: [atLeast(2, strings.login.tenantCodeRequired), matches(tenantCodePattern, strings.login.tenantCodeInvalid)],
};
const emailPattern = /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/;
const email: Field = {
  rules: [atLeast(1, strings.login.emailRequired), matches(emailPattern, strings.login.emailInvalid)],
};
const longEnough = atLeast(8, strings.login.passwordTooShort);
const confirmPassword: Field = {
  rules: [longEnough, sameAs('newPassword', strings.resetPassword.passwordsDontMatch)],
};

export const loginSchema = {
  tenantCode,
  identifier: { tidy: (typed) => typed.trim(), rules: [atLeast(1, strings.login.identifierRequired)] },
  password: { rules: [longEnough] },
} satisfies FormRules<string>;

export const phoneLoginSchema = {
  tenantCode,
  phone: { rules: [atLeast(6, strings.phoneLogin.phoneInvalid)] },
} satisfies FormRules<string>;

export const otpVerifySchema = {
  code: { rules: [atLeast(4, strings.otpVerify.codeTooShort)] },
} satisfies FormRules<string>;

export const forgotPasswordSchema = { tenantCode, email } satisfies FormRules<string>;

export const resetPasswordSchema = {
  tenantCode,
  email,
  otp: { rules: [atLeast(4, strings.resetPassword.codeInvalid), atMost(8, strings.resetPassword.codeInvalid)] },
  newPassword: { rules: [longEnough] },
  confirmPassword,
} satisfies FormRules<string>;

export const changePasswordSchema = {
  currentPassword: { rules: [atLeast(1, strings.changePassword.currentRequired)] },
  newPassword: { rules: [longEnough, notAs('currentPassword', strings.changePassword.sameAsCurrent)] },
  confirmPassword,
} satisfies FormRules<string>;

const { userCreate, userEdit } = strings;

const fullName: Field = { rules: [matches(/\S/, userCreate.fullNameRequired)] };
const optionalEmail: Field = {
  // Keyboards that complete an address put a blank behind it.
  tidy: (typed) => typed.trim(),
  rules: [orEmpty(matches(emailPattern, strings.login.emailInvalid))],
};
/** The rule of a phone, under which also a missing e-mail is told. */
const phoneOrEmail = (isPhone: (text: string) => boolean, contactRequired: string): Field => ({
  rules: [
    orEmpty({ holds: isPhone, message: userCreate.phoneInvalid }),
    { holds: (phone, form) => !!phone || !!form.email, message: contactRequired },
  ],
});

export const userCreateSchema = {
  fullName,
  email: optionalEmail,
  password: {
    rules: [{ holds: (password, form) => !!password || !form.email, message: userCreate.passwordRequiredWithEmail }],
  },
  phone: phoneOrEmail(isValidPhoneForCountry, userCreate.contactRequiredHint),
} satisfies FormRules<string>;

/** A stored phone may stay as it is, also one that its country's rule wouldn't let in today. */
export const makeUserEditSchema = (storedPhone: string) =>
  ({
    fullName,
    email: optionalEmail,
    phone: phoneOrEmail(
      (phone) => (phone === storedPhone && isInternationalPhone(phone)) || isValidPhoneForCountry(phone),
      userEdit.contactRequired,
    ),
    password: { rules: [orEmpty(atLeast(8, userEdit.passwordTooShort))] },
  }) satisfies FormRules<string>;

/** What a form would send, and under each field that may not be sent the first rule that it breaks. */
export function checkForm<Name extends string>(rules: FormRules<Name>, typed: Record<Name, string>) {
  const names = Object.keys(rules) as Name[];
  const values = { ...typed };
  for (const name of names) values[name] = rules[name].tidy?.(typed[name]) ?? typed[name];

  const errors: Partial<Record<Name, string>> = {};
  for (const name of names) {
    const broken = rules[name].rules.find((rule) => !rule.holds(values[name], values));
    if (broken) errors[name] = broken.message;
  }
  return { values, errors };
}
