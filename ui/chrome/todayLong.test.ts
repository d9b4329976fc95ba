/*
 * Pins both list lookups: month 0 is January, and month 9 is October.
 */
import { todayLong } from './todayLong';

test('a date is written out with its weekday and the Levantine month, without leading zeros', () => {
  expect(todayLong(new Date(2026, 0, 1))).toBe('الخميس، 1 كانون الثاني 2026');
  expect(todayLong(new Date(2025, 9, 20))).toBe('الإثنين، 20 تشرين الأول 2025');
});
