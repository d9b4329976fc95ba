import { dateOf, formatDate, formatDateTime, formatTime12, formatTimeRange, ymdOf } from './dates';
import { LEVANT_MONTHS } from './months';

it.each([
  ['00:00', '12:00 ص'],
  ['00:30', '12:30 ص'],
  ['8:00', '8:00 ص'],
  ['08:30:00', '8:30 ص'],
  ['12:00', '12:00 م'],
  ['13:05', '1:05 م'],
  ['23:59', '11:59 م'],
  [new Date(2024, 4, 5, 14, 7).toISOString(), '2:07 م'],
  ...['24:00', '07:60', '99:99', 'later', '', null, undefined].map((value) => [value, '—']),
])('reads the time %s as %s', (value, shown) => {
  expect(formatTime12(value)).toBe(shown);
});

it('keeps one end of a range when the other is missing', () => {
  expect(formatTimeRange('08:00', '09:30')).toBe('8:00 ص – 9:30 ص');
  expect(formatTimeRange('08:00', null)).toBe('8:00 ص – —');
});

it('names months as the Levant does, in Latin digits', () => {
  LEVANT_MONTHS.forEach((month, index) => {
    expect(formatDate(new Date(2024, index, 5))).toMatch(new RegExp(`^5 ${month}\\D+2024$`));
  });
  expect(formatDateTime(new Date(2024, 4, 5, 13, 5))).toMatch(/^5 أيار.+2024.+1:05 م$/);
  expect(formatDate('soon')).toBe('—');
});

it('takes a bare date as that very day', () => {
  expect(ymdOf(dateOf('2024-03-05'))).toBe('2024-03-05');
  expect(dateOf('2024-03-05').getHours()).toBe(0);
});
