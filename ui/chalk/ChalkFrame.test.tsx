/*
 * Renders a frame and compares the points of its strokes with the areas that its canvases show.
 * Every point must lie in some canvas, while the canvases together must stay small, so neither
 * cutting off strokes nor drawing the whole box passes.
 */
import { render, screen } from '@testing-library/react-native';

import { applyTheme, resetTheme } from '../../core/theme/engine';
import { ChalkFrame } from './ChalkFrame';

type Point = [number, number];

afterEach(resetTheme);

/** The points that a path goes through, and the middle of each curve. */
function pointsOf(path: string) {
  const points: Point[] = [];
  for (const command of path.match(/[MLQ][^MLQ]+/g)!) {
    const numbers = command.match(/[\d.-]+/g)!.map(Number);
    const end = numbers.slice(-2) as Point;
    const [x, y] = points.at(-1) ?? end;
    // The middle of a quadratic curve is (start + 2 × control + end) / 4: from 0 by way of 10 to
    // 10, that is 7.5.
    if (command.startsWith('Q')) points.push([(x + 2 * numbers[0]! + end[0]) / 4, (y + 2 * numbers[1]! + end[1]) / 4]);
    points.push(end);
  }
  return points;
}

test.each([
  { w: 358, h: 5600 },
  { w: 358, h: 90 },
  { w: 100, h: 130 },
])('the outline of a $w by $h box is whole, and costs its length instead of its area', ({ w, h }) => {
  // Dark mode adds the second, more unsteady stroke, which strays farthest.
  applyTheme({ mode: 'dark' });
  render(<ChalkFrame w={w} h={h} color="white" />);
  const isNative = ({ type }: { type: unknown }) => typeof type === 'string';
  const views: (typeof screen.root)[] = screen.UNSAFE_root.findAll(isNative);
  const canvases = views.map(({ props }) => props).filter(({ vbWidth }) => vbWidth);

  const points = views.flatMap(({ props }) => (props.d ? pointsOf(props.d) : []));
  /** Half a stroke from the line towards the middle; what reaches out of the box is never shown. */
  const innerEdge = (at: number, size: number) => Math.min(size, Math.max(0, at < size / 2 ? at + 0.8 : at - 0.8));
  const hidden = points.filter(([x, y]) => {
    const [across, down] = [innerEdge(x, w), innerEdge(y, h)];
    return !canvases.some(
      ({ minX, minY, vbWidth, vbHeight }) =>
        across >= minX && across <= minX + vbWidth && down >= minY && down <= minY + vbHeight,
    );
  });
  expect(points.length).toBeGreaterThan(0);
  expect(hidden).toEqual([]);

  const area = canvases.reduce((sum, { vbWidth, vbHeight }) => sum + vbWidth * vbHeight, 0);
  // The limit grows with the outline: 190,656 for the tallest box, whose whole area is about two
  // million.
  expect(area).toBeLessThan(16 * 2 * (w + h));
});
