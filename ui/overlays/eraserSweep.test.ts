/*
 * Checks the eraser's path at hand-computed points, and that the block, trail and dust frames made
 * from it run in order from 0 to 1.
 */
import { blockFrames, buildPath, dustFrames, trailFrames } from './eraserSweep';

/**
 * At this size x runs between 0.24 × 400 = 96 and 0.76 × 400 − 56 = 248, and the first row starts
 * at y = 0.42 × 800 = 336.
 */
const path = buildPath(400, 800);

test.each([
  ['starts at the right', 0, 248, 336, 12],
  ['is turning at a quarter of the row', 4, 225.74, 330.63, 10.8],
  ['is level and lifted in the middle of the row', 8, 172, 328, 0],
  ['ends the first row at the left', 16, 96, 360, -12],
  ['ends the second row at the right', 32, 248, 384, 12],
  ['ends at the left', 48, 96, 408, -12],
])('the eraser %s', (_, n, x, y, tilt) => {
  const point = path[n]!;
  expect(point.at).toBeCloseTo(n / 48, 9);
  // x and y come from the bare path, without the block's tremor; only the tilt is read from the
  // block's frames, where it is rounded.
  expect([point.x, point.y, blockFrames(path)[n]!.tilt! + 0]).toEqual([
    expect.closeTo(x, 2),
    expect.closeTo(y, 2),
    expect.closeTo(tilt, 9),
  ]);
});

test('every motion of a sweep runs forward in time', () => {
  const motions = [blockFrames(path), ...trailFrames(path), ...dustFrames(path)];
  expect(motions).toHaveLength(1 + 25 + 9);
  for (const frames of motions) {
    const moments = frames.map(({ at }) => at);
    // Equal neighbours pass: the last speck is released at 44/48, so its end is capped at 1 and
    // coincides with the final frame.
    expect(moments).toEqual([...moments].sort((a, b) => a - b));
    expect([moments[0], moments.at(-1)]).toEqual([0, 1]);
  }
});
