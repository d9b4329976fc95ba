/*
 * Takes money for an instalment and takes it back again. Both directions pass the new paid total
 * to settle, which derives the stored amount and the status from that single number, so the two
 * cannot drift apart. The payment's id links it to its cash entry, which is how a reversal finds
 * the entry to undo. Refusals are thrown before anything is written.
 */
import { type PaymentMethod, remainingOf } from '../../core/money';
import { toHundredths } from '../../core/rounding';
import { addCashEntry, reverseCashOf } from '../cashBox/entries';
import type { Institute } from '../institute';
import { conflict } from '../refusal';
import { distinctNameOf } from '../students/families';
import type { InstallmentRecord, PaymentRecord } from './records';

type Taken = { amount: number; method: PaymentMethod; paidAt?: string; recordedByName?: string };

/** Takes a payment: creates the receipt, and updates the instalment and the cash box. */
export function takePayment(institute: Institute, installment: InstallmentRecord, taken: Taken): PaymentRecord {
  // The rest holds the method and the recorder's name, which are copied onto the payment as they
  // are.
  const { amount, paidAt = institute.clock.now().toISOString(), ...rest } = taken;
  if (installment.status === 'CANCELLED') throw conflict('هذا القسط ملغى');
  const remaining = remainingOf(installment.amount, installment.paidAmount);
  // Paying exactly the remainder is allowed: with 120,000 of 300,000 paid, 180,000 passes and
  // 180,001 is refused.
  if (amount > remaining) throw conflict('المبلغ أكبر من المتبقّي على القسط');

  settle(institute, installment, installment.paidAmount + amount);
  // Must run before the payment is added, as the number continues from the latest stored payment.
  const receiptNumber = nextReceiptNumber(institute, paidAt);
  const payment = institute.payments.add({
    ...rest,
    id: `payment-${receiptNumber}`,
    amount,
    paidAt,
    studentId: installment.studentId,
    installmentId: installment.id,
    status: 'COMPLETED',
    receiptNumber,
  });
  // The instalment knows only the student's plan, so the name of the fee plan is one more lookup
  // away.
  const { feePlanId } = institute.studentFeePlans.get(installment.studentFeePlanId);
  const name = distinctNameOf(institute, institute.students.get(installment.studentId));
  addCashEntry(institute, {
    at: paidAt,
    direction: 'IN',
    amount,
    category: 'STUDENT_FEE',
    source: 'STUDENT_PAYMENT',
    sourceId: payment.id,
    description: `القسط ${installment.sequence} من «${institute.feePlans.get(feePlanId).name}» — ${name}`,
    method: taken.method,
    reference: payment.receiptNumber,
    recordedByName: taken.recordedByName,
  });
  return payment;
}

/** Reverses a payment. Its record stays, but the amount no longer counts for the instalment or the cash box. */
export function reversePayment(
  institute: Institute,
  payment: PaymentRecord,
  reversal: Required<Pick<PaymentRecord, 'reversalReason' | 'reversedByName'>> & Pick<PaymentRecord, 'reversedAt'>,
): PaymentRecord {
  // A second reversal would subtract the same amount from the instalment twice.
  if (payment.status === 'REVERSED') throw conflict('هذه الدفعة ملغاة من قبل');
  const { installments, payments, clock } = institute;
  const installment = installments.get(payment.installmentId);
  settle(institute, installment, installment.paidAmount - payment.amount);
  // The given reversal is spread last, so its own time replaces the current one.
  const reversed = { reversedAt: clock.now().toISOString(), ...reversal };
  reverseCashOf(institute, payment.id, reversed);
  return payments.change(payment.id, { status: 'REVERSED', ...reversed });
}

function settle({ installments }: Institute, { id, amount }: InstallmentRecord, paid: number) {
  const paidAmount = toHundredths(paid);
  // Uses the rounded total, so the status fits the stored amount. For an instalment of 300,000, a
  // total of 0 is PENDING, 120,000 is PARTIAL and 300,000 is PAID.
  const status = paidAmount === 0 ? 'PENDING' : paidAmount < amount ? 'PARTIAL' : 'PAID';
  installments.change(id, { paidAmount, status });
}

/** Payments are never deleted, so the year's latest one has its highest number. */
function nextReceiptNumber({ payments }: Institute, paidAt: string) {
  const year = new Date(paidAt).getFullYear();
  const latest = payments.all().findLast(({ receiptNumber }) => receiptNumber.startsWith(`${year}-`));
  // Cuts off the four digits of the year and the dash: 2026-00041 gives 41 and then 2026-00042.
  // Without a payment in that year it starts at 2026-00001.
  return `${year}-${String(Number(latest?.receiptNumber.slice(5) ?? 0) + 1).padStart(5, '0')}`;
}
