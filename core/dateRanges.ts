import { firstOfMonth, stepDays, type YmdDate, ymdOf } from './dates';

/** Both ends are inclusive; null leaves an end open. */
export type DateRange = { fromDate: YmdDate | null; toDate: YmdDate | null };

export type QuickRangeKey = 'week' | 'month' | 'last30' | 'all';

export type QuickRange = DateRange & { key: QuickRangeKey; label: string };

export function quickRanges(now = new Date()): QuickRange[] {
  const today = ymdOf(now);
  const sinceSaturday = (now.getDay() + 1) % 7;
  return [
    { key: 'week', label: 'هذا الأسبوع', fromDate: stepDays(today, -sinceSaturday), toDate: today },
    { key: 'month', label: 'هذا الشهر', fromDate: firstOfMonth(today), toDate: today },
    { key: 'last30', label: 'آخر 30 يوماً', fromDate: stepDays(today, -29), toDate: today },
    { key: 'all', label: 'كل التواريخ', fromDate: null, toDate: null },
  ];
}

/** The first quick range with these very dates, however they were chosen. */
export const activeQuickKey = ({ fromDate, toDate }: DateRange, now?: Date): QuickRangeKey | null =>
  quickRanges(now).find((range) => range.fromDate === fromDate && range.toDate === toDate)?.key ?? null;
