/*
 * Checks a cash entry while it is being typed and names what is still missing. entryHint lines up
 * conditions with their messages and lets unmetDemand choose, so the order of the list is the
 * order in which the user is led through the form.
 */
import type { YmdDate } from '../../core/dates';
import { type Demand, unmetDemand } from '../../ui/formkit';
import type { CashCategory, CashDirection } from './cashRecords';
import { isAmount, parseAmount } from './rules';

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

/** Pay for a teacher goes through the payroll, which writes the entry itself. */
export const isAdvance = ({ direction, category, teacherId }: EntryDraft) =>
  direction === 'OUT' && category === 'SALARIES' && !!teacherId;

/** The first thing that keeps the entry from being saved. */
export function entryHint(draft: EntryDraft, today: YmdDate): string | undefined {
  const description = draft.description.trim();
  // Asked only of ordinary entries. An advance to a teacher skips all three, so its description
  // and date are not looked at here.
  const ofEntry: Demand[] = [
    [!!description, 'اكتب وصفاً يوضّح القيد — هو ما يُقرأ في السجل لاحقاً.'],
    [description.length <= DESCRIPTION_MAX_LENGTH, `الوصف أطول من ${DESCRIPTION_MAX_LENGTH} حرفاً.`],
    [isPastDay(draft.occurredAt, today), 'لا يُسجَّل قيد بتاريخ مستقبلي — الصندوق يسجّل ما حدث لا ما سيحدث.'],
  ];
  return unmetDemand([
    [!!draft.amount.trim(), 'أدخل المبلغ.'],
    [isAmount(parseAmount(draft.amount)), 'المبلغ يجب أن يكون رقماً أكبر من صفر.'],
    [!!draft.category, 'اختر البند.'],
    ...(isAdvance(draft) ? [] : ofEntry),
  ]);
}

/**
 * Today itself counts. The pattern comes first because days are compared as text, which follows
 * the calendar only when year, month and day have their full width: '2026-3-9' would sort after
 * '2026-03-11'.
 */
export const isPastDay = (day: YmdDate, today: YmdDate) => /^\d{4}-\d{2}-\d{2}$/.test(day) && day <= today;
