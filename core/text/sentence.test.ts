/*
 * Checks where invisible marks and no-break spaces go. Direction marks are added only to Arabic
 * text that also holds Latin letters; text without Arabic comes back unchanged.
 */
import { inOrder } from './sentence';

const RTL_MARK = '\u200f';
const LTR_MARK = '\u200e';
const NO_BREAK = '\u00a0';

test.each([
  ['a number after a Latin name', 'Quiz · 12 تشرين الأول', `Quiz · ${RTL_MARK}12 تشرين الأول`],
  ['signs that belong to a Latin name', 'مادة C++ للصف', `مادة C++${LTR_MARK} للصف`],
  ['a code with a hyphen', 'الورقة A-12 للصف', 'الورقة A-12 للصف'],
  ['a time', 'الدوام 8:45 ص', `الدوام 8:45${NO_BREAK}ص`],
  ['a Latin text', 'C++ · 12', 'C++ · 12'],
])('keeps %s in order', (_, text, ordered) => expect(inOrder(text)).toBe(ordered));
