import { rng, roughLinePath, roughRectPath, roughSegmentPath } from './roughPaths';

/** The generator's inner state, read back from a draw. */
const state = (draw: number) => Math.round(draw * 2147483646 + 1);

test('the generator follows the minimal standard', () => {
  const draw = rng(1);
  const draws = Array.from({ length: 10000 }, () => state(draw()));
  expect(draws.slice(0, 3)).toEqual([16807, 282475249, 1622650073]);
  expect(draws.at(-1)).toBe(1043618065);
});

test.each([
  [0, 1],
  [NaN, 1],
  [Infinity, 1],
  [-3.5, 4],
])('seed %p behaves as %p', (seed, same) => {
  expect(rng(seed)()).toBe(rng(same)());
});

test.each([
  ['line', roughLinePath(80, 560), 'M2 3.1 L38 2.4 L76 3.6'],
  [
    'rectangle whose radius has to shrink',
    roughRectPath(20, 20, 16, 1),
    'M8.9 0.4 L10 1.8 Q18.7 1.3 18.2 10 L17.8 10 Q19.2 19.2 10 19.8 L10 18.5 Q1.2 19.5 0.2 10 L0.2 10 Q1.3 1.6 19 0.1',
  ],
  ['segment with an exact end', roughSegmentPath(0, 0, 100, 0, 5), 'M0 0 L33.3 -1 L66.7 0.3 L100 0'],
])('strokes come out the same everywhere: %s', (_, path, expected) => {
  expect(path).toBe(expected);
});
