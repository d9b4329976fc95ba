import { describeAccounts, describeSummary } from './yearSwitch';

test('what came into view or left it is counted without its empty kinds', () => {
  const none = { sections: 0, students: 0, attendanceRecords: 0, assessments: 0 };
  expect(describeSummary({ ...none, sections: 3, attendanceRecords: 12 })).toBe('3 شعبة · 12 سجل حضور');
  expect(describeSummary(none)).toBe('لا بيانات تحتها بعد');
});

test('accounts are spoken of only when some were switched', () => {
  expect(describeAccounts({ deactivated: { students: 0, guardians: 0 }, reactivated: 0 })).toBe('');
  expect(describeAccounts({ deactivated: { students: 0, guardians: 2 }, reactivated: 5 })).toBe(
    '\n\nالحسابات:\nعُطِّل 0 حساب طالب و2 حساب ولي أمر.\nأُعيد تفعيل 5 حساب.',
  );
});
