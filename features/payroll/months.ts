import { twoDigits, type YmdDate } from '../../core/dates';
import type { YearMonth } from '../../core/money';
import { LEVANT_MONTHS } from '../../core/months';
import { DAY_NAMES_AR } from '../../core/weekdays';

/**
 * Payroll months change at midnight UTC on the phone and the server alike. With local time the app could offer a month
 * that the server still refuses.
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

/** "الجمعة 6 آذار", whatever the phone's time zone. */
export function dayLabel(date: YmdDate) {
  const day = new Date(`${date.slice(0, 10)}T00:00:00.000Z`);
  return `${DAY_NAMES_AR[day.getUTCDay()]} ${day.getUTCDate()} ${LEVANT_MONTHS[day.getUTCMonth()]}`;
}
