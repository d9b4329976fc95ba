/*
 * Fixes the money and date rules in tables of input and expected result. The current day is passed
 * in wherever a rule depends on it, so the outcome does not change with the day of the run.
 * Formatted texts go through seen first, as the invisible mark would otherwise make equal-looking
 * strings differ.
 */
import {
  daysBetween,
  daysOverdue,
  formatMoney,
  formatMoneyCompact,
  formatMoneyMicro,
  paidShare,
  parseAmount,
  rangeFor,
  salaryForMonth,
} from './rules';

/** A negative number of this locale begins with a mark that nobody sees. */
const seen = (text: string) => text.replace('\u200e', '');

// Rounding is to the cent, so 0.005 shows and 0.004 vanishes. The sum with 1e-9 is a tiny negative
// that must not read as minus zero, and '12,5' is no number and counts as nothing.
test.each([
  ['1500.00', '1,500 ل.س'],
  [1500.004, '1,500 ل.س'],
  [1500.5, '1,500.50 ل.س'],
  [0.005, '0.01 ل.س'],
  [0.004, '0 ل.س'],
  [0.1 + 0.2 - 0.3 - 1e-9, '0 ل.س'],
  [-200, '-200 ل.س'],
  ['12,5', '0 ل.س'],
  [null, '0 ل.س'],
])('the amount %p reads %s', (amount, text) => expect(seen(formatMoney(amount))).toBe(text));

// The unit is chosen before the figure is rounded to two places, so 999,999 stays among the
// thousands and reads 1,000 of them. Scaled negatives carry a true minus sign; -999 is below every
// unit and keeps the formatter's hyphen.
test.each([
  [999, '999', '999'],
  [1500, '1,500', '1.5ألف'],
  [999_999, '999,999', '1,000ألف'],
  [1_000_000, '1 مليون', '1م'],
  [1_234_567, '1.23 مليون', '1.23م'],
  [999_999_999, '1,000 مليون', '1,000م'],
  [2_500_000_000, '2.5 مليار', '2.5مل'],
  [-3_400_000, '−3.4 مليون', '−3.4م'],
  [-999, '-999', '-999'],
])('in short, %p is %s, and %s beside a bar', (amount, compact, micro) => {
  expect([formatMoneyCompact(amount), formatMoneyMicro(amount)].map(seen)).toEqual([compact, micro]);
});

// Everything but Latin digits and points is dropped first. So the minus is lost, '1.2.3' stays
// unreadable, and Arabic-Indic digits leave nothing behind.
test.each([
  ['1,500', 1500],
  ['-200', 200],
  ['1.2.3', NaN],
  ['', NaN],
  ['٥٠٠', NaN],
])('what is typed as %j counts as %p', (text, amount) => expect(parseAmount(text)).toBe(amount));

// Due today is not late yet. From 1 October to 11 March it is 30 + 30 + 31 + 31 + 28 + 11 = 161
// days.
test.each([
  ['2026-03-10', 1],
  ['2026-03-10T00:00:00.000Z', 1],
  ['2026-03-11', 0],
  ['2026-04-01', 0],
  // The clocks have changed since.
  ['2025-10-01', 161],
  ['later', 0],
])('what was due on %s is %i days late on 11 March', (dueDate, days) => {
  expect(daysOverdue(dueDate, '2026-03-11')).toBe(days);
});

// 11 March 2026 has weekday number 3, so the week goes back three days to Sunday the 8th.
test.each([
  ['today', { from: '2026-03-11', to: '2026-03-11' }],
  ['week', { from: '2026-03-08', to: '2026-03-11' }],
  ['month', { from: '2026-03-01', to: '2026-03-11' }],
  ['year', { from: '2026-01-01', to: '2026-03-11' }],
  ['all', {}],
] as const)('on a Wednesday, "%s" is %j', (period, range) => expect(rangeFor(period, '2026-03-11')).toEqual(range));

test('the days between two are all named, up to a limit', () => {
  expect(daysBetween('2028-02-28', '2028-03-01')).toEqual(['2028-02-28', '2028-02-29', '2028-03-01']);
  // The two years have 730 days, and the default limit cuts them to 400.
  expect(daysBetween('2026-01-01', '2027-12-31')).toHaveLength(400);
  expect(daysBetween('2026-03-02', '2026-03-01')).toEqual([]);
  // An end that is no date fails the loop's comparison at once, as a reversed range does.
  expect(daysBetween('2026-03-02', '')).toEqual([]);
});

test('the salary of a month is the last one that began by its end', () => {
  // Of two that begin on the same day the first listed wins, so '1' is never chosen. Dates are
  // compared as text: the one with a time sorts after '2026-03-31' and misses March, and in April
  // the salary of 1 April is later. Nothing has begun by the end of January, hence null.
  const salaries = [
    { effectiveFrom: '2026-04-01', monthlyAmount: '600000' },
    { effectiveFrom: '2026-02-01', monthlyAmount: '500000' },
    { effectiveFrom: '2026-02-01', monthlyAmount: '1' },
    { effectiveFrom: '2026-03-31T00:00:00Z', monthlyAmount: '2' },
  ];
  const months = ['2026-01', '2026-02', '2026-03', '2026-04'];
  expect(months.map((month) => salaryForMonth(salaries, month))).toEqual([null, '500000', '500000', '600000']);
});

// Overpayment stops at 100, and a total of zero gives 0 without dividing.
test.each([
  [250, '1000.00', 25],
  [1200, 1000, 100],
  [5, 0, 0],
])('%p of %p is %i per cent', (paid, total, share) => expect(paidShare(paid, total)).toBe(share));
