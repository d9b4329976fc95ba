/*
 * Checks the text of shares and the grades of percentages, including the bounds where a grade
 * changes.
 */
import { pct, rateStatus, subjectBand } from './figures';

it.each([
  [null, '—'],
  [NaN, '—'],
  [0, '0%'],
  [90, '90%'],
  [87.25, '87.3%'],
  [99.95, '100%'],
])('writes the share %s as %s', (value, text) => {
  expect(pct(value)).toBe(text);
});

it('judges attendance and averages by their lower ends', () => {
  expect([null, 74.99, 75, 89.9, 90].map(rateStatus)).toEqual(['none', 'bad', 'warn', 'warn', 'good']);
  // Null counts as 0 here, so it is 'bad', not 'none'.
  expect([null, 49.9, 50, 65, 80].map(subjectBand)).toEqual(['bad', 'bad', 'warn', 'mid', 'good']);
});
