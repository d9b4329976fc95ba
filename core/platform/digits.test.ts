/*
 * Compares Arabic formatting before and after `installLatinDigits`, which changes the global
 * `Intl`, `Date` and `Number`; whatever needs the untouched behaviour must therefore run before
 * that call.
 */
import { installLatinDigits } from './digits';

it('writes Arabic dates, times and numbers in the digits 0 to 9', () => {
  const moment = new Date(2024, 4, 5, 13, 5);
  // Shows that this runtime does write Arabic digits by itself; otherwise the checks below would
  // pass without the installation.
  expect(moment.toLocaleTimeString('ar-SY')).toMatch(/[٠-٩]/);
  const debt = new Intl.NumberFormat('ar-SY-u-nu-latn').format(-1234.5);

  installLatinDigits();
  const texts = ['ar', 'ar-SY', 'ar-EG-u-ca-gregory'].flatMap((locale) => [
    moment.toLocaleDateString(locale),
    moment.toLocaleTimeString(locale),
    moment.toLocaleString(locale),
    (1234.5).toLocaleString(locale),
    new Intl.DateTimeFormat(locale).format(moment),
    Intl.NumberFormat(locale).format(1234),
  ]);
  for (const text of texts) expect(text).toMatch(/^[^٠-٩]*\d[^٠-٩]*$/);

  // Signs and separators too are those of the Latin digits.
  expect(new Intl.NumberFormat('ar-SY').format(-1234.5)).toBe(debt);

  expect((5).toLocaleString('ar-SY-u-nu-arab')).toBe('٥');
  expect((1234).toLocaleString('en-US', { minimumFractionDigits: 1 })).toBe('1,234.0');
});
