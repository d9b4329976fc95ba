/*
 * Checks that names are found despite other spellings, spacing, word order or invisible
 * characters. An empty search splits into one empty word, which every text includes.
 */
import { createSearchMatcher } from './search';

test.each([
  ['عبدالرحمن', 'عبد الرحمن القدسي'],
  ['عبد الرحمن', 'عبدالرحمن القدسي'],
  ['محمد', 'محـــمد الأحمد'],
  ['کوردی', 'سامي كوردي'],
  ['كوردي', 'سامی کوردی'],
  ['احمد فاطمه', 'فاطمة محمد الأحمد'],
  ['لينا', '\u200fلي\u200dنا\u2069 حداد'],
  ['٣١', 'GT-0031'],
  ['', 'أي اسم'],
])('"%s" finds %s', (search, name) => expect(createSearchMatcher(search)(name)).toBe(true));

test('a word that the name lacks finds nothing', () =>
  expect(createSearchMatcher('لينا حداد')('لينا الحموي')).toBe(false));
