/*
 * Checks which salary salaryForMonth picks, with one expectation per month.
 */
import { salaryForMonth } from './rules';

test("a month's salary is the latest one that took effect by the end of the month", () => {
  // Unsorted on purpose of the cases: of two equal dates the first wins, and the timestamp sorts
  // after '2026-03-31', so March skips it.
  const salaries = [
    { effectiveFrom: '2026-04-01', monthlyAmount: '600000' },
    { effectiveFrom: '2026-02-01', monthlyAmount: '500000' },
    { effectiveFrom: '2026-02-01', monthlyAmount: '1' },
    { effectiveFrom: '2026-03-31T00:00:00Z', monthlyAmount: '2' },
  ];
  const months = ['2026-01', '2026-02', '2026-03', '2026-04'];
  expect(months.map((month) => salaryForMonth(salaries, month))).toEqual([null, '500000', '500000', '600000']);
});
