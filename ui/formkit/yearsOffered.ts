import { toYMD, type YmdDate } from '../../core/dates';

/**
 * The selectable dates, in whole years. The value's own year is always included, so that a stored date outside the
 * usual range can still be chosen.
 */
export function yearsOffered(value: YmdDate, minYear = 1950, maxYear = new Date().getFullYear() + 6) {
  const year = /^\d{4}/.test(value) ? Number(value.slice(0, 4)) : minYear;
  return { minYMD: toYMD(Math.min(minYear, year), 0, 1), maxYMD: toYMD(Math.max(maxYear, year), 11, 31) };
}
