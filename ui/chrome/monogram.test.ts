/*
 * Checks which letter stands for a name, including a blank or missing one.
 */
import { monogram } from './monogram';

test.each([
  ['مدرسة الأمل', 'ا'],
  ['  معهد   النور ', 'ا'],
  ['معهدنا', 'م'],
  ['مركز مدرسة الأمل', 'م'],
  ['معهد', 'م'],
  ['   ', 'د'],
  [undefined, 'د'],
])('the letter for "%s" is %s', (name, letter) => {
  expect(monogram(name)).toBe(letter);
});
