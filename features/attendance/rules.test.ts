/*
 * Pins the two-decimal rate: lateness counts as attended, excused records drop out, and nothing
 * countable gives null.
 */
import { attendanceRate, countStatuses } from './rules';

test.each([
  [['PRESENT', 'LATE', 'ABSENT', 'EXCUSED'], 66.67],
  [['EXCUSED'], null],
  [[], null],
  [['ABSENT', 'EXCUSED'], 0],
] as const)('%j is a rate of %p', (statuses, rate) => {
  expect(attendanceRate(countStatuses(statuses.map((status) => ({ status }))))).toBe(rate);
});
