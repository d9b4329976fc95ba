/*
 * Checks the formatters and the teacher's lesson caption at their edges: missing figures, the
 * limits of the bands, and counts that have a wording of their own.
 */
import { pct, rateStatus, shortDate, subjectBand } from './formats';
import { m10Strings } from './texts';

// One decimal at most: 87.25 becomes 87.3%, and 99.95 rounds up to 100% without ".0".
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
  // A missing rate is "none", but a missing average counts as "bad".
  expect([null, 74.99, 75, 89.9, 90].map(rateStatus)).toEqual(['none', 'bad', 'warn', 'warn', 'good']);
  expect([null, 49.9, 50, 65, 80].map(subjectBand)).toEqual(['bad', 'bad', 'warn', 'mid', 'good']);
});

// At UTC+2 the first moment is already 8 March, yet the text's own day, 7, is expected.
it('names the day of a moment by its text, wherever the phone is', () => {
  expect(['2024-03-07T22:30:00Z', '2024-10-01'].map(shortDate)).toEqual(['7 آذار', '1 ت1']);
});

it('counts the lessons that are left', () => {
  expect([0, 2, 11].map(m10Strings.teacher.kpiRemainingCaption)).toEqual([
    'انتهت حصص اليوم',
    'حصتان متبقيتان',
    '11 حصص متبقية',
  ]);
});
