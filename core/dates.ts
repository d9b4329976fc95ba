import { LEVANT_MONTHS } from './months';
import { dayName } from './weekdays';

/** A calendar day in local time, "2024-03-05". */
export type YmdDate = string;

/** A time of the day, "08:30". */
export type HhmmTime = string;

/** A month on show; `month` counts from 0. */
export interface Month {
  year: number;
  month: number;
}

type DateValue = string | number | Date;
type TimeValue = HhmmTime | DateValue | null | undefined;

const LOCALE = 'ar-SY-u-nu-latn';
const MISSING = '—';

export const toYMD = (year: number, monthIndex: number, day: number): YmdDate =>
  `${year}-${twoDigits(monthIndex + 1)}-${twoDigits(day)}`;

export const ymdOf = (date: Date): YmdDate => toYMD(date.getFullYear(), date.getMonth(), date.getDate());

export const todayYMD = () => ymdOf(new Date());

export const toHHMM = (hour: number, minute: number): HhmmTime => `${twoDigits(hour)}:${twoDigits(minute)}`;

/** The calendar day of a value from the server: its first ten characters, not converted to local time. */
export const dayOf = (value?: string | null): YmdDate | undefined => value?.slice(0, 10) || undefined;

export function stepDays(day: YmdDate, by: number): YmdDate {
  const date = dateOf(day);
  date.setDate(date.getDate() + by);
  return ymdOf(date);
}

/** Negative when `to` is the earlier day. Rounded, because a day on which the clocks change has 23 or 25 hours. */
export const daysBetween = (from: YmdDate, to: YmdDate) =>
  Math.round((dateOf(to).getTime() - dateOf(from).getTime()) / (24 * 60 * 60 * 1000));

export const firstOfMonth = (day: YmdDate = todayYMD()): YmdDate => `${day.slice(0, 7)}-01`;

/** The month of a value; today's if it has none. */
export function monthOf(value?: string | null): Month {
  const [year, month] = (dayOf(value) ?? '').split('-').map(Number);
  return year && month ? { year, month: month - 1 } : monthOf(todayYMD());
}

export function stepMonths({ year, month }: Month, by: number): Month {
  const count = year * 12 + month + by;
  return { year: Math.floor(count / 12), month: count % 12 };
}

export const hhmmOf = (date: Date): HhmmTime => toHHMM(date.getHours(), date.getMinutes());

/** Minutes since midnight, in local time. */
export const minuteOfDay = (date: Date) => date.getHours() * 60 + date.getMinutes();

/** Minutes since midnight. */
export const minutesOf = (time: HhmmTime) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5));

/**
 * Parses a date of a record. Some records write a bare day as midnight UTC. It is read as midnight in local time: west
 * of Greenwich it would otherwise be the day before.
 */
export const dateOf = (value: DateValue) =>
  momentOf(typeof value === 'string' && /T00:00(:00(\.0+)?)?Z$/.test(value) ? value.slice(0, 10) : value);

const momentOf = (value: DateValue) =>
  new Date(typeof value === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(value) ? `${value}T00:00` : value);

/**
 * "5 أيار 2024", or "الأحد 5 أيار 2024"; empty when the value is no date. `Intl.DateTimeFormat` isn't used, because it
 * takes longer for one date than the row around it takes to render.
 */
export function formatDateLevant(value: DateValue, { weekday = false } = {}) {
  const date = dateOf(value);
  if (!isReadable(date)) return '';
  const day = `${dayAndMonth(date)} ${date.getFullYear()}`;
  return weekday ? `${dayName(date.getDay())} ${day}` : day;
}

/** The same for the first ten characters: the day that was picked, whatever the time zone. */
export const formatChalkDate = (value: string) => formatDateLevant(value.slice(0, 10));

export const formatDate = (value: DateValue) => formatDateLevant(value) || MISSING;

/** Where the year goes without saying. */
export function formatDayMonth(value: DateValue) {
  const date = dateOf(value);
  return isReadable(date) ? dayAndMonth(date) : MISSING;
}

const isReadable = (date: Date) => !Number.isNaN(date.getTime());
const dayAndMonth = (date: Date) => `${date.getDate()} ${LEVANT_MONTHS[date.getMonth()]}`;

let moments: Intl.DateTimeFormat | undefined;

export function formatDateTime(value: DateValue) {
  const date = momentOf(value);
  if (!isReadable(date)) return MISSING;
  moments ??= new Intl.DateTimeFormat(LOCALE, {
    day: 'numeric',
    month: 'long',
    year: 'numeric',
    hour: 'numeric',
    minute: '2-digit',
    hour12: true,
  });
  // A line doesn't end with "في".
  return moments.format(date).replace(' في ', ' في\u00a0');
}

/** "1:05 م", from a time of the day or from a moment. */
export function formatTime12(value: TimeValue) {
  const [hour, minute] = clockOf(value ?? '');
  if (!(hour <= 23 && minute <= 59)) return MISSING;
  return `${hour % 12 || 12}:${twoDigits(minute)} ${hour < 12 ? 'ص' : 'م'}`;
}

/** "8:30", where the column tells morning from afternoon. */
export const shortTime12 = (value: TimeValue) => formatTime12(value).replace(/\s*[صم]$/, '');

export const formatTimeRange = (from: TimeValue, to: TimeValue) => `${formatTime12(from)} – ${formatTime12(to)}`;

export const twoDigits = (value: number | string) => String(value).padStart(2, '0');

/** Hour and minute, each NaN when the value can't be read. */
function clockOf(value: DateValue): [hour: number, minute: number] {
  const clock = typeof value === 'string' && /^(\d{1,2}):(\d{2})/.exec(value);
  if (clock) return [Number(clock[1]), Number(clock[2])];
  const date = momentOf(value);
  return [date.getHours(), date.getMinutes()];
}
