/** The room around a line chart's plot, for the labels of both axes. */
const LEFT = 34;
const RIGHT = 30;
const TOP = 10;
const BOTTOM = 28;

/** More labels than these would run into each other. */
const MOST_LABELS = 6;

export const PERCENTS = [0, 25, 50, 75, 100];

interface Point {
  x: number;
  y: number;
}

export interface Run {
  path: string;
  length: number;
}

/** Coordinates of a plot with a percentage scale, whose first label is at the right. */
export function plotOf(width: number, height: number, count: number) {
  const plotWidth = Math.max(0, width - LEFT - RIGHT);
  const plotHeight = Math.max(0, height - TOP - BOTTOM);
  return {
    left: LEFT,
    right: width - RIGHT,
    x: (index: number) => LEFT + (count > 1 ? plotWidth * (1 - index / (count - 1)) : plotWidth / 2),
    y: (value: number) => TOP + (1 - value / 100) * plotHeight,
  };
}

export type Plot = ReturnType<typeof plotOf>;

/** Every n-th label, so that they don't overlap, with its index. */
export function shownLabels(labels: readonly string[]) {
  const step = Math.max(1, Math.ceil(labels.length / MOST_LABELS));
  return labels.map((label, index) => ({ label, index })).filter(({ index }) => index % step === 0);
}

/** The points of a line, split into runs where values are missing. */
export function runsOf(values: readonly (number | null)[], { x, y }: Plot): Point[][] {
  const runs: Point[][] = [[]];
  values.forEach((value, index) => {
    if (value === null) runs.push([]);
    else runs.at(-1)!.push({ x: x(index), y: y(value) });
  });
  return runs.filter((run) => run.length > 0);
}

/** A run as a polyline, with its length for the drawing animation. */
export function strokeOf(run: readonly Point[]): Run {
  const lengths = run.slice(1).map(({ x, y }, index) => Math.hypot(x - run[index]!.x, y - run[index]!.y));
  return {
    path: run.map(({ x, y }, index) => `${index ? 'L' : 'M'}${x} ${y}`).join(' '),
    length: Math.max(
      1,
      lengths.reduce((sum, length) => sum + length, 0),
    ),
  };
}
