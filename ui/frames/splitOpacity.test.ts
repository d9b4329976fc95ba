/*
 * Covers both spacings of `rgba()`, hex with alpha and a colour without any.
 */
import { splitOpacity } from './splitOpacity';

// In the third row 66 is hexadecimal for 102, and 102 / 255 gives 0.4.
test.each([
  ['rgba(241,238,228,0.1)', 'rgb(241,238,228)', 0.1],
  ['rgba(13, 115, 105, 0.4)', 'rgb(13,115,105)', 0.4],
  ['#0d736966', '#0d7369', 0.4],
  ['#0d7369', '#0d7369', 1],
])('%s is the colour %s at opacity %s', (value, color, opacity) => {
  expect(splitOpacity(value)).toEqual({ color, opacity });
});
