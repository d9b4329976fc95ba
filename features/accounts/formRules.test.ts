/*
 * Tests the form rules through checkForm, without rendering a form. Most cases start from a form
 * that passes, change one or two fields and compare the whole error object, so an unexpected error
 * in another field fails the test as well. Messages are taken from `strings` and therefore survive
 * a change of wording.
 */
import { strings } from '../../core/text/strings';
import { checkForm, type FormRules } from '../../ui/formkit';
import {
  changePasswordSchema,
  forgotPasswordSchema,
  loginSchema,
  makeUserEditSchema,
  otpVerifySchema,
  phoneLoginSchema,
  resetPasswordSchema,
  userCreateSchema,
} from './formRules';

const { login, resetPassword, changePassword, userCreate, userEdit } = strings;

/**
 * Values that break no rule. A table row is spread over them, so its errors can come only from the
 * fields it replaces.
 */
const filled = {
  login: { tenantCode: 'alnoor', identifier: 'admin@alnoor.test', password: 'sample-pass' },
  reset: {
    tenantCode: 'alnoor',
    email: 'admin@alnoor.test',
    otp: '123456',
    newPassword: 'new-sample-pass',
    confirmPassword: 'new-sample-pass',
  },
  change: { currentPassword: 'sample-pass', newPassword: 'new-sample-pass', confirmPassword: 'new-sample-pass' },
};

/**
 * The type parameter ties the typed fields to those of the rules, so a missing field is a type
 * error.
 */
const errorsOf = <Name extends string>(rules: FormRules<Name>, typed: Record<Name, string>) =>
  checkForm(rules, typed).errors;

// The code is trimmed and put in small letters, while the identifier is trimmed but keeps its
// capital. The password of 8 blanks passes the length rule and must come back untouched, since
// blanks can be part of a password.
it('sends the institute code and the identifier tidied, the password as typed', () => {
  const typed = { tenantCode: '  AlNoor ', identifier: ' Admin@alnoor.test ', password: '        ' };
  expect(checkForm(loginSchema, typed)).toEqual({
    values: { tenantCode: 'alnoor', identifier: 'Admin@alnoor.test', password: '        ' },
    errors: {},
  });
});

// The blank code is tidied to nothing and, like the single letter, fails the minimum of 2. The
// Arabic code is long enough and so reaches the pattern, which gives the other message.
it.each([
  ['an empty code', { tenantCode: ' ' }, { tenantCode: login.tenantCodeRequired }],
  ['a code of one letter', { tenantCode: 'a' }, { tenantCode: login.tenantCodeRequired }],
  ['a code in Arabic', { tenantCode: 'النور' }, { tenantCode: login.tenantCodeInvalid }],
  ['an identifier of blanks', { identifier: '  ' }, { identifier: login.identifierRequired }],
  ['a password of 7 characters', { password: '1234567' }, { password: login.passwordTooShort }],
])('the login form refuses %s', (_, typed, errors) => {
  expect(errorsOf(loginSchema, { ...filled.login, ...typed })).toEqual(errors);
});

// Codes of 3 and 9 characters lie just outside the accepted 4 to 8. `other-pass` is long enough,
// so the comparison is what refuses it. In the last row both passwords are equal, but `short` has
// 5 characters, and the length is reported for each field.
it.each([
  ['an address without a domain', { email: 'admin@alnoor' }, { email: login.emailInvalid }],
  ['a code of 3 characters', { otp: '123' }, { otp: resetPassword.codeInvalid }],
  ['a code of 9 characters', { otp: '123456789' }, { otp: resetPassword.codeInvalid }],
  ['another confirmation', { confirmPassword: 'other-pass' }, { confirmPassword: resetPassword.passwordsDontMatch }],
  [
    'a short password, whose confirmation is short too',
    { newPassword: 'short', confirmPassword: 'short' },
    { newPassword: login.passwordTooShort, confirmPassword: login.passwordTooShort },
  ],
])('the reset form refuses %s', (_, typed, errors) => {
  expect(errorsOf(resetPasswordSchema, { ...filled.reset, ...typed })).toEqual(errors);
});

// The password has 11 characters and the confirmation matches, which leaves the comparison with
// the current one as the only rule broken.
it('refuses the current password as the new one', () => {
  const typed = { currentPassword: 'sample-pass', newPassword: 'sample-pass', confirmPassword: 'sample-pass' };
  expect(errorsOf(changePasswordSchema, typed)).toEqual({ newPassword: changePassword.sameAsCurrent });
  expect(errorsOf(changePasswordSchema, filled.change)).toEqual({});
});

// An empty e-mail breaks both the length rule and the pattern, yet a field reports one message,
// that of the earlier rule. Reordering the rules would change what is shown.
it('names the first rule that an empty field breaks', () => {
  expect(errorsOf(forgotPasswordSchema, { tenantCode: '', email: '' })).toEqual({
    tenantCode: login.tenantCodeRequired,
    email: login.emailRequired,
  });
  expect(errorsOf(phoneLoginSchema, { tenantCode: 'alnoor', phone: '' })).toEqual({
    phone: strings.phoneLogin.phoneInvalid,
  });
  expect(errorsOf(otpVerifySchema, { code: '123' })).toEqual({ code: strings.otpVerify.codeTooShort });
});

// The base form has only a phone, so clearing it leaves no contact at all. Adding an e-mail makes
// the empty password an error, although the phone alone needed none.
it.each([
  ['neither e-mail nor phone', { phone: '' }, { phone: userCreate.contactRequiredHint }],
  ['an e-mail without a password', { email: 'new@alnoor.test' }, { password: userCreate.passwordRequiredWithEmail }],
  ['a phone that is a digit short', { phone: '+96399123456' }, { phone: userCreate.phoneInvalid }],
  ['a name of blanks', { fullName: ' ' }, { fullName: userCreate.fullNameRequired }],
])('the form of a new account refuses %s', (_, typed, errors) => {
  const filledIn = { fullName: 'سعاد', email: '', password: '', phone: '+963991234567' };
  // Proves that the base form is clean before a row changes it.
  expect(errorsOf(userCreateSchema, filledIn)).toEqual({});
  expect(errorsOf(userCreateSchema, { ...filledIn, ...typed })).toEqual(errors);
});

// The stored number passes because it is unchanged. Changing its last digit from 7 to 8 makes it a
// new number, which is held to the rule of its country and refused. Clearing it fails too, as
// there is no e-mail to fall back on.
it('an edited account may keep a phone that breaks the rule of its country, but not get a new one', () => {
  const stored = { fullName: 'سعاد', email: '', password: '', phone: '+9631234567' };
  const rules = makeUserEditSchema(stored.phone);
  expect(errorsOf(rules, stored)).toEqual({});
  expect(errorsOf(rules, { ...stored, phone: '+9631234568' })).toEqual({ phone: userCreate.phoneInvalid });
  expect(errorsOf(rules, { ...stored, phone: '' })).toEqual({ phone: userEdit.contactRequired });
  expect(errorsOf(rules, { ...stored, password: '1234567' })).toEqual({ password: userEdit.passwordTooShort });
});
