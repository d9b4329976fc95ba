/*
 * Checks that titles, the article and repeated spaces are skipped, though a title in the middle
 * counts.
 */
import { initials } from './initials';

test.each([
  ['سامر الحلبي', 'سح'],
  ['د. سامر الحلبي', 'سح'],
  ['أ.هدى', 'ه'],
  ['ليلى  خطيب النور', 'لخ'],
  ['سامر د. حلبي', 'سد'],
  ['د. ', ''],
  ['', ''],
])('initials of %j are %j', (name, letters) => {
  expect(initials(name)).toBe(letters);
});
