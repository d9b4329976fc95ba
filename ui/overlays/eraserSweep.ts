import { toTenths } from '../../core/rounding';
import type { Frame } from './motion';

export const ERASER = { width: 56, height: 24 };

const ROWS = 3;
const ROW_DISTANCE = 24;
const STEPS = 16;
const ARC_LIFT = 20;
const LARGEST_TILT = 12;

/** Where the eraser's top left corner is at the moment `at` of the sweep, counted from the window's left and top. */
type PathPoint = Required<Pick<Frame, 'at' | 'x' | 'y' | 'tilt'>>;

/** Three rows in a zigzag; the block lifts in the middle of each, and drops to the next row's line. */
export function buildPath(width: number, height: number): PathPoint[] {
  const left = 0.24 * width;
  const right = 0.76 * width - ERASER.width;
  const top = 0.42 * height;
  const pointAt = (row: number, step: number): PathPoint => {
    const along = step / STEPS;
    const eased = (1 - Math.cos(Math.PI * along)) / 2;
    const toLeft = row % 2 === 0;
    return {
      at: (row + along) / ROWS,
      x: toLeft ? right - eased * (right - left) : left + eased * (right - left),
      y: top + ROW_DISTANCE * (row + eased) - ARC_LIFT * Math.sin(Math.PI * eased),
      tilt: (toLeft ? 1 : -1) * LARGEST_TILT * Math.cos(Math.PI * eased),
    };
  };
  const steps = Array.from({ length: ROWS * STEPS + 1 }, (_, n) => n);
  return steps.map((n) => (n === 0 ? pointAt(0, 0) : pointAt(Math.ceil(n / STEPS) - 1, ((n - 1) % STEPS) + 1)));
}

/** The block follows the path with the tremor of a hand that presses on. */
export const blockFrames = (path: readonly PathPoint[]): Frame[] =>
  path.map((point, n) => ({
    ...point,
    y: point.y + (n % 2 ? 0 : n % 4 ? 1 : -1),
    tilt: toTenths(point.tilt),
  }));

/** One wiped blob for every second point, a little larger than the block that passes over it. */
export const trailFrames = (path: readonly PathPoint[]): Frame[][] =>
  path
    .filter((_, n) => n % 2 === 0)
    .map(({ at, x, y }) => {
      const place = { x: x - 4, y: y - 2 };
      return [
        { at: 0, ...place, opacity: 0 },
        { at: Math.max(at - 0.02, 0.0001), ...place, opacity: 0 },
        { at: Math.min(at + 0.02, 1), ...place, opacity: 0.55 },
        { at: 1, ...place, opacity: 0.55 },
      ];
    });

/** Three specks a row, let go as the block passes; they fall until the sweep ends but are gone before. */
export function dustFrames(path: readonly PathPoint[]): Frame[][] {
  const specks = Array.from({ length: ROWS * 3 }, (_, n) => n);
  return specks.map((n) => {
    const release = path[Math.floor(n / 3) * STEPS + 4 * ((n % 3) + 1)]!;
    const x = release.x + 22;
    const from = release.y + 22;
    const to = release.y + 38 + 5 * (n % 3);
    const gone = Math.min(release.at + 0.2, 1);
    const fallen = (gone - release.at) / (1 - release.at);
    return [
      { at: 0, x, y: from, opacity: 0 },
      { at: release.at, x, y: from, opacity: 0.75 },
      { at: gone, x, y: from + fallen * (to - from), opacity: 0 },
      { at: 1, x, y: to, opacity: 0 },
    ];
  });
}
