/*
 * Builds SVG path strings that look drawn by hand. Each function seeds its own random numbers and
 * uses them up in a fixed order, so the same arguments give the same path. Adding, removing or
 * swapping a draw changes the points after it.
 */
import { memoize } from '../../core/memoize';
import { rng } from '../../core/rng';
import { toTenths } from '../../core/rounding';

/** Seeded random numbers for hand-drawn lines. `wander(reach)` gives an offset between -reach and +reach. */
function unsteadyHand(seed: number) {
  const draw = rng(seed);
  return { draw, wander: (reach: number) => (draw() - 0.5) * 2 * reach };
}

const point = (x: number, y: number) => `${toTenths(x)} ${toTenths(y)}`;

/**
 * Distance of the ideal outline from the box's edge. The default jitter of 1.1 just fits into it.
 */
const INSET = 1.2;

/** Points strictly between two corners, about one every 36 px. */
function edgePoints(from: number, to: number): number[] {
  // 100 px make 3 pieces and so 2 points; an edge under 54 px gets none. `from` may exceed `to`,
  // for edges drawn backwards.
  const pieces = Math.max(1, Math.round(Math.abs(to - from) / 36));
  return Array.from({ length: pieces - 1 }, (_, k) => from + ((to - from) * (k + 1)) / pieces);
}

export const roughRectPath = memoize((w: number, h: number, radius: number, seed: number, jitter: number = 1.1) => {
  const { wander } = unsteadyHand(seed);
  const right = w - INSET;
  const bottom = h - INSET;
  // At most half the inner box, so that opposite corners don't overlap: a 20 px square turns a
  // radius of 16 into 8.8.
  const r = Math.max(2, Math.min(radius, (right - INSET) / 2, (bottom - INSET) / 2));
  const near = (edge: number) => edge + wander(jitter);

  const path = [`M${point(near(INSET + r), near(INSET))}`];
  const line = (x: number, y: number) => path.push(`L${point(x, y)}`);
  const curve = (controlX: number, controlY: number, x: number, y: number) =>
    path.push(`Q${point(controlX, controlY)} ${point(x, y)}`);

  // Runs clockwise from the top left. Points wander only across an edge, not along it.
  for (const x of edgePoints(INSET + r, right - r)) line(x, near(INSET));
  line(right - r, near(INSET));
  curve(near(right), near(INSET), near(right), INSET + r);
  for (const y of edgePoints(INSET + r, bottom - r)) line(near(right), y);
  line(near(right), bottom - r);
  curve(near(right), near(bottom), right - r, near(bottom));
  for (const x of edgePoints(right - r, INSET + r)) line(x, near(bottom));
  line(INSET + r, near(bottom));
  curve(near(INSET), near(bottom), near(INSET), bottom - r);
  for (const y of edgePoints(bottom - r, INSET + r)) line(near(INSET), y);
  line(near(INSET), INSET + r);
  // A hand overshoots: the stroke ends 9 px past its own start.
  curve(near(INSET), near(INSET), INSET + r + 9, near(INSET));
  return path.join(' ');
});

export const roughEllipsePath = memoize((w: number, h: number, seed: number, jitter: number = 0.9) => {
  const { draw, wander } = unsteadyHand(seed);
  const start = draw() * 2 * Math.PI;
  const steps = Math.max(22, Math.round((w + h) / 12));
  const points = Array.from({ length: steps + 1 }, (_, i) => {
    // Goes 0.45 radians, about 26°, beyond a full turn, so the stroke overlaps its beginning.
    const angle = start + ((2 * Math.PI + 0.45) * i) / steps;
    // The radius shrinks by 1.6 px along the way, which keeps the overlapping end inside the
    // beginning.
    const drift = wander(jitter / 2) - (i / steps) * 1.6;
    return point(w / 2 + Math.cos(angle) * (w / 2 - 1.8 + drift), h / 2 + Math.sin(angle) * (h / 2 - 1.8 + drift));
  });
  return `M${points.join(' L')}`;
});

export function roughCirclePath(size: number, seed: number, jitter = 0.9): string {
  return roughEllipsePath(size, size, seed, jitter);
}

/** A line across a box that is `w` wide and 6 high. */
export function roughLinePath(w: number, seed: number, jitter = 0.9): string {
  const { draw, wander } = unsteadyHand(seed);
  const pieces = Math.max(2, Math.round(w / 40));
  const path = [`M${point(2 + 3 * draw(), 3 + wander(jitter / 2))}`];
  // Ends at `w - 4`: a width of 80 gives two pieces, ending at 38 and 76. Heights vary around 3,
  // the middle of the box.
  for (let i = 1; i <= pieces; i++) path.push(`L${point(((w - 4) * i) / pieces, 3 + wander(jitter))}`);
  return path.join(' ');
}

/** Ends exactly on its second point, so that figures can join strokes end to end. */
export function roughSegmentPath(x1: number, y1: number, x2: number, y2: number, seed: number, jitter = 1): string {
  const { wander } = unsteadyHand(seed);
  const length = Math.hypot(x2 - x1, y2 - y1);
  const pieces = Math.max(2, Math.round(length / 40));
  // A unit vector across the segment. When both points coincide, dividing by 1 avoids NaN in the
  // path.
  const normalX = -(y2 - y1) / (length || 1);
  const normalY = (x2 - x1) / (length || 1);
  const path = [`M${point(x1, y1)}`];
  for (let i = 1; i <= pieces; i++) {
    // The last point gets no offset, which makes the end exact. A length of 100 bends only at 33.3
    // and 66.7.
    const aside = i < pieces ? wander(jitter) : 0;
    const along = i / pieces;
    path.push(`L${point(x1 + (x2 - x1) * along + normalX * aside, y1 + (y2 - y1) * along + normalY * aside)}`);
  }
  return path.join(' ');
}
