/*
 * Pins down the geometry behind the charts: stacked and paired bars, line and area paths, donut
 * arcs and chalk strokes. The helpers take plain values and return coordinates or SVG path
 * strings, so nothing is rendered. The expected numbers follow from the margins, gaps and minimums
 * inside those helpers, so changing one of these means working them out again.
 */
import { circleIn, donutArcs } from './arcs';
import { pairedBars, stackedBars } from './bars';
import { areaUnder, lineScale, pointsOf, smooth } from './curve';
import { hatchLines, leaderDots, TALLY_MARKS, trendLine, trendPoints } from './strokes';

/**
 * For bars, height 146 puts the baseline at 124 and makes one point one unit high, since 146 - 46
 * equals the maximum of 100.
 */
const BOX = { width: 320, height: 146, max: 100 };

describe('bars', () => {
  const alone = (a: number | null, b?: number | null, txt?: string) =>
    stackedBars([{ label: '', a, b, txt }], BOX).slots[0]!;

  it('stand from the right, each in its slot', () => {
    const { barWidth, baseline, slots } = stackedBars(
      [60, 45, 30, 10].map((a) => ({ label: '', a })),
      BOX,
    );
    // Four items get slots of 80. 46 percent of that is 36.8, so the cap of 26 decides the width.
    expect([barWidth, baseline]).toEqual([26, 124]);
    expect(slots.map(({ x }) => x)).toEqual([280, 200, 120, 40]);
  });

  // For 60 and 25, the lower part begins at 124 - 60 = 64, the upper at 124 - 85 + 2 = 41, and the
  // text stands 6 above the unshifted stack, at 33.
  it.each([
    [
      'two parts that overlap by 2',
      alone(60, 25),
      [
        [64, 60],
        [41, 25],
      ],
      '85%',
      33,
    ],
    ['above the scale, unclipped', alone(120), [[4, 120]], '120%', -2],
    ['zero', alone(0), [], '0%', 118],
    ['own text', alone(40, null, '40/100'), [[84, 40]], '40/100', 78],
    ['no value, whatever the upper part holds', alone(null, 30), [], '—', 116],
  ])('stack: %s', (_, slot, bars, text, y) => {
    expect(slot.bars.map((bar) => [bar.y, bar.height])).toEqual(bars);
    expect(slot.value).toEqual({ text, y });
  });

  it('pair up around the middle, with a small value kept visible and none for zero', () => {
    const { barWidth, slots } = pairedBars(
      [
        { label: '', a: 50, b: 1 },
        { label: '', a: 0, b: null },
      ],
      BOX,
    );
    expect(barWidth).toBe(12);
    // The first slot's middle is 240, so the bars start at 240 + 1 and 240 - 1 - 12. The value 1
    // would rise by 1 and is lifted to 4.
    expect(slots[0]!.bars).toEqual([
      { part: 'a', x: 241, y: 74, height: 50 },
      { part: 'b', x: 227, y: 120, height: 4 },
    ]);
    expect(slots[1]).toEqual({ x: 80, tracks: [81, 67], bars: [] });
  });
});

describe('lines', () => {
  // Height 136 again gives one unit per point, now from a baseline of 114.
  const scale = lineScale({ ...BOX, height: 136, count: 3 });

  it('run from the right and join the neighbours of a missing value', () => {
    const points = pointsOf([50, null, 120], scale);
    // The missing value keeps its index, so 120 stands at the left margin and not in the middle.
    // It exceeds the maximum and lands above the box, at 114 - 120 = -6.
    expect(points).toEqual([
      { x: 294, y: 64 },
      { x: 26, y: -6 },
    ]);
    expect(smooth(points)).toBe('M294 64 C160 64 160 -6 26 -6');
    expect(areaUnder(points, scale.baseline)).toBe('M294 64 C160 64 160 -6 26 -6 L26 114 L294 114 Z');
  });

  it('put a single label at the right, with no area under its point', () => {
    const points = pointsOf([100], lineScale({ ...BOX, count: 1 }));
    expect(points).toEqual([{ x: 294, y: 14 }]);
    expect([smooth(points), areaUnder(points, 124)]).toEqual(['M294 14', '']);
  });
});

it('lays the shares of a donut clockwise, each with a gap at its end and a bare stretch for the rest', () => {
  const arcs = donutArcs(
    [
      { v: 25, color: 'red' },
      { v: -5, color: 'blue' },
      { v: 50, color: 'transparent' },
      { v: 25, color: 'green' },
    ],
    400,
  );
  // The negative share counts as 0, so the total is 100 and 25 takes 100 of the 400. The
  // transparent share draws nothing but still moves the start on by 200, which puts green at 300.
  // Each length loses the default gap of 2.
  expect(arcs).toEqual([
    { color: 'red', start: 0, length: 98 },
    { color: 'green', start: 300, length: 98 },
  ]);
  // A total of 0 is replaced by 1, so the shares become 0 and not NaN.
  expect(donutArcs([{ v: 0, color: 'red' }], 400)).toEqual([]);
  expect(circleIn(140, 16).radius).toBe(62);
});

describe('chalk figures', () => {
  it('hatch past both edges of their box', () => {
    // Strokes begin at x = -10, 0 and 10; the next, 20, is no longer below w + h.
    expect(hatchLines(10, 10, 10)).toBe('M-10 10L0 0M0 10L10 0M10 10L20 0');
  });

  it('count ten marks in two gates, the fifth and the tenth across the others', () => {
    // The slice keeps just the starting point of each path, which the roughening leaves exact.
    expect(TALLY_MARKS.map(({ d }) => d.slice(0, d.indexOf('L') - 1))).toEqual([
      'M4 2',
      'M12 2',
      'M20 2',
      'M28 2',
      'M1 16',
      'M52 2',
      'M60 2',
      'M68 2',
      'M76 2',
      'M49 16',
    ]);
  });

  it('draw a trend from the right in one stroke, level at the bottom when nothing changes', () => {
    const points = trendPoints([10, 30, 20], 112, 52);
    expect(points).toEqual([
      { x: 106, y: 46 },
      { x: 56, y: 6 },
      { x: 6, y: 26 },
    ]);
    // `[^M]*` rejects a second move command between the points, which would lift the chalk.
    expect(trendLine(points)).toMatch(/^M106 46 L[^M]* L56 6 L[^M]* L6 26$/);
    // Equal values have a span of 0, replaced by 1, so both land at 52 - 6 = 46.
    expect(trendPoints([5, 5], 112, 52).map(({ y }) => y)).toEqual([46, 46]);
  });

  it('set the dots of a leader a little unevenly, alike after every three', () => {
    const near = leaderDots(34).map(({ x, y }) => [x.toFixed(1), y.toFixed(1)]);
    // Width 34 holds floor(34 / 7) = 4 dots. The x offsets run 0, 0.3, 0.6 and the y offsets 0,
    // 0.6, 0.3 before both repeat.
    expect(near).toEqual([
      ['3.0', '2.7'],
      ['10.3', '3.3'],
      ['17.6', '3.0'],
      ['24.0', '2.7'],
    ]);
  });
});
