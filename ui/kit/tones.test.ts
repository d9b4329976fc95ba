/*
 * Checks both sides of each limit in `toneForScore`, and that NaN counts as danger.
 */
import { toneForScore } from './tones';

test.each([
  [85, 'success'],
  [84.99, 'primary'],
  [70, 'primary'],
  [69.99, 'warning'],
  [50, 'warning'],
  [49.99, 'danger'],
  [NaN, 'danger'],
])('a score of %p is %s', (score, tone) => {
  expect(toneForScore(score)).toBe(tone);
});
