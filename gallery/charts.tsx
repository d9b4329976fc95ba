/*
 * Shows the bar, line, donut and ring charts with ordinary data and with the data that tends to
 * break charts: gaps, zeros, a single point, empty lists and values beyond the range. Colours come
 * from the theme on each render, and the numbers are fixed, so two looks of the page can be
 * compared directly.
 */
import { Text } from '../core/text/Text';
import { theme } from '../core/theme/engine';
import { BarsChart, Donut, Hero, HeroText, LineChart, Ring } from '../ui';
import { Shown } from './Shown';

/**
 * Five labels, matching the five values in each series drawn with them; a null keeps its place, so
 * the later values stay under their months.
 */
const MONTHS = ['أيلول', 'تشرين', 'كانون', 'شباط', 'آذار'];
/**
 * The numbers 0 to 29, from which both the labels and the values of the long line are made.
 */
const DAYS = Array.from({ length: 30 }, (_, day) => day);

export default function ChartsPage() {
  const { primary, accent, success, danger, warning, ink, onPrimary } = theme();
  // In the long line only each fifth day gets a label, and the others get an empty one to keep the
  // count equal: day 0 gives 1, day 5 gives 6, day 25 gives 26. Its values swing around 55 by at
  // most 35, so they stay between 20 and 90. The donut with a text in the middle fills its circle
  // with a transparent segment, 74 + 26 = 100, whereas the first one adds up to 97. A single
  // segment of 5 and one of 0 show what happens without a rest.
  return (
    <>
      <Shown name="BarsChart: stacked, without a value, zero, own text">
        <BarsChart
          data={[
            { label: 'رياضيات', a: 60, b: 25 },
            { label: 'علوم', a: 45 },
            { label: 'تاريخ', a: null, b: 30 },
            { label: 'رسم', a: 0 },
            { label: 'لغة', a: 30, b: 10, txt: '40/100' },
          ]}
        />
      </Shown>
      <Shown name="BarsChart: grouped, zero, small value">
        <BarsChart
          grouped
          max={30}
          data={[
            { label: 'السابع', a: 28, b: 2 },
            { label: 'الثامن', a: 30, b: 0 },
            { label: 'التاسع', a: 0.2, b: 12 },
          ]}
        />
      </Shown>
      <Shown name="BarsChart: one, long label, empty">
        <BarsChart data={[{ label: 'التربية الدينية والأخلاقية للصف الثالث الثانوي', a: 72 }]} />
        <BarsChart data={[]} height={60} />
      </Shown>
      <Shown name="LineChart: two lines, a gap, with area">
        <LineChart
          area
          height={170}
          labels={MONTHS}
          series={[
            { values: [62, 70, null, 81, 94], color: primary },
            { values: [80, 74, 69, 72, 60], color: accent },
          ]}
        />
      </Shown>
      <Shown name="LineChart: 30 points">
        <LineChart
          labels={DAYS.map((day) => (day % 5 === 0 ? `${day + 1}` : ''))}
          series={[{ values: DAYS.map((day) => 55 + 35 * Math.sin(day / 3)), color: success }]}
        />
      </Shown>
      <Shown name="LineChart: one value, zeros, no value">
        <LineChart area labels={['أيلول']} series={[{ values: [88], color: primary }]} />
        <LineChart labels={MONTHS} series={[{ values: [0, 0, 0, 0, 0], color: danger }]} />
        <LineChart labels={MONTHS} series={[{ values: [null, null, null, null, null], color: primary }]} />
      </Shown>
      <Shown name="Donut: by status, with a rest, one, zeros" row>
        <Donut
          size={132}
          stroke={15}
          segs={[
            { v: 82, color: success },
            { v: 9, color: danger },
            { v: 6, color: warning },
          ]}
        />
        <Donut
          size={118}
          stroke={14}
          segs={[
            { v: 74, color: primary },
            { v: 26, color: 'transparent' },
          ]}
        >
          <Text style={{ fontSize: 22, fontWeight: '700', color: ink }}>74%</Text>
        </Donut>
        <Donut size={80} stroke={10} segs={[{ v: 5, color: accent }]} />
        <Donut size={80} stroke={10} segs={[{ v: 0, color: accent }]} />
      </Shown>
      <Shown name="Ring: 0, 3, 60, 150" row>
        {[0, 3, 60, 150].map((pct) => (
          <Ring key={pct} pct={pct} />
        ))}
      </Shown>
      <Hero>
        <Ring pct={45} size={74} color={onPrimary} track="rgba(255,255,255,0.25)">
          <HeroText style={{ fontWeight: '700' }}>45%</HeroText>
        </Ring>
      </Hero>
    </>
  );
}
