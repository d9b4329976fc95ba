/*
 * Draws a column chart with up to two values per item, stacked or side by side. The layout
 * function chosen by grouped works out the coordinates, and the component turns them into tracks,
 * bars and texts. Slots and data are matched by index, so the layout has to return one slot per
 * item in the same order.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { theme } from '../../core/theme/engine';
import { G, Rect, Svg } from '../svg';
import { AxisText } from './AxisText';
import { AxisWords } from './AxisWords';
import { NO_VALUE, pairedBars, stackedBars, TRACK_TOP, valueText, type BarItem } from './bars';
import { Figure, joinSpoken, spokenNumber } from './Figure';
import { useGrow } from './useGrow';

interface Props {
  data: BarItem[];
  width?: number;
  height?: number;
  /** The value that fills the height. */
  max?: number;
  /** Shows the two values side by side instead of stacked. */
  grouped?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function BarsChart({ data, width = 320, height = 150, max = 100, grouped = false, style }: Props) {
  const { primary, primarySoft, secondary, success, danger, line } = theme();
  const layOut = grouped ? pairedBars : stackedBars;
  const { barWidth, baseline, slots } = layOut(data, { width, height, max });
  // Each bar from the layout names its part, a or b, which looks up its colour here.
  const fill = grouped ? { a: success, b: danger } : { a: primary, b: secondary };
  const track = grouped ? { fill: line, opacity: 0.6 } : { fill: primarySoft };
  // Shared by tracks and bars, so that a bar covers the full width of its track.
  const shape = { width: barWidth, rx: barWidth / 2 };

  return (
    <Figure
      says={joinSpoken(data.map((item) => `${item.label} ${grouped ? pairText(item) : valueText(item)}`))}
      style={style}
    >
      <Svg width="100%" height={height} viewBox={`0 0 ${width} ${height}`}>
        {slots.flatMap(({ tracks }) =>
          tracks.map((x) => <Rect key={x} x={x} y={TRACK_TOP} height={baseline - TRACK_TOP} {...shape} {...track} />),
        )}
        <Appearing shown={JSON.stringify([data, max])}>
          {slots.flatMap(({ bars }) =>
            bars.map(({ part, ...place }) => (
              <Rect key={`${place.x}${part}`} {...place} {...shape} fill={fill[part]} />
            )),
          )}
        </Appearing>
        {slots.map(
          ({ x, value }, index) =>
            value && (
              <AxisText key={x} x={x} y={value.y} strong={data[index]!.a != null}>
                {value.text}
              </AxisText>
            ),
        )}
      </Svg>
      <AxisWords width={width} words={slots.map(({ x }, index) => ({ x, text: data[index]!.label }))} />
    </Figure>
  );
}

/**
 * A missing value keeps its place, so that a listener knows which of the two is absent. A 0 counts
 * as a value and is read out.
 */
const pairText = ({ a, b }: BarItem) =>
  [a, b].map((value) => (value == null ? NO_VALUE : spokenNumber(value))).join(' / ');

/**
 * The hook sits in a component of its own, so that the animation does not render the whole chart
 * again. The key is JSON text because it stays equal when a new array holds the same values.
 */
function Appearing({ shown, children }: { shown: string; children: ReactNode }) {
  return <G opacity={useGrow(shown)}>{children}</G>;
}
