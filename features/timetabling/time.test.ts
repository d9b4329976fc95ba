/*
 * Checks the time arithmetic behind the timetable with plain values, without a server or
 * rendering. The cases about periods, availability and slot counts share one school week, and
 * windows made by open are laid over it. The expected numbers rest on that week, so changing it
 * means recalculating them.
 */
import type { AvailabilityWindow } from './records';
import {
  countAvailableSlots,
  derivePeriods,
  isAvailableAt,
  minutesToTime,
  timeToMinutes,
  windowCoversSlot,
  windowsOverlap,
  withPeriods,
  workingDaysSorted,
} from './time';

/**
 * Periods count from 0, so the break follows the second one. The day runs from 08:00 to 09:30 and
 * from 10:15 to 14:00, and the week has 5 × 7 = 35 slots.
 */
const settings = withPeriods({
  workingDays: [0, 1, 2, 3, 4],
  dayStartTime: '08:00',
  periodDurationMinutes: 45,
  periodsPerDay: 7,
  defaultMaxSubjectPerDay: 1,
  breaks: [{ afterPeriod: 1, minutes: 45 }],
});
const open = (dayOfWeek: AvailabilityWindow['dayOfWeek'], fromTime: string, toTime: string) => ({
  dayOfWeek,
  fromTime,
  toTime,
});

test('times are parsed from the start of the text, and wrap around at midnight', () => {
  expect(['8:05', '08:00:00', '8.00', ''].map(timeToMinutes)).toEqual([485, 480, NaN, NaN]);
  // -30 becomes 1410 minutes, which is 23:30, and 90.4 is rounded to 90 first.
  expect([-30, 1440, 90.4].map(minutesToTime)).toEqual(['23:30', '00:00', '01:30']);
});

// An unreadable start falls back to 08:00. From 23:30 the first period ends at minute 1455, which
// wraps to 00:15.
test.each([
  ['08:00', 7, ['08:00–08:45', '08:45–09:30', '10:15–11:00'], 7],
  ['nonsense', 1, ['08:00–08:45'], 1],
  ['23:30', 2, ['23:30–00:15', '00:15–01:00'], 2],
  ['08:00', 0, [], 0],
])('a day that starts at %s with %i periods has them at %j', (dayStartTime, periodsPerDay, first, count) => {
  const periods = derivePeriods({ ...settings, dayStartTime, periodsPerDay });
  expect(periods).toHaveLength(count);
  expect(periods.slice(0, 3).map(({ startTime, endTime }) => `${startTime}–${endTime}`)).toEqual(first);
});

test('the week starts on Saturday', () => {
  expect(workingDaysSorted({ workingDays: [0, 1, 2, 6] })).toEqual([6, 0, 1, 2]);
});

test("a period isn't available if a window covers only part of it", () => {
  const window = open(0, '08:00', '09:30');
  expect(windowCoversSlot(window, { index: 0, startTime: '08:45', endTime: '09:30' })).toBe(true);
  expect(windowCoversSlot(window, { index: 0, startTime: '09:00', endTime: '09:45' })).toBe(false);
  // No windows means no restriction, so both refusals come from the week itself: day 5 isn't a
  // working day, and the last period has index 6.
  expect([isAvailableAt([], settings, 5, 0), isAvailableAt([], settings, 0, 7)]).toEqual([false, false]);
});

test.each([
  [open(0, '08:00', '10:00'), open(0, '10:00', '12:00'), false],
  [open(0, '08:00', '10:00'), open(0, '09:59', '11:00'), true],
  [open(0, '08:00', '10:00'), open(1, '08:00', '10:00'), false],
])('%j and %j overlap: %s', (one, other, expected) => expect(windowsOverlap(one, other)).toBe(expected));

/**
 * Sunday's window covers the periods at 08:00, 08:45 and 10:15, so the week has 3 + 4 × 7 = 31
 * slots.
 */
const threeOnSunday = [open(0, '08:00', '11:00'), ...([1, 2, 3, 4] as const).map((day) => open(day, '08:00', '14:00'))];

// Null means no limit, but 0 days means no lessons. With two days the fullest ones count, so
// Sunday's 3 slots drop out and 2 × 7 = 14 remain.
test.each([
  [[], null, null, 35],
  [[], 6, null, 30],
  [[], null, 3, 21],
  [[], 6, 3, 18],
  [[], null, 0, 0],
  [threeOnSunday, null, null, 31],
  [threeOnSunday, null, 2, 14],
])('with windows %j, at most %s lessons a day and %s days, %i slots are available', (windows, perDay, days, slots) =>
  expect(countAvailableSlots(windows, settings, perDay, days)).toBe(slots),
);
