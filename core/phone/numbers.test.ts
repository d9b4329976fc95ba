/*
 * Checks how typed numbers become international ones, how stored ones split into country and local
 * part, and which ones pass their country's rule.
 */
import { isValidPhoneForCountry, parsePhoneValue, toInternationalPhone } from './numbers';

// '96399123' has only 8 digits, so its 963 counts as part of a local number and the dial code is
// put before it.
it.each([
  ['0991 234 567', '+963991234567'],
  ['+963 991-234-567', '+963991234567'],
  ['00963991234567', '+963991234567'],
  ['963991234567', '+963991234567'],
  ['96399123', '+96396399123'],
  ['', '+963'],
  ['+9+63', '+963'],
])('turns %j into %s', (typed, number) => {
  expect(toInternationalPhone(typed)).toBe(number);
});

it.each([
  ['+963991234567', 'SY', '991234567'],
  ['+14165550123', 'US', '4165550123'],
  ['+77012345678', 'RU', '7012345678'],
  ['0991234567', 'SY', '0991234567'],
  ['+999123', 'SY', '999123'],
  ['', 'SY', ''],
])('splits %j into %s and %j', (value, iso2, localNumber) => {
  expect(parsePhoneValue(value)).toMatchObject({ country: { iso2 }, localNumber });
});

// Spaces around a number are trimmed, but those inside '+961 3 123456' fail the pattern.
it.each([
  ['+963991234567', true],
  [' +963991234567 ', true],
  ['+9647712345678', true],
  ['+96512345678', true],
  ['+4930123456', true],
  ['+9630991234567', false],
  ['+963891234567', false],
  ['+961 3 123456', false],
  ['+12', false],
])('judges %j by the rule of its country: %s', (value, valid) => {
  expect(isValidPhoneForCountry(value)).toBe(valid);
});
