import { dayOf, todayYMD, toYMD, type Month, type YmdDate } from '../../core/dates';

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
  /** Roving tabindex: whether this day is the month's tab stop. */
  entry: boolean;
}

/** The weeks of a month with what a calendar shows of each day. */
export function describeWeeks(month: Month, value: string | null | undefined, range: DateLimits): (Day | null)[][] {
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

export interface DateLimits {
  minYMD?: YmdDate | null;
  maxYMD?: YmdDate | null;
}

export const isOutOfRange = (day: YmdDate, { minYMD, maxYMD }: DateLimits) =>
  (!!minYMD && day < minYMD) || (!!maxYMD && day > maxYMD);
