/*
 * Checks the layout of month weeks, the order of year blocks and the limits of a date range.
 */
import { isOutOfRange, weeksOf, yearBlock } from './calendarDays';

const _ = null;

// Months count from 0, so 1 is February and 2 is March.
test.each([
  ['starts on a Saturday and fills four rows', 2025, 1, 4, [1, 2, 3, 4, 5, 6, 7], [22, 23, 24, 25, 26, 27, 28]],
  ['starts on a Friday and needs six rows', 2024, 2, 6, [_, _, _, _, _, _, 1], [30, 31, _, _, _, _, _]],
  ['has a leap day', 2024, 1, 5, [_, _, _, _, _, 1, 2], [24, 25, 26, 27, 28, 29, _]],
])('a month that %s', (_name, year, month, rows, first, last) => {
  const weeks = weeksOf({ year, month });
  expect(weeks).toHaveLength(rows);
  expect([weeks[0], weeks.at(-1)]).toEqual([first, last]);
});

// 2024 falls in the block that starts at 168 * 12 = 2016 and ends at 2027.
test('years are shown in blocks of twelve, the last one first', () => {
  expect(yearBlock(2024)).toEqual([2027, 2026, 2025, 2024, 2023, 2022, 2021, 2020, 2019, 2018, 2017, 2016]);
});

// Both limits are inclusive; one day beyond either is out.
test('the first and the last day of a range can be picked', () => {
  const range = { minYMD: '2024-02-29', maxYMD: '2024-03-05' };
  const days = ['2024-02-28', '2024-02-29', '2024-03-05', '2024-03-06'];
  expect(days.map((day) => isOutOfRange(day, range))).toEqual([true, false, false, true]);
});
