import { z } from 'zod';
import { toHundredths } from '../../core/rounding';
import type { Role } from '../../core/session/records';

/** Who handles the institute's money. */
export const treasurers: Role[] = ['ADMIN', 'ACCOUNTANT'];

/** Roles that may also see a student's balance. `requireStudent` checks which student. */
export const treasurersAndFamily: Role[] = [...treasurers, 'GUARDIAN', 'STUDENT'];

/** An amount in a request: above 0, with at most two decimals. */
export const amount = z
  .number('المبلغ غير صالح')
  .positive('المبلغ يجب أن يكون أكبر من صفر')
  // Keeps sums of many amounts exact to the cent.
  .max(1_000_000_000_000, 'المبلغ أكبر من الممكن')
  .refine((figure) => toHundredths(figure) === figure, 'المبلغ لا يقبل أكثر من منزلتين عشريتين');

/** The reason for a reversal. */
export const reasonBody = z.object({ reason: z.string().trim().min(1, 'السبب مطلوب') });

/** An amount as responses contain it: "1500.00". */
export const decimal = (figure: number) => figure.toFixed(2);

export const sumOf = (figures: number[]) => toHundredths(figures.reduce((total, figure) => total + figure, 0));
