/*
 * Pins exact paths, so a change in the order of random draws, the rounding or the number of points
 * fails here. The 20 px box limits its radius to 8.8.
 */
import { roughLinePath, roughRectPath, roughSegmentPath } from './roughPaths';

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
