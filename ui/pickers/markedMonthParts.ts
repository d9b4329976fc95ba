import type { YmdDate } from '../../core/dates';

export interface MarkedDay {
  day: YmdDate;
  /** What a screen reader says of the day. */
  label: string;
  /** Of a neighbouring month: shown faintly, and not to be chosen. */
  outside: boolean;
  selected: boolean;
  today: boolean;
  /** Tinted, for days on which the school rests. */
  restDay: boolean;
  /** The colours of the dots under its number. */
  dots: readonly string[];
  /** How many more there are than dots. */
  more: number;
}

export interface MarkedMonthProps {
  weekdays: readonly string[];
  weeks: readonly (readonly MarkedDay[])[];
  onPick: (day: YmdDate) => void;
}

export const REST_DAY_TINT = 'rgba(128,128,128,0.10)';
export const CELL_HEIGHT = 48;
export const DOT_SIZE = 5;

export const numberOf = ({ day }: MarkedDay) => Number(day.slice(8));
