import { dateOf, formatDateLevant } from '../../core/dates';
import { DAY_NAMES_AR } from '../../core/weekdays';

/** Days count from 0, Sunday. */
export const dayName = (day: number) => DAY_NAMES_AR[day] ?? String(day);

export const isReadableDate = (iso: string) => !Number.isNaN(dateOf(iso).getTime());

/** Text that isn't a date is returned unchanged. */
export const formatDate = (iso: string) => formatDateLevant(iso) || iso;

export function formatRange(from: string, to: string) {
  const [first, last] = [formatDate(from), formatDate(to)];
  return first === last ? first : `${first} — ${last}`;
}

/** "08:30:00" without its seconds. */
export const hhmm = (time: string) => /^\d{2}:\d{2}/.exec(time)?.[0] ?? time;
