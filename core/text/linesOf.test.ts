/*
 * Wraps texts with every character one unit wide, so that the line counts can be worked out by
 * hand.
 */
import { linesOf } from './linesOf';

test.each([
  ['كتاب', 1],
  ['كتاب الرياضيات', 2],
  ['https://books.example/2026', 3],
  ['كتاب https://books.example/2026 جديد', 5],
])('"%s" takes %i lines of ten letters', (text, lines) => {
  expect(linesOf(text, 10, (part) => part.length)).toBe(lines);
});
