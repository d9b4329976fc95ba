import { formatChalkDate } from '../../core/dates';

/** What a report is about, and the days that it counts. */
export type Cover = { about: string; fromDate?: string; toDate?: string };

export function coverOf({ about, fromDate, toDate }: Cover): string {
  const days = [fromDate && `من ${formatChalkDate(fromDate)}`, toDate && `حتى ${formatChalkDate(toDate)}`];
  return `${about} — ${days.filter(Boolean).join(' ') || 'كل التواريخ'}`;
}
