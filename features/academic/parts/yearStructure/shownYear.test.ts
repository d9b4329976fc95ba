/*
 * Checks which year is shown and which years are offered, using six made-up years of which 2025 is
 * active.
 */
import type { AcademicYear } from '../../records';
import { newestFirst, offeredYears, shownYearOf } from './shownYear';

/**
 * `year(2025, true)` is the active year "2025-2026", with the id "2025".
 */
const year = (start: number, isActive = false): AcademicYear => ({
  id: String(start),
  name: `${start}-${start + 1}`,
  startDate: `${start}-09-01`,
  endDate: `${start + 1}-06-30`,
  isActive,
});
/**
 * Listed out of order so that the sorting matters. The active year isn't the newest, so the two
 * fallbacks give different results.
 */
const years = newestFirst([2021, 2025, 2023, 2026, 2022, 2024].map((start) => year(start, start === 2025)));

test.each([
  ['the viewed one', years, '2022', '2022'],
  ['the active one when none is viewed', years, undefined, '2025'],
  ['the newest when the viewed one is gone', years, '1999', '2026'],
  ['the newest when none is active', years.filter(({ isActive }) => !isActive), undefined, '2026'],
  ['none where there is none', [], undefined, undefined],
])('the shown year is %s', (_case, all, viewedId, shownId) => {
  expect(shownYearOf(all, viewedId)?.id).toBe(shownId);
});

test('the four newest years are offered, and an older one while it is on show', () => {
  // Goes through `shownYearOf` because `offeredYears` looks for the same object, not an equal id.
  const offered = (shownId: string) => offeredYears(years, shownYearOf(years, shownId)).map(({ id }) => id);
  expect(offered('2024')).toEqual(['2026', '2025', '2024', '2023']);
  expect(offered('2021')).toEqual(['2026', '2025', '2024', '2023', '2021']);
});
