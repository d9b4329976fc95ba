/*
 * Checks that a time is shown and converted back alike, with seconds dropped and empty, partial or
 * unreadable text becoming eight in the morning.
 */
import { clockTimeOf, formatChalkTime, toHM } from './clock';

test.each([
  ['13:05', '1:05 م', '13:05'],
  ['00:30', '12:30 ص', '00:30'],
  ['12:00', '12:00 م', '12:00'],
  ['08:00:59', '8:00 ص', '08:00'],
  ['', '8:00 ص', '08:00'],
  [null, '8:00 ص', '08:00'],
  ['noon', '8:00 ص', '08:00'],
  ['9:', '8:00 ص', '08:00'],
])('%p is shown as %p and given back as %p', (value, shown, picked) => {
  expect([formatChalkTime(value), toHM(clockTimeOf(value))]).toEqual([shown, picked]);
});
