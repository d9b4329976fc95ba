import type { YmdDate } from '../../core/dates';
import { money, remainingOf } from '../../core/money';
import { daysOverdue } from './arrears';
import type { Installment, InstallmentStatus, StudentFeePlan } from './records';

/** Whether the instalment can still be paid. */
export const isOpen = ({ status }: { status: InstallmentStatus }) => status === 'PENDING' || status === 'PARTIAL';

/** Moves unpaid instalments to the front and keeps the order otherwise. */
export const unpaidFirst = (installments: readonly Installment[]): Installment[] => [
  ...installments.filter(isOpen),
  ...installments.filter((installment) => !isOpen(installment)),
];

export const nextToCollect = (installments: readonly Installment[]) =>
  installments.find(
    (installment) => isOpen(installment) && remainingOf(installment.amount, installment.paidAmount) > 0,
  );

/** Days past the due date; 0 for paid and cancelled instalments. */
export const daysLateOf = (installment: Installment, today: YmdDate) =>
  isOpen(installment) ? daysOverdue(installment.dueDate, today) : 0;

export function planFigures({ overrideTotalAmount, installments }: StudentFeePlan) {
  const sum = (field: 'amount' | 'paidAmount') =>
    installments.reduce((total, installment) => total + money(installment[field]), 0);
  return { total: money(overrideTotalAmount) || sum('amount'), paid: sum('paidAmount') };
}
