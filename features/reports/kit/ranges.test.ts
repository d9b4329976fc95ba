/*
 * Fixes the start days of the quick ranges, the choice of the lit one, and the Levantine names of
 * days and months.
 */
import { formatDateLevant, monthLabelFromPeriod } from './dates';
import { activeQuickKey, quickRanges } from './ranges';

/**
 * Without a zone the text is read as local time; so late in the day, a conversion to UTC would
 * give the next day west of Greenwich.
 */
const starts = (today: string) => quickRanges(new Date(`${today}T23:30`)).map(({ fromDate }) => fromDate);

// Weeks begin on Saturday. The third range counts 30 days with today: 1 March 2025 less 29 days is
// 31 January.
it.each([
  ['on a Friday', '2026-01-30', ['2026-01-24', '2026-01-01', '2026-01-01', null]],
  ['on a Saturday that begins a month', '2025-03-01', ['2025-03-01', '2025-03-01', '2025-01-31', null]],
  ['in a leap year', '2024-03-01', ['2024-02-24', '2024-03-01', '2024-02-01', null]],
])('counts the days of the quick ranges %s', (_, today, expected) => {
  expect(starts(today)).toEqual(expected);
});

it('lights the first of the quick ranges that mean the same days', () => {
  const firstOfMarch = new Date(2025, 2, 1);
  expect(activeQuickKey({ fromDate: '2025-03-01', toDate: '2025-03-01' }, firstOfMarch)).toBe('week');
  expect(activeQuickKey({ fromDate: null, toDate: null })).toBe('all');
  // An open start alone isn't "all"; the end must be open too.
  expect(activeQuickKey({ fromDate: null, toDate: '2025-03-01' }, firstOfMarch)).toBeNull();
});

it('names days and months as the Levant does', () => {
  expect(formatDateLevant(new Date(2024, 4, 5), { weekday: true })).toBe('الأحد 5 أيار 2024');
  expect(formatDateLevant('قريباً')).toBe('');
  // Month 00 falls back to the first month, while 13 has no name and comes back unchanged.
  expect(['2024-10', '2024-00', '2024-13'].map(monthLabelFromPeriod)).toEqual(['تشرين1', 'كانون2', '2024-13']);
});
