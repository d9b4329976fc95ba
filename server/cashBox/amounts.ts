import { z } from 'zod';
import { toCents } from '../../core/money';
import type { Role } from '../../core/session/records';

/** Who handles the institute's money. */
export const treasurers: Role[] = ['ADMIN', 'ACCOUNTANT'];

/** Whoever may also see what one student owes; which student is asked of `requireStudent`. */
export const treasurersAndFamily: Role[] = [...treasurers, 'GUARDIAN', 'STUDENT'];

/** An amount as it comes in: above 0, to the cent. */
export const amount = z
  .number('المبلغ غير صالح')
  .positive('المبلغ يجب أن يكون أكبر من صفر')
  // Sums of many such are still right to the cent.
  .max(1_000_000_000_000, 'المبلغ أكبر من الممكن')
  .refine((figure) => toCents(figure) === figure, 'المبلغ لا يقبل أكثر من منزلتين عشريتين');

/** Why money is taken back. */
export const reasonBody = z.object({ reason: z.string().trim().min(1, 'السبب مطلوب') });

/** An amount of a record as it goes out: "1500.00". */
export const decimal = (figure: number) => figure.toFixed(2);

export const sumOf = (figures: number[]) => toCents(figures.reduce((total, figure) => total + figure, 0));
