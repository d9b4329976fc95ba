/*
 * Pins the period ranges to a fixed Wednesday, so no result depends on the real date, and checks
 * the listing of days over a leap day, at its limit and for unusable ends.
 */
import { eachDay, rangeFor } from './rules';

test.each([
  ['today', { from: '2026-03-11', to: '2026-03-11' }],
  ['week', { from: '2026-03-08', to: '2026-03-11' }],
  ['month', { from: '2026-03-01', to: '2026-03-11' }],
  ['year', { from: '2026-01-01', to: '2026-03-11' }],
  ['all', {}],
] as const)('on a Wednesday, "%s" is %j', (period, range) => expect(rangeFor(period, '2026-03-11')).toEqual(range));

test('all days of a range are listed, up to a limit', () => {
  expect(eachDay('2028-02-28', '2028-03-01')).toEqual(['2028-02-28', '2028-02-29', '2028-03-01']);
  // These two years have 730 days, so the default limit cuts the list.
  expect(eachDay('2026-01-01', '2027-12-31')).toHaveLength(400);
  expect(eachDay('2026-03-02', '2026-03-01')).toEqual([]);
  expect(eachDay('2026-03-02', '')).toEqual([]);
});
