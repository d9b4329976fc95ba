/*
 * Pins how versions are ordered and how isOlderThan follows from that.
 */
import { compareVersions, isOlderThan } from './versions';

// Pieces compare as numbers, so 10 beats 9. "v2" counts as 0, which makes v2.1 older than 1.0.
test.each([
  ['1.2', '1.2.0', 0],
  ['1.10.0', '1.9.9', 1],
  [' 2.0.0-beta.1 ', '2.0.0', 0],
  ['v2.1', '1.0', -1],
])('%p against %p gives %i', (a, b, order) => {
  expect(compareVersions(a, b)).toBe(order);
  expect(isOlderThan(a, b)).toBe(order === -1);
});

test('an unknown version is never older', () => {
  expect(isOlderThan(null, '1.0')).toBe(false);
  expect(isOlderThan('1.0', '')).toBe(false);
});
