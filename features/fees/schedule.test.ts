/*
 * Checks previewSchedule row by row: amounts, due dates and numbering, including month ends,
 * rounding and unusable input.
 */
import { previewSchedule } from './schedule';

const plan = (installmentsCount: number, firstDueDate: string, intervalMonths = 1) => ({
  installmentsCount,
  firstDueDate,
  intervalMonths,
});

// In the six-part case five instalments of 166.67 make 833.35, leaving 166.65. A due date of 31
// September becomes 1 October, yet the next is 31 October because each is counted from the first
// date.
test.each([
  // The last instalment absorbs the rounding difference.
  [1000, plan(3, '2026-09-01'), '333.33 2026-09-01, 333.33 2026-10-01, 333.34 2026-11-01'],
  [
    1000,
    plan(6, '2026-08-31'),
    '166.67 2026-08-31, 166.67 2026-10-01, 166.67 2026-10-31, 166.67 2026-12-01, 166.67 2026-12-31, 166.65 2027-01-31',
  ],
  [1000, plan(4, '2027-01-31'), '250 2027-01-31, 250 2027-03-03, 250 2027-03-31, 250 2027-05-01'],
  [
    100,
    plan(7, '2026-11-30T00:00:00.000Z', 3),
    '14.29 2026-11-30, 14.29 2027-03-02, 14.29 2027-05-30, 14.29 2027-08-30, 14.29 2027-11-30, 14.29 2028-03-01, 14.26 2028-05-30',
  ],
  [99.999, plan(1, '2026-02-28'), '100 2026-02-28'],
  [1000, plan(0, '2026-09-01'), ''],
  [NaN, plan(3, '2026-09-01'), ''],
  [1000, plan(3, 'soon'), ''],
])('a total of %p with the plan %j is split into the right instalments', (total, terms, rows) => {
  const schedule = previewSchedule(total, terms);
  // An empty schedule joins to an empty string, which is what a count of 0, a NaN total and an
  // unreadable date must give.
  expect(schedule.map(({ amount, dueDate }) => `${amount} ${dueDate}`).join(', ')).toBe(rows);
  expect(schedule.map(({ sequence }) => sequence)).toEqual(schedule.map((_, index) => index + 1));
});
