/*
 * Checks month arithmetic across year ends, and that the current month and the labels follow UTC.
 */
import { currentMonth, dayLabel, monthLabel, shiftMonth } from './months';

test.each([
  ['2027-01', -1, '2026-12'],
  ['2026-12', 1, '2027-01'],
  ['2026-05', -17, '2024-12'],
])('%s moved by %i is %s', (month, by, result) => expect(shiftMonth(month, by)).toBe(result));

test("the payroll month changes at midnight UTC, and day labels don't depend on the time zone", () => {
  // Two hours before midnight UTC it's already March in zones from UTC+2 on, so local time would
  // fail there.
  expect(currentMonth(new Date('2026-02-28T22:00:00Z'))).toBe('2026-02');
  expect(currentMonth(new Date('2026-03-01T00:00:00Z'))).toBe('2026-03');
  expect(dayLabel('2026-03-06')).toBe('الجمعة 6 آذار');
  expect(monthLabel('2027-01')).toBe('كانون الثاني 2027');
});
