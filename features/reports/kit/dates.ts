import { dateOf, formatChalkDate, ymdOf } from '../../../core/dates';
import { dayName } from '../../../core/weekdays';

/** Where a whole name has no room. */
export const LEVANT_MONTHS_SHORT = [
  'كانون2',
  'شباط',
  'آذار',
  'نيسان',
  'أيار',
  'حزيران',
  'تموز',
  'آب',
  'أيلول',
  'تشرين1',
  'تشرين2',
  'كانون1',
] as const;

/** "5 أيار 2024", or "الأحد 5 أيار 2024"; nothing for what can't be read as a date. */
export function formatDateLevant(value: Date | string, { weekday = false } = {}): string {
  const date = dateOf(value);
  if (Number.isNaN(date.getTime())) return '';
  const day = formatChalkDate(ymdOf(date));
  return weekday ? `${dayName(date.getDay())} ${day}` : day;
}

/** The month of "2024-10"; what names no month stays as it came. */
export function monthLabelFromPeriod(period: string): string {
  const month = Number(period.slice(5, 7)) || 1;
  return LEVANT_MONTHS_SHORT[month - 1] ?? period;
}
