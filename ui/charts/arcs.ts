export interface DonutSegment {
  v: number;
  /** A colour, or "transparent" for a share that stays empty. */
  color: string;
}

export interface Arc {
  color: string;
  /** Both along the circle, from twelve o'clock clockwise. */
  start: number;
  length: number;
}

/** The circle that a stroke is drawn on so that it just fits into the size. */
export function circleIn(size: number, stroke: number) {
  const radius = (size - stroke) / 2;
  return { radius, circumference: 2 * Math.PI * radius };
}

export function donutArcs(segs: DonutSegment[], circumference: number): Arc[] {
  const amounts = segs.map(({ v }) => (v > 0 ? v : 0));
  const total = amounts.reduce((sum, amount) => sum + amount, 0) || 1;
  let start = 0;
  return segs.flatMap(({ color }, index) => {
    const share = (circumference * amounts[index]!) / total;
    const arc = { color, start, length: Math.max(0, share - 2) };
    start += share;
    return share === 0 || color === 'transparent' ? [] : [arc];
  });
}
