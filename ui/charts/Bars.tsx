/*
 * Draws bars from percentages and amounts: an animated horizontal bar, a stacked column, a
 * labelled list of bars and a still bar for a rate. The list takes each row's colour from its
 * band, whereas the rate bar derives its colour from the value itself. The stacked column scales
 * plain amounts by a maximum from the caller, so neighbouring columns can be compared only if they
 * get the same one.
 */
import { Animated, Easing, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { pct, rateStatus } from '../../core/figures';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { clampPercent, ProgressBar } from '../board';
import { useGlide } from '../chalk';
import { edgedFill, edgeOf, spacing, type Status, STATUS_COLOR, typography } from './palette';

interface GrowBarHProps {
  /**
   * Null is drawn as 0, so the bar alone cannot tell a missing percentage from a real zero.
   */
  percent: number | null;
  color: string;
  trackStyle?: StyleProp<ViewStyle>;
  height?: number;
}

/** A bar that animates from 0 to its percentage, and then to each new one. */
export const GrowBarH = ({ percent, color, trackStyle, height = 8 }: GrowBarHProps) => (
  <ProgressBar pct={percent ?? 0} color={color} edge={edgeOf(color)} height={height} radius={2} style={trackStyle} />
);

interface GrowBarStackProps {
  /** From bottom to top. */
  segments: { key: string; value: number; color: string }[];
  /** The total that fills the chart's height. */
  maxTotal: number;
  height?: number;
  width?: number;
  /** Lets neighbouring columns grow one after the other. */
  delay?: number;
}

/**
 * Starts fast and slows down towards the final height. It is created once, so each render hands
 * useGlide the same function.
 */
const easing = Easing.out(Easing.cubic);

export function GrowBarStack({ segments, maxTotal, height = 96, width = 26, delay = 0 }: GrowBarStackProps) {
  // The sum sets the column's height, and flex then divides that height among the segments. Values
  // 3 and 1 with a maxTotal of 8 and a height of 96 give a column 48 high, shared 3 to 1.
  const total = segments.reduce((sum, { value }) => sum + value, 0);
  // A maxTotal of 0 gives height 0 instead of a division by zero. The result is not capped, so
  // maxTotal has to be at least the largest total of the columns.
  const grown = useGlide(maxTotal > 0 ? (total / maxTotal) * height : 0, { duration: 620, delay, easing, from: 0 });
  return (
    <View style={[styles.stand, { height }]}>
      <Animated.View style={[styles.stack, { width, height: grown }]}>
        {segments.map(
          ({ key, value, color }) => value > 0 && <View key={key} style={[{ flex: value }, edgedFill(color)]} />,
        )}
      </Animated.View>
    </View>
  );
}

interface BarChartProps {
  /**
   * The band alone picks the colour and is not compared with the value. Keys must be unique among
   * the rows.
   */
  data: { key: string; label: string; value: number | null; band: Status; caption?: string }[];
}

export function BarChart({ data }: BarChartProps) {
  const { ink, ink2 } = theme();
  return (
    <View style={styles.bars}>
      {data.map(({ key, label, value, band, caption }) => (
        <View key={key} style={styles.bar}>
          <View style={styles.head}>
            <Text numberOfLines={1} style={[styles.label, { color: ink }]}>
              {label}
            </Text>
            <Text style={[styles.value, { color: ink }]}>{pct(value)}</Text>
          </View>
          <GrowBarH percent={value} color={STATUS_COLOR[band]} />
          {!!caption && <Text style={[typography.caption, { color: ink2 }]}>{caption}</Text>}
        </View>
      ))}
    </View>
  );
}

export const rateFill = clampPercent;

/** An attendance rate, in the colour of its status. */
export function RateBar({ value }: { value?: number | null }) {
  const { line } = theme();
  // Clamped once for both the width and the announced value, so that the two agree. The colour is
  // looked up from the raw value.
  const filled = rateFill(value);
  return (
    <View
      role="progressbar"
      aria-label="نسبة الحضور"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(filled)}
      style={[styles.rate, { backgroundColor: line, borderColor: line }]}
    >
      {filled > 0 && (
        <View style={[styles.filled, { width: `${filled}%`, backgroundColor: STATUS_COLOR[rateStatus(value)] }]} />
      )}
    </View>
  );
}

/**
 * In the stack, column-reverse puts the first segment at the bottom. In the stand, flex-end keeps
 * the column's foot in place while its height grows.
 */
const styles = StyleSheet.create({
  stand: { justifyContent: 'flex-end' },
  stack: { flexDirection: 'column-reverse', borderRadius: 2, overflow: 'hidden' },
  bars: { gap: spacing.md },
  bar: { gap: spacing.xs },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing.sm },
  label: { ...typography.body, flexShrink: 1, fontWeight: '600' },
  value: { ...typography.body, fontWeight: '800' },
  rate: { flexDirection: 'row', height: 14, borderWidth: 1, borderRadius: 999, overflow: 'hidden' },
  filled: { borderRadius: 999 },
});
