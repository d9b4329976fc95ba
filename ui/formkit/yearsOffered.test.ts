/*
 * Checks which whole years are offered for empty, early, late and unreadable dates.
 */
import { yearsOffered } from './yearsOffered';

// The default upper limit depends on today's year: with the clock at 2026 it is 2026 + 6 = 2032.
beforeEach(() => jest.useFakeTimers({ now: new Date('2026-03-05T12:00') }));
afterEach(() => jest.useRealTimers());

test.each([
  ['', undefined, undefined, '1950-01-01', '2032-12-31'],
  ['1942-05-01', undefined, undefined, '1942-01-01', '2032-12-31'],
  ['2040-05-01', 1995, 2026, '1995-01-01', '2040-12-31'],
  ['', 1995, 2026, '1995-01-01', '2026-12-31'],
  ['غداً', 1995, 2026, '1995-01-01', '2026-12-31'],
])('a date of "%s" within %s to %s offers %s to %s', (value, minYear, maxYear, minYMD, maxYMD) => {
  expect(yearsOffered(value, minYear, maxYear)).toEqual({ minYMD, maxYMD });
});
