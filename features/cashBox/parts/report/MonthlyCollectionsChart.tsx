/*
 * Draws one bar per month over four horizontal rules, with the amount written above the highest.
 * Bar heights are fractions of `peak`, which comes from the caller along with the months. One
 * animated value, running from 0 to 1, drives all bars, so they grow together. In a narrow column
 * every second month name drops to a lower line.
 */
import { Animated, StyleSheet, View } from 'react-native';

import { formatMoney, formatMoneyMicro } from '../../../../core/money';
import { LEVANT_MONTHS, LEVANT_MONTHS_SHORT } from '../../../../core/months';
import { readable, theme } from '../../../../core/theme/engine';
import { Text } from '../../../../ui';
import { CHART_PALETTE, edgedFill } from '../../../../ui/charts/palette';
import { useColumnWidth } from '../../../../ui/money';
import type { MonthlyCollections } from '../../records';
import { useRise } from '../useRise';

/**
 * Height of a bar that reaches `peak`, and of the grid behind it.
 */
const PLOT_HEIGHT = 132;
/**
 * Keeps a very small amount visible, so that it can be told from a month with nothing.
 */
const LEAST_BAR = 3;
/** The height of the month names under the bars. */
const NAMES_HEIGHT = 15;
/** From this column width on, all month names fit on one line. */
const WIDE = 430;

interface Props extends Pick<MonthlyCollections, 'months' | 'peak'> {
  /** 1 to 12. */
  highlightMonth: number;
}

/** Fees collected in each month of the year, with the current month in gold. */
export function MonthlyCollectionsChart({ months, peak, highlightMonth }: Props) {
  // The key is built from the contents, so a new array with the same figures gives the same key.
  const rise = useRise(JSON.stringify(months), 620);
  const { line, ink2 } = theme();
  // Even months are then moved down by 10, and the chart gets a bottom margin of 10 to make room
  // for them.
  const isNarrow = useColumnWidth() < WIDE;
  return (
    <View style={isNarrow && styles.narrow}>
      <View style={styles.grid}>
        {[0, 1, 2, 3].map((row) => (
          <View key={row} style={[styles.rule, { backgroundColor: line }]} />
        ))}
      </View>
      <View style={styles.columns}>
        {months.map(({ month, collected }) => (
          <Column
            key={month}
            month={month}
            collected={collected}
            peak={peak}
            isNow={month === highlightMonth}
            isLow={isNarrow && month % 2 === 0}
            rise={rise}
          />
        ))}
      </View>
      {peak === 0 && <Text style={[styles.none, { color: ink2 }]}>لا تحصيل مسجَّل في هذه السنة بعد.</Text>}
    </View>
  );
}

interface ColumnProps {
  /**
   * Counts from 1, hence the `- 1` when looking up names.
   */
  month: number;
  collected: number;
  peak: number;
  isNow: boolean;
  /** Moves the month's name to a second line, so that it doesn't overlap its neighbours. */
  isLow: boolean;
  rise: Animated.Value;
}

function Column({ month, collected, peak, isNow, isLow, rise }: ColumnProps) {
  // Months that tie for the peak all get the figure above them. Without the check for zero, each
  // month of an empty year would count as a peak.
  const isPeak = peak > 0 && collected === peak;
  // With a peak of 12000, a month of 3000 gets 33 of the 132; one of 100 would get 1.1 and is
  // raised to 3; one of 0 stays at 0. `peak || 1` avoids 0 / 0, which would make the height NaN.
  // The current month's colour takes precedence over that of the peak.
  const height = Math.max(collected > 0 ? LEAST_BAR : 0, (collected / (peak || 1)) * PLOT_HEIGHT);
  const { amber, navy, sky } = CHART_PALETTE;
  return (
    <View role="img" aria-label={`${LEVANT_MONTHS[month - 1]}: ${formatMoney(collected)}`} style={styles.column}>
      {isPeak && (
        <View style={styles.wide}>
          <Text numberOfLines={1} maxFontSizeMultiplier={1} style={[styles.peak, { color: theme().primaryText }]}>
            {formatMoneyMicro(collected)}
          </Text>
        </View>
      )}
      <View style={styles.area}>
        <Animated.View
          style={[
            styles.bar,
            height > 0 && edgedFill(isNow ? amber : isPeak ? navy : sky),
            { height: rise.interpolate({ inputRange: [0, 1], outputRange: [0, height] }) },
          ]}
        />
      </View>
      <View style={styles.wide}>
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={1}
          style={[
            styles.name,
            { color: isNow ? readable('#b45309') : theme().ink2 },
            isNow && styles.now,
            isLow && styles.low,
          ]}
        >
          {LEVANT_MONTHS_SHORT[month - 1]}
        </Text>
      </View>
    </View>
  );
}

/**
 * `NAMES_HEIGHT` matches the name's line height of 12 plus the column's gap of 3, which puts the
 * lowest rule at the foot of the bars. The names don't scale with the system's font size, so this
 * sum holds; change the three values together.
 */
const styles = StyleSheet.create({
  grid: {
    position: 'absolute',
    start: 0,
    end: 0,
    bottom: NAMES_HEIGHT,
    height: PLOT_HEIGHT,
    justifyContent: 'space-between',
    pointerEvents: 'none',
  },
  rule: { height: StyleSheet.hairlineWidth },
  columns: { flexDirection: 'row', alignItems: 'flex-end', gap: 5 },
  column: { flex: 1, minWidth: 0, alignItems: 'center', gap: 3 },
  // Wider than its column: longer names may overflow into the space beside shorter ones.
  wide: { width: 60, alignItems: 'center' },
  peak: { fontSize: 10, fontWeight: '700' },
  area: { alignSelf: 'stretch', height: PLOT_HEIGHT, alignItems: 'center', justifyContent: 'flex-end' },
  bar: { width: '100%', maxWidth: 22, borderTopStartRadius: 5, borderTopEndRadius: 5 },
  name: { fontSize: 9, lineHeight: 12 },
  now: { fontWeight: '700' },
  low: { transform: [{ translateY: 10 }] },
  narrow: { marginBottom: 10 },
  none: { fontSize: 12.5, textAlign: 'center', paddingTop: 8 },
});
