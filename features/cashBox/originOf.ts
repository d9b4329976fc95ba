import type { CashEntry } from './records';

/** The route to the record that created an automatic entry. Such an entry is reversed there. */
export function originOf({ source, sourceId, origin }: CashEntry) {
  const { teacherId, userId } = origin ?? {};
  switch (source) {
    case 'STUDENT_PAYMENT':
      return sourceId && { route: 'PaymentDetail' as const, params: { id: sourceId }, label: 'فتح الدفعة' };
    case 'TEACHER_PAYOUT':
    case 'TEACHER_ADVANCE':
      return teacherId && { route: 'TeacherPayrollDetail' as const, params: { teacherId }, label: 'فتح راتب الأستاذ' };
    case 'STAFF_PAYOUT':
      return userId && { route: 'StaffPayrollDetail' as const, params: { userId }, label: 'فتح راتب الموظف' };
    default:
      return undefined;
  }
}
