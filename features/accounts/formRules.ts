/*
 * Holds the rules of the account forms as plain data, which checkForm applies to the typed text. A
 * field may have a `tidy` step, which runs before its rules and whose result is the value that is
 * sent. Rules are ordered, and the first one broken supplies the message. Fields shared by several
 * forms are defined once at the top, so changing one changes each form that uses it.
 */
import { normalizeTenantCode } from '../../core/institute/api';
import { isInternationalPhone, isValidPhoneForCountry } from '../../core/phone';
import { strings } from '../../core/text/strings';
import {
  atLeast,
  atMost,
  emailPattern,
  type Field,
  type FormRules,
  matches,
  notAs,
  orEmpty,
  sameAs,
} from '../../ui/formkit/formRules';

/**
 * Takes small letters, digits and hyphens only. Typed capitals still pass in the forms because the
 * code is normalized first.
 */
export const tenantCodePattern = /^[a-z0-9-]+$/;

/**
 * The length comes first, so an empty code is reported as missing and not as malformed.
 */
const tenantCode: Field = {
  tidy: normalizeTenantCode,
  rules: [atLeast(2, strings.login.tenantCodeRequired), matches(tenantCodePattern, strings.login.tenantCodeInvalid)],
};
const email: Field = {
  rules: [atLeast(1, strings.login.emailRequired), matches(emailPattern, strings.login.emailInvalid)],
};
/**
 * Shared by the login, reset and change forms. Raising the minimum would also refuse logins with
 * shorter passwords.
 */
const longEnough = atLeast(8, strings.login.passwordTooShort);
/**
 * Refers to the other field by name, so a form that uses this one must have a field called
 * `newPassword`.
 */
const confirmPassword: Field = {
  rules: [longEnough, sameAs('newPassword', strings.resetPassword.passwordsDontMatch)],
};

/**
 * `satisfies` checks the shape but keeps the exact field names in the type, which a plain
 * annotation with FormRules<string> would lose. The identifier is not held to the e-mail pattern.
 */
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

/**
 * The code may have 4 to 8 characters, both ends included, and either limit gives the same
 * message.
 */
export const resetPasswordSchema = {
  tenantCode,
  email,
  otp: { rules: [atLeast(4, strings.resetPassword.codeInvalid), atMost(8, strings.resetPassword.codeInvalid)] },
  newPassword: { rules: [longEnough] },
  confirmPassword,
} satisfies FormRules<string>;

/**
 * The current password only has to be filled in, while the new one must have 8 characters and
 * differ from it.
 */
export const changePasswordSchema = {
  currentPassword: { rules: [atLeast(1, strings.changePassword.currentRequired)] },
  newPassword: { rules: [longEnough, notAs('currentPassword', strings.changePassword.sameAsCurrent)] },
  confirmPassword,
} satisfies FormRules<string>;

const { userCreate, userEdit } = strings;

/**
 * One character that is not a blank is enough.
 */
const fullName: Field = { rules: [matches(/\S/, userCreate.fullNameRequired)] };
const optionalEmail: Field = {
  // Keyboards add a space when they complete an address.
  tidy: (typed) => typed.trim(),
  rules: [orEmpty(matches(emailPattern, strings.login.emailInvalid))],
};
/** The rules of the phone field. It also shows the error if the e-mail is missing as well. */
const phoneOrEmail = (isPhone: (text: string) => boolean, contactRequired: string): Field => ({
  rules: [
    orEmpty({ holds: isPhone, message: userCreate.phoneInvalid }),
    { holds: (phone, form) => !!phone || !!form.email, message: contactRequired },
  ],
});

/**
 * An account needs an e-mail or a phone, and an e-mail also needs a password. With a phone alone
 * the password may stay empty, but one that is typed must have 8 characters. The password's first
 * rule reads the e-mail from the form, so its error can appear or go away while the password
 * itself is unchanged.
 */
export const userCreateSchema = {
  fullName,
  email: optionalEmail,
  password: {
    rules: [
      { holds: (password, form) => !!password || !form.email, message: userCreate.passwordRequiredWithEmail },
      orEmpty(atLeast(8, userEdit.passwordTooShort)),
    ],
  },
  phone: phoneOrEmail(isValidPhoneForCountry, userCreate.contactRequiredHint),
} satisfies FormRules<string>;

/** An unchanged phone is accepted even if it breaks the current rule of its country. */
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
