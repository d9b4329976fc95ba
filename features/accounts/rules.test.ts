import type { Role } from '../../core/session/records';
import { canDeactivateUser, canManageUser, describeHardDeleteFailures, describeHardDeleteResult } from './rules';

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
});
