/*
 * Checks a typed payment against what remains on the instalment, explains a refusal, and offers
 * shortcut amounts that stay within the remainder.
 */
import { formatMoney, isAmount, parseAmount } from '../../core/money';
import { toHundredths } from '../../core/rounding';

/** Parses and validates the typed amount of a payment. */
export function readPayment(text: string, remaining: number) {
  const amount = parseAmount(text);
  const isValid = isAmount(amount) && amount <= remaining;
  return { amount, isValid, hint: isValid ? undefined : hintFor(text, amount, remaining) };
}

function hintFor(text: string, amount: number, remaining: number) {
  // Comes first because no amount can be valid once nothing remains, so asking for a different one
  // would mislead.
  if (remaining === 0) return 'هذا القسط مسدَّد بالكامل — لا دفعات إضافية عليه.';
  if (!text.trim()) return 'أدخل مبلغ الدفعة.';
  if (!isAmount(amount)) return 'المبلغ يجب أن يكون رقماً أكبر من صفر.';
  // Reached only by an amount that is valid in itself but exceeds the remainder.
  return `المبلغ أكبر من المتبقّي على القسط (${formatMoney(remaining)}).`;
}

/** The amounts on the shortcut buttons. */
export const quickAmounts = (remaining: number) => [
  ...(remaining > 0 ? [{ key: 'full', label: 'المتبقّي كاملاً', amount: remaining }] : []),
  ...(remaining >= 2 ? [{ key: 'half', label: 'نصفه', amount: toHundredths(remaining / 2) }] : []),
];
