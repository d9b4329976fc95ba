/** A calendar day, "2024-03-05", built from the parts of the local clock. */
export type YmdDate = string;

/** A time of the day, "08:30". */
export type HhmmTime = string;

type DateValue = string | number | Date;
type TimeValue = HhmmTime | DateValue | null | undefined;

const LOCALE = 'ar-SY-u-nu-latn';
const MISSING = '—';

export const toYMD = (year: number, monthIndex: number, day: number): YmdDate =>
  [year, twoDigits(monthIndex + 1), twoDigits(day)].join('-');

export const ymdOf = (date: Date): YmdDate => toYMD(date.getFullYear(), date.getMonth(), date.getDate());

export const todayYMD = () => ymdOf(new Date());

export const toHHMM = (hour: number, minute: number): HhmmTime => [hour, minute].map(twoDigits).join(':');

/** The time that a clock on the wall shows. */
export const hhmmOf = (date: Date): HhmmTime => toHHMM(date.getHours(), date.getMinutes());

/**
 * The moment that a value of a record stands for. A bare date is that day wherever the phone is: read as midnight UTC
 * it would be the day before to the west of Greenwich.
 */
export const dateOf = (value: DateValue) =>
  new Date(typeof value === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(value) ? `${value}T00:00` : value);

export const formatDate = (value: DateValue) => inWords(value, { day: 'numeric', month: 'long', year: 'numeric' });

export const formatDateTime = (value: DateValue) =>
  inWords(value, {
    day: 'numeric',
    month: 'long',
    year: 'numeric',
    hour: 'numeric',
    minute: '2-digit',
    hour12: true,
  });

/** "1:05 م", from a time of the day or from a moment. */
export function formatTime12(value: TimeValue) {
  const [hour, minute] = clockOf(value ?? '');
  if (!(hour <= 23 && minute <= 59)) return MISSING;
  return `${hour % 12 || 12}:${twoDigits(minute)} ${hour < 12 ? 'ص' : 'م'}`;
}

export const formatTimeRange = (from: TimeValue, to: TimeValue) => `${formatTime12(from)} – ${formatTime12(to)}`;

export const twoDigits = (value: number | string) => String(value).padStart(2, '0');

function inWords(value: DateValue, parts: Intl.DateTimeFormatOptions) {
  const date = dateOf(value);
  return Number.isNaN(date.getTime()) ? MISSING : date.toLocaleString(LOCALE, parts);
}

/** Hour and minute, each NaN when the value can't be read. */
function clockOf(value: DateValue): [hour: number, minute: number] {
  const clock = typeof value === 'string' && /^(\d{1,2}):(\d{2})/.exec(value);
  if (clock) return [Number(clock[1]), Number(clock[2])];
  const date = dateOf(value);
  return [date.getHours(), date.getMinutes()];
}
