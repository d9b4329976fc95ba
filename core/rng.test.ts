/*
 * Checks the generator's sequence and how it treats unusual seeds.
 */
import { rng } from './rng';

/** The generator's inner state, read back from a draw. */
const state = (draw: number) => Math.round(draw * 2147483646 + 1);

test('the generator follows the minimal standard', () => {
  const draw = rng(1);
  const draws = Array.from({ length: 10000 }, () => state(draw()));
  expect(draws.slice(0, 3)).toEqual([16807, 282475249, 1622650073]);
  expect(draws.at(-1)).toBe(1043618065);
});

// Rounding down comes before dropping the sign, so -3.5 becomes -4 and then 4; NaN falls back to
// 1.
test.each([
  [0, 1],
  [NaN, 1],
  [Infinity, 1],
  [-3.5, 4],
])('seed %p behaves as %p', (seed, same) => {
  expect(rng(seed)()).toBe(rng(same)());
});
