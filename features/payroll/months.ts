import { twoDigits, type YmdDate } from '../../core/dates';
import type { YearMonth } from '../../core/money';
import { LEVANT_MONTHS } from '../../core/months';
import { DAY_NAMES_AR } from '../../core/weekdays';

/**
 * The months of the payroll. They turn by UTC, on the phone as on the server: a month that began on one side only would
 * offer a payment that the other refuses.
 */
export const currentMonth = (now: Date = new Date()): YearMonth => now.toISOString().slice(0, 7);

export function shiftMonth(month: YearMonth, by: number): YearMonth {
  const [year, number] = month.split('-').map(Number) as [number, number];
  const shifted = new Date(Date.UTC(year, number - 1 + by, 1));
  return `${shifted.getUTCFullYear()}-${twoDigits(shifted.getUTCMonth() + 1)}`;
}

/** "آذار 2026" */
export function monthLabel(month: YearMonth) {
  const [year, number] = month.split('-').map(Number) as [number, number];
  return `${LEVANT_MONTHS[number - 1]} ${year}`;
}

/** "الجمعة 6 آذار", wherever the phone is. */
export function dayLabel(date: YmdDate) {
  const day = new Date(`${date.slice(0, 10)}T00:00:00.000Z`);
  return `${DAY_NAMES_AR[day.getUTCDay()]} ${day.getUTCDate()} ${LEVANT_MONTHS[day.getUTCMonth()]}`;
}
