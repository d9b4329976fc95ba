/*
 * Follows typed text through `readNumber` into a weight and back to the shown percentage, then
 * checks which hours are accepted. For instance, 12.34 rounds to 123 tenths, giving 0.123 and
 * 12.3.
 */
import { isEditWindow, percentOfWeight, readNumber, weightOfPercent } from './weights';

it.each([
  ['١٢٫٥', 0.125, 12.5],
  ['12,5', 0.125, 12.5],
  ['12.34', 0.123, 12.3],
  ['99.99', 1, 100],
  ['0.04', 0, 0],
])('keeps the percentage "%s" as %d and shows it as %d', (text, weight, shown) => {
  expect(weightOfPercent(readNumber(text))).toBe(weight);
  expect(percentOfWeight(weight)).toBe(shown);
});

it.each([
  ['٤٨', true],
  ['0', true],
  ['1440', true],
  ['1441', false],
  ['1.5', false],
  ['-1', false],
  ['', false],
])('takes "%s" hours: %s', (text, isTaken) => {
  expect(isEditWindow(readNumber(text))).toBe(isTaken);
});
