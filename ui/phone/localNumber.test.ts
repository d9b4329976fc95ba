/*
 * Checks the placeholder, hint and fault of local numbers against the real country list, so a
 * changed length or prefix in that list shows up here. Germany stands for countries without a
 * known length, which get no text at all.
 */
import { COUNTRIES } from '../../core/phone';
import { lengthPlaceholder, localNumberFault, localNumberHint } from './localNumber';

/**
 * An unknown code gives undefined, and the functions then throw while destructuring it.
 */
const country = (code: string) => COUNTRIES.find(({ iso2 }) => iso2 === code)!;

it.each([
  ['SY', '9XX XXX XXX', '9 خانات تبدأ بـ9 — بدون صفر بالبداية'],
  ['SA', '5XX XXX XXX', '9 خانات تبدأ بـ5 — بدون صفر بالبداية'],
  ['AE', '5XX XXX XXX', '9 خانات تبدأ بـ5 — بدون صفر بالبداية'],
  ['PS', '5XX XXX XXX', '9 خانات تبدأ بـ5 — بدون صفر بالبداية'],
  ['JO', '7XX XXX XXX', '9 خانات تبدأ بـ7 — بدون صفر بالبداية'],
  ['YE', '7XX XXX XXX', '9 خانات تبدأ بـ7 — بدون صفر بالبداية'],
  ['IQ', '7XX XXX XXXX', '10 خانات تبدأ بـ7 — بدون صفر بالبداية'],
  ['EG', '1XX XXX XXXX', '10 خانات تبدأ بـ1 — بدون صفر بالبداية'],
  ['KW', 'XXX XXX XX', '8 خانات'],
  ['QA', 'XXX XXX XX', '8 خانات'],
  ['BH', 'XXX XXX XX', '8 خانات'],
  ['OM', 'XXX XXX XX', '8 خانات'],
  ['DE', undefined, undefined],
])('shows what a number of %s looks like', (code, placeholder, hint) => {
  expect(lengthPlaceholder(country(code))).toBe(placeholder);
  expect(localNumberHint(country(code))).toBe(hint);
});

// Length is judged before the first digit: 0991234567 has ten digits and is reported as too long,
// not as starting wrongly. The Iraqi 991234567 is likewise reported as too short.
it.each([
  ['SY', '', undefined],
  ['SY', '99123', 'الرقم أقل من 9 خانات (5/9)'],
  ['SY', '0991234567', 'أدخل 9 خانات فقط'],
  ['SY', '891234567', 'رقم سوريا يبدأ بـ9'],
  ['SY', '991234567', undefined],
  ['IQ', '991234567', 'الرقم أقل من 10 خانات (9/10)'],
  ['KW', '12345678', undefined],
  ['DE', '1', undefined],
])('judges a number of %s typed as %j', (code, digits, fault) => {
  expect(localNumberFault(country(code), digits)).toBe(fault);
});
