import { todayYMD, toYMD, type YmdDate } from '../../core/dates';
import { LEVANT_MONTHS } from '../../core/months';

/** A month on show; `month` counts from 0. */
export interface Month {
  year: number;
  month: number;
}

/** Dates are compared as texts: a moment of the server's counts by its day. */
export const dayOf = (value?: string | null): YmdDate | undefined => value?.slice(0, 10) || undefined;

/** "5 آذار 2024" */
export function formatChalkDate(value: string) {
  const [year, month, day] = value.slice(0, 10).split('-').map(Number);
  return `${day} ${LEVANT_MONTHS[month! - 1] ?? month} ${year}`;
}

/** The month that a calendar opens on. */
export function monthOf(value?: string | null): Month {
  const [year, month] = (dayOf(value) ?? '').split('-').map(Number);
  return year && month ? { year, month: month - 1 } : monthOf(todayYMD());
}

export function stepMonths({ year, month }: Month, by: number): Month {
  const count = year * 12 + month + by;
  return { year: Math.floor(count / 12), month: count % 12 };
}

/** The days of a month in weeks from Saturday to Friday; null where a week reaches into another month. */
export function weeksOf({ year, month }: Month): (number | null)[][] {
  const blanks = (new Date(year, month, 1).getDay() + 1) % 7;
  const length = new Date(year, month + 1, 0).getDate();
  const weeks = Math.ceil((blanks + length) / 7);
  const dayAt = (cell: number) => (cell < blanks || cell >= blanks + length ? null : cell - blanks + 1);
  return Array.from({ length: weeks }, (_, week) => Array.from({ length: 7 }, (_, day) => dayAt(week * 7 + day)));
}

export interface Day {
  day: YmdDate;
  number: number;
  selected: boolean;
  today: boolean;
  disabled: boolean;
  /** The tab key stops at this one of the whole month. */
  entry: boolean;
}

/** The weeks of a month with what a calendar shows of each day. */
export function describeWeeks(month: Month, value: string | null | undefined, range: DateRange): (Day | null)[][] {
  const today = todayYMD();
  const selected = dayOf(value);
  const first = toYMD(month.year, month.month, 1);
  const entry = [selected, today].find((day) => day?.slice(0, 7) === first.slice(0, 7)) ?? first;
  const describe = (number: number): Day => {
    const day = toYMD(month.year, month.month, number);
    return {
      day,
      number,
      selected: day === selected,
      today: day === today,
      disabled: isOutOfRange(day, range),
      entry: day === entry,
    };
  };
  return weeksOf(month).map((week) => week.map((number) => (number ? describe(number) : null)));
}

/** Twelve years, the last one first. */
export function yearBlock(year: number): number[] {
  const first = Math.floor(year / 12) * 12;
  return Array.from({ length: 12 }, (_, n) => first + 11 - n);
}

export interface DateRange {
  minYMD?: YmdDate | null;
  maxYMD?: YmdDate | null;
}

export const isOutOfRange = (day: YmdDate, { minYMD, maxYMD }: DateRange) =>
  (!!minYMD && day < minYMD) || (!!maxYMD && day > maxYMD);
