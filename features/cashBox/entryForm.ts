import type { ReactNode } from 'react';

import type { YmdDate } from '../../core/dates';
import { isAmount, parseAmount } from '../../core/money';
import { type Demand, unmetDemand } from '../../ui/formkit';
import type { CashCategory, CashDirection, CashMethod } from './records';

export const DESCRIPTION_MAX_LENGTH = 300;
export const REFERENCE_MAX_LENGTH = 64;

export type EntryDraft = {
  direction: CashDirection;
  amount: string;
  category?: CashCategory;
  description: string;
  occurredAt: YmdDate;
  teacherId?: string;
};

/** Pay for a teacher is recorded through the payroll endpoint, which creates the cash entry itself. */
export const isAdvance = ({ direction, category, teacherId }: EntryDraft) =>
  direction === 'OUT' && category === 'SALARIES' && !!teacherId;

export type AdvanceBody = { amount: number; method: CashMethod; note?: string };
export type Payee = { teacherId: string; unpaidAmount: number };

/**
 * What the payroll feature adds to the entry form, passed in because the cash box doesn't import payroll: an entry for
 * salaries may be an advance for a teacher.
 */
export interface TeacherAdvance {
  renderPick: (teacherId: string | undefined, onPick: (payee: Payee | undefined) => void) => ReactNode;
  /** Compares the typed amount with the teacher's salary. */
  renderSalary: (teacherId: string, amount: number | undefined, onFill: (amount: number) => void) => ReactNode;
  create: (teacherId: string, advance: AdvanceBody) => Promise<unknown>;
}

/** The message for the first invalid field, or undefined if the entry can be saved. */
export function entryHint(draft: EntryDraft, today: YmdDate): string | undefined {
  const description = draft.description.trim();
  const ofEntry: Demand[] = [
    [!!description, 'اكتب وصفاً يوضّح القيد — هو ما يُقرأ في السجل لاحقاً.'],
    [description.length <= DESCRIPTION_MAX_LENGTH, `الوصف أطول من ${DESCRIPTION_MAX_LENGTH} حرفاً.`],
    [hasCome(draft.occurredAt, today), 'لا يُسجَّل قيد بتاريخ مستقبلي — الصندوق يسجّل ما حدث لا ما سيحدث.'],
  ];
  return unmetDemand([
    [!!draft.amount.trim(), 'أدخل المبلغ.'],
    [isAmount(parseAmount(draft.amount)), 'المبلغ يجب أن يكون رقماً أكبر من صفر.'],
    [!!draft.category, 'اختر البند.'],
    ...(isAdvance(draft) ? [] : ofEntry),
  ]);
}

export const hasCome = (day: YmdDate, today: YmdDate) => /^\d{4}-\d{2}-\d{2}$/.test(day) && day <= today;
