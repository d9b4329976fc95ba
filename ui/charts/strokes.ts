import { roughSegmentPath } from '../chalk';
import type { Point } from './curve';

/** Parallel strokes at 45° that cover a box, rising to the right. */
export function hatchLines(w: number, h: number, step: number): string {
  const strokes: string[] = [];
  for (let x = -h; x < w + h; x += step) strokes.push(`M${x} ${h}L${x + h} 0`);
  return strokes.join('');
}

interface TallyMark {
  d: string;
  width: number;
}

/** Two groups of four upright marks and one across them, in counting order. */
export const TALLY_MARKS: TallyMark[] = [0, 1].flatMap((gate) => {
  const start = 48 * gate + 4;
  const uprights = [0, 1, 2, 3].map((k) => ({
    d: roughSegmentPath(start + 8 * k, 2, start + 8 * k + 1, 18, 10 * gate + k + 3, 0.6),
    width: 1.8,
  }));
  return [...uprights, { d: roughSegmentPath(start - 3, 16, start + 30, 4, 10 * gate + 9, 0.6), width: 1.6 }];
});

/** The first value stands at the right, the largest at the top. */
export function trendPoints(values: number[], width: number, height: number): Point[] {
  const lowest = Math.min(...values);
  const span = Math.max(...values) - lowest || 1;
  return values.map((value, index) => ({
    x: width - 6 - (index * (width - 12)) / (values.length - 1),
    y: 6 + (1 - (value - lowest) / span) * (height - 12),
  }));
}

/** One continuous stroke through all points. */
export function trendLine(points: Point[]): string {
  return points
    .slice(1)
    .map((to, index) => {
      const from = points[index]!;
      const piece = roughSegmentPath(from.x, from.y, to.x, to.y, 13 * (index + 1), 0.8);
      return index === 0 ? piece : piece.slice(piece.indexOf('L'));
    })
    .join(' ');
}

/** The dot leader between a label and its value, slightly uneven as if drawn by hand. */
export const leaderDots = (w: number): Point[] =>
  Array.from({ length: Math.floor(w / 7) }, (_, i) => ({
    x: 7 * i + 3 + 0.3 * ((37 * i) % 3),
    y: 2.7 + 0.3 * ((53 * i) % 3),
  }));
