/*
 * Draws one or more series as smoothed lines over a dashed grid, with labels below. Grid, points
 * and labels take their coordinates from one scale, which keeps them aligned. These are units of
 * the viewBox, which the Svg fits to its real size.
 */
import { Fragment } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { theme } from '../../core/theme/engine';
import { Line, Path, Svg } from '../svg';
import { AxisText } from './AxisText';
import { AxisWords } from './AxisWords';
import { areaUnder, dots, lineScale, MARGIN, pointsOf, smooth } from './curve';
import { Figure, spokenSeries } from './Figure';

interface LineSeries {
  /** Read out before its values. */
  label?: string;
  /** One for each label. */
  values: (number | null)[];
  color: string;
  /**
   * A hidden series is neither drawn nor read out.
   */
  hidden?: boolean;
}

interface Props {
  /** Later ones are drawn on top. */
  series: LineSeries[];
  /**
   * Their number sets the horizontal scale, so a series should have a value or null for each.
   */
  labels: string[];
  width?: number;
  height?: number;
  /** The top of the scale. */
  max?: number;
  /** Fills what lies under each line. */
  area?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function LineChart({ series, labels, width = 320, height = 150, max = 100, area = false, style }: Props) {
  const { line, surface } = theme();
  const scale = lineScale({ width, height, max, count: labels.length });
  // Filtered once for both the drawing and the spoken text, so that the two match.
  const shown = series.filter(({ hidden }) => !hidden);

  return (
    <Figure says={spokenSeries(labels, shown)} style={style}>
      <Svg width="100%" height={height} viewBox={`0 0 ${width} ${height}`}>
        {scale.grid.map((value) => {
          // The number is set 4 units lower than its grid line, because SVG places text by its
          // baseline.
          const y = scale.y(value);
          return (
            <Fragment key={value}>
              <Line x1={MARGIN} x2={width - MARGIN} y1={y} y2={y} stroke={line} strokeWidth={1} strokeDasharray="3 4" />
              <AxisText x={20} y={y + 4} anchor="end">
                {`${Math.round(value)}`}
              </AxisText>
            </Fragment>
          );
        })}
        {shown.map(({ values, color }, index) => {
          // The order below matters: the area lies at the back, and the dots come last because
          // their surface-coloured fill has to cover the line.
          const points = pointsOf(values, scale);
          return (
            <Fragment key={index}>
              {area && <Path d={areaUnder(points, scale.baseline)} fill={color} fillOpacity={0.12} />}
              <Path d={smooth(points)} fill="none" stroke={color} strokeWidth={2.6} strokeLinecap="round" />
              <Path d={dots(points, 3.6)} fill={surface} stroke={color} strokeWidth={2.2} />
            </Fragment>
          );
        })}
      </Svg>
      <AxisWords width={width} words={labels.map((text, index) => ({ x: scale.x(index), text }))} />
    </Figure>
  );
}
