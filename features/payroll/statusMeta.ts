import { brandable } from '../../core/theme/legacy';
import type { IoniconName } from '../../ui/icons';
import { PAID_COLOR } from '../../ui/money';
import type { PayrollSession, SessionBasis, StaffPayrollStatus } from './records';

/** Kept apart from the modules that the server imports, because the colours depend on the theme. */
export const BASIS_META: Record<SessionBasis, { label: string; color: string; icon: IoniconName }> = brandable({
  PRESENT: { label: 'حضر يومها', color: '#15803d', icon: 'checkmark-circle-outline' },
  NO_EVIDENCE: { label: 'بلا توثيق بصمة', color: '#b45309', icon: 'help-circle-outline' },
  HOLIDAY: { label: 'عطلة', color: '#64748b', icon: 'sunny-outline' },
  ABSENT: { label: 'لم يبصم يومها', color: '#b91c1c', icon: 'close-circle-outline' },
  ABSENT_CONFIRMED: { label: 'غياب مؤكَّد', color: '#b91c1c', icon: 'close-circle-outline' },
  EXCUSED: { label: 'غياب بعذر', color: '#64748b', icon: 'document-text-outline' },
  MANUAL: { label: 'قرار إداري', color: '#134e4a', icon: 'create-outline' },
});

/** Describes the basis in words: a holiday by its name, a manual decision by its reason. */
export function basisText({ basis, statusReason }: Pick<PayrollSession, 'basis' | 'statusReason'>) {
  const { label } = BASIS_META[basis];
  if (basis === 'HOLIDAY' && statusReason) return `${label}: ${statusReason}`;
  return (basis === 'MANUAL' && statusReason) || label;
}

export const STAFF_STATUS_META: Record<StaffPayrollStatus, { label: string; color: string }> = brandable({
  PAID: { label: 'مصروف', color: PAID_COLOR },
  DUE: { label: 'مستحقّ', color: '#134e4a' },
  NO_SALARY: { label: 'بلا راتب', color: '#64748b' },
});
