/*
 * Pins down how dates and times are read, shown and counted. The inputs are clock times, date
 * texts, moments in UTC and local `Date` objects, and unreadable ones must give a fixed fallback
 * instead of throwing. Expected dates are mostly built from local parts, so that the cases don't
 * depend on the machine's time zone.
 */
import {
  dateOf,
  daysBetween,
  formatChalkDate,
  formatDate,
  formatDateLevant,
  formatDateTime,
  formatTime12,
  formatTimeRange,
  monthOf,
  stepDays,
  stepMonths,
} from './dates';
import { LEVANT_MONTHS, monthLabelFromPeriod, shortDate } from './months';

// Hour 0 and hour 12 both read as 12 and differ only in the suffix. The ISO case starts from a
// local 14:07, so it must come back as local time. The values in the last row all give a dash,
// even 24:00.
it.each([
  ['00:00', '12:00 ص'],
  ['00:30', '12:30 ص'],
  ['8:00', '8:00 ص'],
  ['08:30:00', '8:30 ص'],
  ['12:00', '12:00 م'],
  ['13:05', '1:05 م'],
  ['23:59', '11:59 م'],
  [new Date(2024, 4, 5, 14, 7).toISOString(), '2:07 م'],
  ...['24:00', '07:60', '99:99', 'later', '', null, undefined].map((value) => [value, '—']),
])('reads the time %s as %s', (value, shown) => {
  expect(formatTime12(value)).toBe(shown);
});

it('keeps one end of a range when the other is missing', () => {
  expect(formatTimeRange('08:00', '09:30')).toBe('8:00 ص – 9:30 ص');
  expect(formatTimeRange('08:00', null)).toBe('8:00 ص – —');
});

it('names months as the Levant does, in Latin digits', () => {
  LEVANT_MONTHS.forEach((month, index) => {
    expect(formatDate(new Date(2024, index, 5))).toMatch(new RegExp(`^5 ${month}\\D+2024$`));
  });
  expect(formatDateTime(new Date(2024, 4, 5, 13, 5))).toMatch(/^5 أيار.+2024.+1:05 م$/);
  expect(formatDate('soon')).toBe('—');
});

// Midnight in UTC is still the previous day west of Greenwich, yet the result must be local
// midnight of the written day.
it.each(['2024-03-05', '2024-03-05T00:00:00Z', '2024-03-05T00:00:00.000Z'])('takes %s as that very day', (value) => {
  expect(dateOf(value)).toEqual(new Date(2024, 2, 5));
});

it('counts days over the end of a month and the short day of a changed clock', () => {
  expect(stepDays('2024-02-28', 2)).toBe('2024-03-01');
  expect(stepDays('2024-01-01', -1)).toBe('2023-12-31');
  // Clocks went forward on 26 March 2021 in Damascus.
  expect(daysBetween('2021-03-25', '2021-03-27')).toBe(2);
  // In that zone 26 March has only 23 hours, so rounding down to full days of 24 hours would give
  // 0 here instead of -1.
  expect(daysBetween('2021-03-27', '2021-03-26')).toBe(-1);
});

it('a moment counts by its day', () => {
  expect(formatChalkDate('2024-03-05T10:00:00Z')).toBe('5 آذار 2024');
  expect(monthOf('2024-03-05T10:00:00Z')).toEqual({ year: 2024, month: 2 });
});

it('a calendar without a readable date opens on the current month', () => {
  // Months count from 0, so this is the last minute of December 2026 and the expected month is 11.
  jest.useFakeTimers({ now: new Date(2026, 11, 31, 23, 59) });
  const opened = [undefined, null, '', 'soon'].map(monthOf);
  // Restored before the assertion, so that a failure can't leave the fake clock to later tests.
  jest.useRealTimers();
  expect(opened).toEqual(Array(4).fill({ year: 2026, month: 11 }));
});

it.each([
  ['December', 11, 1, { year: 2025, month: 0 }],
  ['January', 0, -1, { year: 2023, month: 11 }],
])('stepping over the end of the year from %s', (_name, month, by, expected) => {
  expect(stepMonths({ year: 2024, month }, by)).toEqual(expected);
});

it('names days and months as the Levant does', () => {
  expect(formatDateLevant(new Date(2024, 4, 5), { weekday: true })).toBe('الأحد 5 أيار 2024');
  expect(formatDateLevant('قريباً')).toBe('');
  expect(['2024-10', '2024-00', '2024-13'].map(monthLabelFromPeriod)).toEqual(['تشرين1', 'كانون2', '2024-13']);
});

it('names the day of a moment by its text, wherever the phone is', () => {
  // At 22:30 UTC it is already 8 March two hours further east, but the text says the 7th.
  expect(['2024-03-07T22:30:00Z', '2024-10-01'].map(shortDate)).toEqual(['7 آذار', '1 ت1']);
});
