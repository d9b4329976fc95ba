/*
 * Pins down which typed texts count as minutes, and that NaN, which fails every comparison of
 * order, is outside the limits.
 */
import { isBetween, wholeNumber, wholeOrZero } from './wholeNumbers';

test.each([
  ['٣٠', 30],
  [' 240 ', 240],
  ['', 0],
  ['12.5', NaN],
  ['-3', NaN],
  ['1e2', NaN],
])('%j is read as %p minutes', (text, minutes) => {
  expect(wholeOrZero(text)).toBe(minutes);
});

test('a text that is not a number is outside all limits', () => {
  expect([wholeNumber(''), 0, 240, 241].map((value) => isBetween(value, 0, 240))).toEqual([false, true, true, false]);
});
