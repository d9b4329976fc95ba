/*
 * Describes the valid input of payroll requests as zod schemas, built from shared pieces so that
 * amounts, dates and notes follow the same rules throughout. The payout bodies extend each other.
 */
import { z } from 'zod';
import { amount } from '../cashBox/amounts';
import { cashMethod } from '../cashBox/routes';
import { dateText } from '../parse';

export const monthQuery = z.object({ month: z.string().regex(/^(19|20)\d\d-(0[1-9]|1[0-2])$/, 'الشهر غير صالح') });

const note = z.string().trim().max(300, 'الملاحظة أطول من 300 حرف').optional();
/**
 * Trimming comes before the length check, so a reason of spaces alone counts as missing.
 */
const reason = z.string().trim().min(1, 'السبب مطلوب').max(300, 'السبب أطول من 300 حرف');

export const rateBody = z.object({ sessionRate: amount, effectiveFrom: dateText(), note });
export const extraSessionsBody = z.object({
  date: dateText(),
  count: z.number().int().min(1).max(10, 'لا تُضاف أكثر من 10 جلسات معاً'),
  reason,
});
/**
 * AUTO needs no reason, whereas a status that a person chooses does.
 */
export const decisionBody = z.union([
  z.object({ status: z.literal('AUTO') }),
  z.object({ status: z.enum(['COUNTED', 'EXCLUDED']), reason }),
]);
export const payoutBody = z.object({ method: cashMethod, note });
export const advanceBody = payoutBody.extend({ amount });

/**
 * 2026-03-01 is accepted and 2026-03-15 isn't.
 */
export const salaryBody = z.object({
  monthlyAmount: amount,
  effectiveFrom: dateText().endsWith('-01', 'الراتب يسري من أول الشهر'),
  note,
});
export const staffPayoutBody = payoutBody.extend({ ...monthQuery.shape, amount });
