/*
 * Creates sample payments through takePayment, so that instalments, receipts and cash entries come
 * about as they do for real ones.
 */
import { remainingOf } from '../../core/money';
import type { Institute } from '../institute';
import { daysBefore } from '../sample/times';
import { installmentsOf } from './balances';
import { takePayment } from './payments';
import type { PaymentRecord } from './records';

/** Spreads an amount over the student's instalments, one after the other. */
export function pay(institute: Institute, studentId: string, amount: number, daysAgo: number): PaymentRecord[] {
  const paidAt = daysBefore(institute.clock, daysAgo, 11);
  // Stays undefined if the institute has no accountant.
  const recordedByName = institute.accounts.where('role', 'ACCOUNTANT')[0]?.fullName;
  const payments: PaymentRecord[] = [];
  let left = amount;
  for (const installment of installmentsOf(institute, studentId)) {
    const part = Math.min(left, remainingOf(installment.amount, installment.paidAmount));
    // Skips paid instalments, and the rest once the money is used up: 450,000 over three of
    // 300,000 gives payments of 300,000 and 150,000.
    if (part <= 0) continue;
    payments.push(takePayment(institute, installment, { amount: part, method: 'CASH', paidAt, recordedByName }));
    left -= part;
  }
  return payments;
}
