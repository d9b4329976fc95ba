/*
 * Pins down the account rules as plain function calls, without rendering or a server. The cases
 * cover permissions, the texts after a deletion, the payload of an edit and the prefill for
 * enrolling again. The edit and prefill cases build on one archived student account and override
 * just the fields they are about.
 */
import type { Role } from '../../core/session/records';
import type { StudentProfile, UserAccount } from './records';
import {
  buildPayload,
  canDeactivateUser,
  canManageUser,
  describeHardDeleteFailures,
  describeHardDeleteResult,
  toReenrollPrefill,
} from './rules';

/**
 * The id defaults to the role, so two persons of one role count as the same account unless an id
 * is given.
 */
const person = (role: Role, id: string = role) => ({ id, role, isActive: true });

test.each([
  [undefined, 'STUDENT', false],
  ['ADMIN', 'ADMIN', true],
  ['SECRETARY', 'GUARDIAN', true],
  ['SECRETARY', 'TEACHER', false],
  ['TEACHER', 'STUDENT', false],
] as const)('%s managing %s: %s', (actor, target, allowed) => {
  expect(canManageUser(actor && person(actor), person(target, 'other'))).toBe(allowed);
});

test('nobody turns off their own account, or one that is off already', () => {
  const admin = person('ADMIN');
  expect(canDeactivateUser(admin, admin)).toBe(false);
  expect(canDeactivateUser(admin, { ...person('TEACHER'), isActive: false })).toBe(false);
  expect(canDeactivateUser(admin, person('TEACHER'))).toBe(true);
});

// The five failures hold four different reasons: the repeated one is merged and the fourth is cut
// off. Of the totals, the zero for students disappears, and lockers, which has no label, appears
// under its raw key.
test('a deletion is told with its counts and the first three different reasons', () => {
  const report = {
    succeededCount: 2,
    failedCount: 5,
    failed: ['أ', 'ب', 'أ', 'ج', 'د'].map((reason) => ({ reason })),
    totals: { students: 0, userAccounts: 2, lockers: 1 },
  };
  expect(describeHardDeleteResult(report)).toBe(
    'حُذف 2، وتعذّر 5.\n\nما مُحي: 2 حساب · 1 lockers\n\nسبب التعذّر:\n• أ\n• ب\n• ج',
  );
  expect(describeHardDeleteFailures(report)).toBe('حُذف 2، وتعذّر 5.\n\n• أ\n• ب\n• ج');

  const clean = { succeededCount: 1, failedCount: 0, failed: [], totals: {} };
  expect(describeHardDeleteResult(clean)).toBe('حُذف 1 نهائياً.\n\nما مُحي: لا شيء');
  expect(describeHardDeleteFailures(clean)).toBeNull();
  expect(describeHardDeleteFailures(null)).toBeNull();
});

const account: UserAccount = {
  id: 'lina',
  fullName: 'لين الطويل',
  role: 'STUDENT',
  isActive: false,
  email: 'lina@alnoor.test',
  phone: '+963991234567',
  archived: true,
  deactivatedByYear: { name: '2025' },
  createdAt: '',
  updatedAt: '',
};
/**
 * What the form holds before any edit. The password is an empty string, which must not count as a
 * change.
 */
const untouched = { ...account, email: 'lina@alnoor.test', phone: '+963991234567', password: '' };

// Outer spaces in a name are no change, a blank e-mail becomes null, and a password keeps its
// leading space.
test.each([
  [{}, {}],
  [{ fullName: ' لين الطويل ' }, {}],
  [
    { email: ' ', password: ' secret 1' },
    { email: null, password: ' secret 1' },
  ],
  [
    { phone: '+963991234568', isActive: true },
    { phone: '+963991234568', isActive: true },
  ],
])('an edit that changes %j sends %j', (edited, sent) => {
  expect(buildPayload(account, { ...untouched, ...edited })).toEqual(sent);
});

// Without name parts the full name goes into the first name. Once a last name is known, the first
// name stays empty instead of repeating it.
test('a student is enrolled again with the name as far as its parts are known', () => {
  const studentProfile = { fullName: 'لين سليم الطويل', birthDate: '2010-03-05T00:00:00.000Z' } as StudentProfile;
  expect(toReenrollPrefill({ ...account, studentProfile })).toMatchObject({
    firstName: 'لين سليم الطويل',
    lastName: '',
    dateOfBirth: '2010-03-05',
    gender: null,
    previousYearName: '2025',
  });
  const named = { ...studentProfile, lastName: 'الطويل' };
  expect(toReenrollPrefill({ ...account, studentProfile: named })).toMatchObject({ firstName: '', lastName: 'الطويل' });
});
