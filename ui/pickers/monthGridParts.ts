/*
 * Holds the props, measures and text styles of a month grid, and the Arabic weekday names cut
 * short, in the order of DAYS_FROM_SATURDAY so that they match the columns of weeksOf.
 */
import type { Month, YmdDate } from '../../core/dates';
import { DAY_NAMES_AR, DAYS_FROM_SATURDAY } from '../../core/weekdays';
import type { DateRange } from './calendarDays';

export interface MonthGridProps {
  shown: Month;
  value?: string | null;
  range: DateRange;
  onPick: (day: YmdDate) => void;
}

/** Without the article, which leaves room for seven of them. */
export const SHORT_DAY_NAMES = DAYS_FROM_SATURDAY.map((day) => DAY_NAMES_AR[day].replace(/^ال/, ''));

export const HEADER_HEIGHT = 28;
export const DAY_HEIGHT = 44;

export const WEEKDAY_TEXT = { fontSize: 11.5, lineHeight: 18 };
export const DAY_TEXT = { fontSize: 15.5 };
