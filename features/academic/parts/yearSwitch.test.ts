/*
 * Checks the Arabic texts about a year switch, above all that empty parts are left out.
 */
import { describeAccounts, describeSummary, describeSwitch } from './yearSwitch';

test('the summary of a year leaves out kinds without records', () => {
  // Each case overrides only the counts it needs.
  const none = { sections: 0, students: 0, attendanceRecords: 0, assessments: 0 };
  expect(describeSummary({ ...none, sections: 3, attendanceRecords: 12 })).toBe('3 شعبة · 12 سجل حضور');
  expect(describeSummary(none)).toBe('لا بيانات تحتها بعد');
  expect(describeSwitch('أُرشفت السنة.', 'ما صار خارج العرض:', null)).toBe('أُرشفت السنة.');
});

test('accounts are only mentioned if some were activated or deactivated', () => {
  expect(describeAccounts({ deactivated: { students: 0, guardians: 0 }, reactivated: 0 })).toBe('');
  // The 0 students stay in the sentence because the 2 guardians alone are enough to produce it.
  expect(describeAccounts({ deactivated: { students: 0, guardians: 2 }, reactivated: 5 })).toBe(
    '\n\nالحسابات:\nعُطِّل 0 حساب طالب و2 حساب ولي أمر.\nأُعيد تفعيل 5 حساب.',
  );
});
