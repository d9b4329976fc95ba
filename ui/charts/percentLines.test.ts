/*
 * Checks the geometry of percentage line charts: coordinates, runs split at missing values, stroke
 * lengths and the thinning of labels.
 */
import { plotOf, runsOf, shownLabels, strokeOf } from './percentLines';

/**
 * The margins leave a plot of 200 by 100, so one percent is one unit and four labels stand about
 * 66.7 apart, from x = 234 leftwards.
 */
const plot = plotOf(264, 138, 4);

it('runs from the right, breaks at a gap and lets a value leave the scale', () => {
  const runs = runsOf([40, null, 60, 120], plot);
  expect(runs.map((run) => run.map(({ x, y }) => [Math.round(x), Math.round(y)]))).toEqual([
    [[234, 70]],
    [
      [101, 50],
      [34, -10],
    ],
  ]);
  expect(
    strokeOf([
      { x: 3, y: 4 },
      { x: 0, y: 0 },
    ]),
  ).toEqual({ path: 'M3 4 L0 0', length: 5 });
  // A run of one point measures 0 and is raised to the minimum of 1.
  expect(strokeOf(runs[0]!).length).toBe(1);
});

it('puts a single value in the middle', () => {
  expect(plotOf(264, 138, 1).x(0)).toBe(134);
});

// Seven labels over a limit of six round up to a step of 2, thirteen to a step of 3.
it.each([
  [6, [0, 1, 2, 3, 4, 5]],
  [7, [0, 2, 4, 6]],
  [13, [0, 3, 6, 9, 12]],
])('of %i labels shows those that have room', (count, indices) => {
  const labels = Array.from({ length: count }, () => '');
  expect(shownLabels(labels).map(({ index }) => index)).toEqual(indices);
});
