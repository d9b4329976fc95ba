export interface DonutSegment {
  v: number;
  /** A colour, or "transparent" for a share that stays empty. */
  color: string;
}

export interface Arc {
  color: string;
  /** Both are lengths along the circle, clockwise from twelve o'clock. */
  start: number;
  length: number;
}

/** The circle whose stroke just fits into `size`. */
export function circleIn(size: number, stroke: number) {
  const radius = (size - stroke) / 2;
  return { radius, circumference: 2 * Math.PI * radius };
}

interface Cut {
  /** Between two arcs. */
  gap?: number;
  /** The minimum length of an arc, for shares smaller than the gap. */
  least?: number;
}

export function donutArcs(segs: DonutSegment[], circumference: number, { gap = 2, least = 0 }: Cut = {}): Arc[] {
  const amounts = segs.map(({ v }) => (v > 0 ? v : 0));
  const total = amounts.reduce((sum, amount) => sum + amount, 0) || 1;
  let start = 0;
  return segs.flatMap(({ color }, index) => {
    const share = (circumference * amounts[index]!) / total;
    const arc = { color, start, length: Math.max(least, share - gap) };
    start += share;
    return share === 0 || color === 'transparent' ? [] : [arc];
  });
}
