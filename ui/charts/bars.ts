export interface BarItem {
  label: string;
  /** The lower part of a stacked bar, or the right bar of a pair. */
  a: number | null;
  /** The upper part, or the left bar. */
  b?: number | null;
  /** Stands above a stacked bar in place of its percentage. */
  txt?: string;
}

interface Box {
  width: number;
  height: number;
  max: number;
}

interface Bar {
  part: 'a' | 'b';
  x: number;
  y: number;
  height: number;
}

interface Slot {
  /** The middle of the slot. */
  x: number;
  /** Where its tracks begin. */
  tracks: number[];
  bars: Bar[];
  value?: { text: string; y: number };
}

interface BarsLayout {
  barWidth: number;
  baseline: number;
  slots: Slot[];
}

export const TRACK_TOP = 20;

/** What stands where a value is missing. */
export const NO_VALUE = '—';

export const percentText = (pct: number | null | undefined) =>
  Number.isFinite(pct) ? `${Math.round(pct!)}%` : NO_VALUE;

export const valueText = ({ a, b, txt }: BarItem) => (a == null ? NO_VALUE : (txt ?? percentText(a + (b ?? 0))));

function scaleOf({ width, height, max }: Box, count: number) {
  const slot = width / Math.max(1, count);
  return {
    slot,
    baseline: height - 22,
    // The first item stands at the right edge.
    middle: (index: number) => width - slot * (index + 0.5),
    rise: (value: number | null | undefined) => ((height - 46) * (value ?? 0)) / (max || 1),
  };
}

export function stackedBars(data: BarItem[], box: Box): BarsLayout {
  const { slot, baseline, middle, rise } = scaleOf(box, data.length);
  const barWidth = Math.min(26, slot * 0.46);
  const slots = data.map((item, index): Slot => {
    const x = middle(index);
    const start = x - barWidth / 2;
    const shared = { x, tracks: [start] };
    if (item.a == null) return { ...shared, bars: [], value: { text: NO_VALUE, y: baseline - 8 } };
    const a = Math.max(0, rise(item.a));
    const b = Math.max(0, rise(item.b));
    const bars: Bar[] = [
      { part: 'a', x: start, y: baseline - a, height: a },
      // The rounded ends of the two parts overlap, so that no gap shows between them.
      { part: 'b', x: start, y: baseline - a - b + 2, height: b },
    ];
    return {
      ...shared,
      bars: bars.filter(({ height }) => height > 0),
      value: { text: valueText(item), y: baseline - a - b - 6 },
    };
  });
  return { barWidth, baseline, slots };
}

export function pairedBars(data: BarItem[], box: Box): BarsLayout {
  const { slot, baseline, middle, rise } = scaleOf(box, data.length);
  const barWidth = Math.min(12, slot * 0.26);
  const slots = data.map((item, index): Slot => {
    const x = middle(index);
    const starts = { a: x + 1, b: x - 1 - barWidth };
    const bars = (['a', 'b'] as const).flatMap((part): Bar[] => {
      if (!item[part]) return [];
      // A value too small to see would look like none.
      const height = Math.max(4, rise(item[part]));
      return [{ part, x: starts[part], y: baseline - height, height }];
    });
    return { x, tracks: [starts.a, starts.b], bars };
  });
  return { barWidth, baseline, slots };
}
