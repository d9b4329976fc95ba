/*
 * Draws percentage series as lines over a fixed grid, tracing the lines first and adding their
 * dots afterwards. The figure measures its width, and only then is the drawing mounted. One plot
 * supplies the coordinates for grid, lines and labels. The animation runs in a component of its
 * own, so that its frames do not render the grid and labels again.
 */
import { Fragment } from 'react';
import { Easing, StyleSheet } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { useLayoutSize } from '../chalk';
import { Line, Path, Svg } from '../svg';
import { AxisText } from './AxisText';
import { dots } from './curve';
import { Figure, spokenSeries } from './Figure';
import { typography } from './palette';
import { PERCENTS, type Plot, plotOf, runsOf, shownLabels, strokeOf } from './percentLines';
import { useGrow } from './useGrow';

interface Series {
  key: string;
  /** Read out before its values. */
  label?: string;
  color: string;
  /** A percentage for each label, or none. */
  data: (number | null)[];
}

interface Props {
  xLabels: string[];
  /** Later ones are drawn on top. */
  series: Series[];
  height?: number;
}

/**
 * Fixed, so that a label can be centred by starting half of it before its point: at x 200 it
 * starts at 170.
 */
const LABEL_WIDTH = 60;

/** Percentages over time, the earliest at the right. */
export function PercentLineChart({ xLabels, series, height = 220 }: Props) {
  const [size, measured] = useLayoutSize();
  // Built from the props alone, so the text is there before the width is known.
  const says = spokenSeries(
    xLabels,
    series.map(({ label, data }) => ({ label, values: data })),
  );
  return (
    <Figure says={says} {...measured} style={{ height }}>
      {size && <Drawing xLabels={xLabels} series={series} width={size.w} height={height} />}
    </Figure>
  );
}

function Drawing({ xLabels, series, width, height }: Required<Props> & { width: number }) {
  const { line, ink2 } = theme();
  // The Svg has no viewBox, so its units are those of the layout. That is why the Text labels
  // outside it can use the same plot and still line up with the points.
  const plot = plotOf(width, height, xLabels.length);
  return (
    <>
      <Svg width={width} height={height}>
        {PERCENTS.map((value) => (
          <Fragment key={value}>
            <Line x1={plot.left} x2={plot.right} y1={plot.y(value)} y2={plot.y(value)} stroke={line} strokeWidth={1} />
            <AxisText x={plot.left - 6} y={plot.y(value) + 3} anchor="end" size={9} color={ink2}>
              {`${value}`}
            </AxisText>
          </Fragment>
        ))}
        <TracedLines series={series} plot={plot} width={width} />
      </Svg>
      {shownLabels(xLabels).map(({ label, index }) => (
        <Text
          key={index}
          numberOfLines={1}
          style={[styles.label, { start: plot.x(index) - LABEL_WIDTH / 2, color: ink2 }]}
        >
          {label}
        </Text>
      ))}
    </>
  );
}

/**
 * Also the delay of the dots, so that they begin when the lines are complete. The whole animation
 * takes 750 + 260 = 1010 ms.
 */
const TRACING_MS = 750;
const fading = Easing.out(Easing.quad);

/** Animates the lines and then fades in their dots. New values of the same lines appear without animation. */
function TracedLines({ series, plot, width }: { series: Series[]; plot: Plot; width: number }) {
  // Holds the width and the keys in their order, but no data. Another width or another set of
  // lines therefore changes it, while new values do not.
  const shown = [width, ...series.map(({ key }) => key)].join('|');
  const traced = useGrow(shown, { duration: TRACING_MS });
  const dotted = useGrow(shown, { duration: 260, delay: TRACING_MS, easing: fading });
  return series.map(({ key, color, data }) => {
    // A list of point lists, each stroked as a path of its own. They are flattened for the dots,
    // which share one path.
    const runs = runsOf(data, plot);
    return (
      <Fragment key={key}>
        {runs.map((run, index) => {
          // One dash as long as the run is shifted by the part still to be traced. With a length
          // of 200 and traced at 0.25 the offset is 150, so the first 50 are visible.
          const { path, length } = strokeOf(run);
          return (
            <Path
              key={index}
              d={path}
              fill="none"
              stroke={color}
              strokeWidth={2}
              strokeLinecap="round"
              strokeLinejoin="round"
              strokeDasharray={[length, length]}
              strokeDashoffset={length * (1 - traced)}
            />
          );
        })}
        <Path d={dots(runs.flat(), 3)} fill={color} fillOpacity={dotted} />
      </Fragment>
    );
  });
}

const styles = StyleSheet.create({
  // The chart is laid out left to right, but the labels are Arabic text.
  label: {
    ...typography.caption,
    position: 'absolute',
    bottom: 4,
    width: LABEL_WIDTH,
    fontSize: 11,
    textAlign: 'center',
    writingDirection: 'rtl',
  },
});
