/*
 * Checks the quick ranges against fixed days, chosen where weeks, months and leap years meet.
 */
import { activeQuickKey, quickRanges } from './dateRanges';

const starts = (today: string) => quickRanges(new Date(`${today}T23:30`)).map(({ fromDate }) => fromDate);

// Friday is day 5, so (5 + 1) % 7 goes back 6 days, from the 30th to Saturday the 24th.
it.each([
  ['on a Friday', '2026-01-30', ['2026-01-24', '2026-01-01', '2026-01-01', null]],
  ['on a Saturday that begins a month', '2025-03-01', ['2025-03-01', '2025-03-01', '2025-01-31', null]],
  ['in a leap year', '2024-03-01', ['2024-02-24', '2024-03-01', '2024-02-01', null]],
])('counts the days of the quick ranges %s', (_, today, expected) => {
  expect(starts(today)).toEqual(expected);
});

it('lights the first of the quick ranges that mean the same days', () => {
  const firstOfMarch = new Date(2025, 2, 1);
  // Both week and month start and end on this Saturday; the earlier entry wins.
  expect(activeQuickKey({ fromDate: '2025-03-01', toDate: '2025-03-01' }, firstOfMarch)).toBe('week');
  expect(activeQuickKey({ fromDate: null, toDate: null })).toBe('all');
  expect(activeQuickKey({ fromDate: null, toDate: '2025-03-01' }, firstOfMarch)).toBeNull();
});
