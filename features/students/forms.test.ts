/*
 * Tests the rules of the student and guardian forms without rendering a screen. Each form has a
 * function that lists its demands, of which unmetDemand gives the message to show or undefined,
 * and a function that builds the request body. The tests start from a valid form, change a few
 * fields and compare that message or the body. The expected messages are the Arabic texts of the
 * forms, so rewording one of them there means changing it here.
 */
import { unmetDemand } from '../../ui/formkit';
import { buildAccountBody, buildStudentBody, demandsOfEdit, editFormOf, type StudentForm } from './studentForm';
import { demandsOfEnrolment, newStudentBody, initialEnrolmentForm } from './newStudentForm';
import { demandsOfGuardian, EMPTY_GUARDIAN, newGuardianBody } from './newGuardianForm';
import type { Student } from './records';

/**
 * Typed as const, so that the gender stays the literal MALE instead of widening to string.
 */
const lastYears = {
  userId: 'account',
  firstName: 'مجد',
  lastName: 'الطويل',
  fatherName: 'سليم',
  motherName: 'غادة',
  dateOfBirth: '2010-02-19',
  gender: 'MALE',
  phone: '+963994440010',
  email: 'majd@alnoor.test',
} as const;

test('a student who is enrolled again gets a new grade, and may keep the password', () => {
  const form = initialEnrolmentForm(lastYears);
  expect(unmetDemand(demandsOfEnrolment(form, true))).toBe('اختر الصف.');
  const placed = { ...form, gradeId: 'ninth' };
  expect(unmetDemand(demandsOfEnrolment(placed, true))).toBeUndefined();
  // Seven characters are one too few. With the flag true an empty password passes, but one that
  // was typed must still be long enough.
  expect(unmetDemand(demandsOfEnrolment({ ...placed, password: '1234567' }, true))).toMatch(/^كلمة المرور/);
  // The same form with the flag false is refused, because the password is then required.
  expect(unmetDemand(demandsOfEnrolment(placed, false))).toMatch(/^كلمة المرور/);

  // The account id is taken out, because the body carries it under the name reenrollUserId and not
  // as userId.
  const { userId, ...data } = lastYears;
  expect(newStudentBody(placed, userId)).toEqual({
    ...data,
    gradeId: 'ninth',
    status: 'ACTIVE',
    reenrollUserId: userId,
  });
});

/** An older record, with a phone that breaks the current rule of its country. */
const stored: Student = {
  id: 'student',
  fullName: 'سلمى عمر الحسن',
  academicNumber: '20200001',
  status: 'GRADUATED',
  gradeId: 'ninth',
  user: { email: 'salma@alnoor.test', phone: '+96311222333', isActive: true },
  guardians: [],
};
/**
 * The stored record has no mother's name, which the form requires. It is filled in here so that
 * each case fails only for the change it makes; changes are spread last and can replace the names
 * as a whole.
 */
const edited = (changes: Partial<StudentForm>): StudentForm => {
  const form = editFormOf(stored);
  return { ...form, names: { ...form.names, motherName: 'هند' }, ...changes };
};

// The stored phone breaks the rule but passes while it is unchanged; altering its last digit makes
// it subject to the check. An empty phone is accepted as long as an e-mail is left, and an e-mail
// of one blank counts as empty.
test.each<[Partial<StudentForm>, string | undefined]>([
  [{}, undefined],
  [{ names: editFormOf(stored).names }, 'اسم الأم مطلوب.'],
  [{ phone: '+96311222334' }, 'أدخل رقم هاتف صحيح حسب الدولة المختارة.'],
  [{ phone: '' }, undefined],
  [{ phone: '', email: ' ' }, 'أبقِ البريد أو الهاتف على الأقل — بدونهما لا يقدر الطالب يسجّل الدخول.'],
])('an edit with %j shows "%s"', (changes, told) => {
  expect(unmetDemand(demandsOfEdit(edited(changes), stored))).toBe(told);
});

test('an edit sends only what has changed', () => {
  // The record is given the same separate name fields as the form, so nothing differs. The next
  // case uses the bare record, which has only the full name, so all four names count as changed
  // and are sent.
  expect(buildStudentBody(editFormOf(stored), { ...stored, ...editFormOf(stored).names })).toEqual({});
  expect(buildStudentBody(edited({ gradeId: 'tenth' }), stored)).toEqual({
    firstName: 'سلمى',
    lastName: 'الحسن',
    fatherName: 'عمر',
    motherName: 'هند',
    gradeId: 'tenth',
  });
  // For a student who is in a section, the new grade is left out of the body.
  expect(buildStudentBody(edited({ gradeId: 'tenth' }), { ...stored, sectionId: 'ninth-a' })).not.toHaveProperty(
    'gradeId',
  );
  // A blank e-mail is sent as null to clear it, while the untouched phone is not sent at all.
  expect(buildAccountBody(edited({ email: ' ' }), stored)).toEqual({ email: null });
});

test('a guardian signs in by phone or e-mail with a password; without an account none is demanded or sent', () => {
  // The relation is a single blank, which is trimmed away, so the expected bodies have no
  // relation.
  const guardian = { ...EMPTY_GUARDIAN, fullName: 'سامر', phone: '+963991112223', relation: ' ', password: '12345678' };
  const person = { fullName: 'سامر', phone: '+963991112223', studentIds: ['a', 'b'] };
  const withEmail = { ...guardian, email: 'samer@alnoor.test' };
  expect(newGuardianBody(guardian, ['a', 'b'])).toEqual({ ...person, createAccount: true, password: '12345678' });
  expect(newGuardianBody({ ...withEmail, createAccount: false }, ['a', 'b'])).toEqual({
    ...person,
    createAccount: false,
  });

  // Reduces each form to whether some demand is unmet. Without an e-mail an empty password passes,
  // but 1234567 is too short; with an e-mail the empty password fails too, unless no account is
  // created. The third result and the password sent above both need FEATURE_OTP_LOGIN to be false.
  const told = (form: typeof guardian) => unmetDemand(demandsOfGuardian(form, ['a']));
  expect(
    [
      guardian,
      { ...guardian, password: '' },
      { ...guardian, password: '1234567' },
      withEmail,
      { ...withEmail, password: '' },
      { ...withEmail, password: '', createAccount: false },
    ].map((form) => told(form) !== undefined),
  ).toEqual([false, false, true, false, true, false]);
});
