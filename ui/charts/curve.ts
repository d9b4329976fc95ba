export interface Point {
  x: number;
  y: number;
}

interface Box {
  width: number;
  height: number;
  max: number;
  /** How many labels share the width. */
  count: number;
}

/** The margin on both sides. The labels of the grid lines stand in the left one. */
export const MARGIN = 26;

export function lineScale({ width, height, max, count }: Box) {
  const top = max || 1;
  const baseline = height - 22;
  return {
    baseline,
    // The first label stands at the right edge.
    x: (index: number) => width - MARGIN - (index * (width - 2 * MARGIN)) / Math.max(1, count - 1),
    y: (value: number) => baseline - (value * (height - 36)) / top,
    grid: [0, top / 2, top],
  };
}

type LineScale = ReturnType<typeof lineScale>;

/** Positions without a value are left out, and the line joins their neighbours. */
export const pointsOf = (values: (number | null)[], { x, y }: LineScale): Point[] =>
  values.flatMap((value, index) => (Number.isFinite(value) ? [{ x: x(index), y: y(value as number) }] : []));

/** A Bézier curve through all points, horizontal at each of them. */
export function smooth(points: Point[]): string {
  return points
    .map(({ x, y }, index) => {
      const from = points[index - 1];
      if (!from) return `M${x} ${y}`;
      const middle = (from.x + x) / 2;
      return `C${middle} ${from.y} ${middle} ${y} ${x} ${y}`;
    })
    .join(' ');
}

/** What lies between the curve and the baseline; nothing under a single point. */
export function areaUnder(points: Point[], baseline: number): string {
  if (points.length < 2) return '';
  return `${smooth(points)} L${points.at(-1)!.x} ${baseline} L${points[0]!.x} ${baseline} Z`;
}

/** One path for all dots: on phones each SVG element is expensive, and a longer path isn't. */
export const dots = (points: Point[], radius: number) =>
  points
    .map(({ x, y }) => {
      const half = `a${radius} ${radius} 0 1 0`;
      return `M${x - radius} ${y}${half} ${2 * radius} 0${half} ${-2 * radius} 0Z`;
    })
    .join('');
