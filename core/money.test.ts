/*
 * Pins down how amounts are formatted, typed and compared, with tables of an input and its exact
 * result. `seen` drops the first direction mark and turns non-breaking spaces into plain ones, so
 * the expected texts stay readable.
 */
import { formatMoney, formatMoneyCompact, formatMoneyMicro, paidShare, parseAmount, remainingOf } from './money';

/** Without the marks that keep a sign in its place and an amount on one line. */
const seen = (text: string) => text.replace('\u200e', '').replace(/\u00a0/g, ' ');

// The row just below zero would round to minus zero, which `|| 0` in `formatFigure` turns into a
// plain 0.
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

// The unit is chosen before rounding: 999,999 is under a million, so it is divided by 1,000 and
// 999.999 rounds to 1,000.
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

test.each([
  ['1,500', 1500],
  ['-200', 200],
  ['1.2.3', NaN],
  ['', NaN],
  ['٥٠٠', NaN],
])('what is typed as %j counts as %p', (text, amount) => expect(parseAmount(text)).toBe(amount));

test.each([
  [250, '1000.00', 25],
  [1200, 1000, 100],
  [5, 0, 0],
])('%p of %p is %i per cent', (paid, total, share) => expect(paidShare(paid, total)).toBe(share));

// 0.3 - 0.1 is 0.19999999999999998 in floating point, and `toBe` would fail without the rounding
// to hundredths.
test.each([
  ['1000', 250.5, 749.5],
  [1000, '1200', 0],
  [0.3, 0.1, 0.2],
  [undefined, undefined, 0],
])('of %p with %p paid, %p remain', (due, paid, remaining) => {
  expect(remainingOf(due, paid)).toBe(remaining);
});
