/*
 * Fills the cash box of one institute with sample entries. They go through `recordEntry` and
 * `reverseEntry`, so they must obey the same rules as entries made by hand. All dates are derived
 * from the institute's clock, which keeps them out of the future whatever day it shows. `addEntry`
 * turns a short row into a full entry, and `addCashEntries` decides on which days the rows fall.
 */
import { dateOf, firstOfMonth, stepDays, type YmdDate } from '../../core/dates';
import type { CashCategory, CashMethod } from '../../features/cashBox/records';
import { CASH_CATEGORIES } from '../../features/cashBox/words';
import type { Feature, Institute } from '../institute';
import { daysBefore } from '../sample/times';
import { recordEntry, reverseEntry } from './entries';

const ACCOUNTANT = 'ماهر النجار';

/** Category, what for, amount. */
type Row = [CashCategory, string, number];

/**
 * One amount has a fraction, so that totals with decimals occur as well.
 */
const expenses: Row[] = [
  ['SUPPLIES', 'أقلام وألواح للصفوف', 18_500],
  ['HOSPITALITY', 'ضيافة اجتماع الأهالي', 22_000],
  ['TRANSPORT', 'نقل طلاب إلى المسابقة', 35_000],
  ['MAINTENANCE', 'إصلاح مضخّة الماء', 47_500],
  ['UTILITIES', 'اشتراك الإنترنت', 30_000],
  ['MARKETING', 'لافتة التسجيل', 26_000],
  ['SUPPLIES', 'ورق طباعة', 41_250.5],
  ['MISC_OUT', 'مستلزمات الإسعاف', 9_000],
];
const income: Row[] = [
  ['SALE', 'بيع دفاتر', 24_000],
  ['COURSE_INCOME', 'دورة الحساب الذهني', 90_000],
  ['DONATION', 'تبرّع من السيد فؤاد العابد لصالح المكتبة', 150_000],
  ['RENT_INCOME', 'إيجار القاعة مساءً', 60_000],
];

/**
 * Rows carry no direction; it follows from the category. A code not found among the income
 * categories counts as an expense.
 */
const isIncome = (category: CashCategory) => CASH_CATEGORIES.IN.some(({ code }) => code === category);

/** Adds an entry as if made by hand on that day. */
export function addEntry(
  institute: Institute,
  date: YmdDate,
  [category, description, amount]: Row,
  { method = 'CASH' as CashMethod, recordedByName = '', id = undefined as string | undefined, reference = '' } = {},
) {
  // Whole days between the entry's date and today, used to date `createdAt` back as well. Rounding
  // absorbs the hour by which a change of summer time can lengthen or shorten the span.
  const daysAgo = Math.round((dateOf(institute.clock.today()).getTime() - dateOf(date).getTime()) / 86_400_000);
  return recordEntry(institute, {
    id,
    direction: isIncome(category) ? 'IN' : 'OUT',
    amount,
    category,
    description,
    occurredAt: date,
    createdAt: daysBefore(institute.clock, daysAgo, 8),
    method,
    reference: reference || undefined,
    recordedByName,
  });
}

/** More than two pages of entries for this month, some for last year, and one of each special case. */
function addCashEntries(alnoor: Institute): void {
  const today = alnoor.clock.today();
  const monthStart = firstOfMonth(today);
  // For a clock in 2025 this is "2024", so the three entries below lie outside the current month
  // and year.
  const lastYear = `${Number(today.slice(0, 4)) - 1}`;
  const by = { recordedByName: ACCOUNTANT };

  const old = addEntry(alnoor, `${lastYear}-10-04`, ['DONATION', 'تبرّع لبداية العام', 2_500_000], by);
  // Like an old entry from before the field `source` existed.
  alnoor.cashEntries.change(old.id, { source: undefined });
  addEntry(alnoor, `${lastYear}-11-12`, ['RENT', 'إيجار المبنى', 600_000], by);
  addEntry(alnoor, `${lastYear}-12-03`, ['COURSE_INCOME', 'دورة الشتاء', 320_000], by);

  // The day of the month, which is 1 or more, so the remainder below is always defined. It keeps
  // every date between the first and today: on the 12th, index 3 gives 15 % 12 = 3 days after the
  // first, the 4th. On the first of a month all entries fall on that day.
  const daysSoFar = Number(today.slice(8));
  for (let index = 0; index < 36; index += 1) {
    // Every fourth entry is income, which makes 9 of the 36; the other 27 are expenses.
    const rows = index % 4 === 3 ? income : expenses;
    addEntry(alnoor, stepDays(monthStart, (index * 5) % daysSoFar), rows[index % rows.length]!, by);
  }
  addEntry(alnoor, monthStart, ['RENT', 'إيجار المبنى', 400_000], { ...by, method: 'CHEQUE', reference: 'CH-20815' });
  // The fixed id makes this entry easy to find, where others get a random one.
  const twice = addEntry(alnoor, monthStart, ['UTILITIES', 'فاتورة الماء', 28_000], {
    ...by,
    id: 'cash-entry-reversed',
  });
  reverseEntry(alnoor, twice, {
    reversedAt: daysBefore(alnoor.clock, 0, 8),
    reversedByName: ACCOUNTANT,
    reversalReason: 'سُجِّلت الفاتورة مرّتين',
  });
  addEntry(alnoor, today, ['SALE', 'بيع كتب مدرسية', 50_000], { ...by, id: 'cash-entry-in' });
  addEntry(alnoor, today, ['UTILITIES', 'فاتورة الكهرباء', 85_000], { ...by, id: 'cash-entry-out', reference: '4471' });
}

export const samples: Feature['samples'] = { alnoor: addCashEntries };
