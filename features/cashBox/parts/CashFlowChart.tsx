/*
 * Draws income and expenses per day around a common axis, in columns that can be tapped to pick a
 * day. CashFlowChart works out one scale, one column width and one animation value and hands them
 * to each Column, so the bars can be compared and grow together. The picked day belongs to the
 * parent: a tap only reports the new choice through onSelect. When the columns need more room than
 * there is, the row scrolls.
 */
import { useRef } from 'react';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';

import { formatDate, type YmdDate } from '../../../core/dates';
import { formatMoney, formatMoneyMicro } from '../../../core/money';
import { LeftToRight } from '../../../core/platform/LeftToRight';
import { colors, font, Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { Swatch } from '../../../ui/charts/Legends';
import { CHART_PALETTE } from '../../../ui/charts/palette';
import type { CashDay } from '../records';
import { useRise } from './useRise';

/**
 * The height of each half and also of the tallest bar, so the axis stays at the same level
 * whatever the amounts are.
 */
const HALF = 54;
const LEAST_BAR = 3;
const GAP = 4;
/**
 * The lower limit keeps columns wide enough to tap and makes long periods scroll: 31 columns of 26
 * with gaps of 4 need 926. The upper limit stops a few days from being stretched over the full
 * width.
 */
const COLUMN = { least: 26, most: 48 };

/**
 * Leaves out net, which the chart doesn't draw.
 */
type Day = Pick<CashDay, 'date' | 'in' | 'out' | 'count'>;

interface Props {
  days: readonly Day[];
  selected?: YmdDate;
  /**
   * Called with undefined when the picked day is tapped again, which clears the selection.
   */
  onSelect?: (day: YmdDate | undefined) => void;
  /** The width of the whole chart. */
  availableWidth?: number;
}

/**
 * Shares out what is left after the gaps, of which there is one fewer than there are days: 10 days
 * in 400 give (400 - 36) / 10, rounded down to 36. Without a known width the share is 0 or less,
 * so the lower limit applies.
 */
export function columnWidth(days: number, availableWidth: number) {
  const share = Math.floor((availableWidth - GAP * (days - 1)) / days);
  return Math.min(COLUMN.most, Math.max(COLUMN.least, share));
}

/** Small amounts get a minimum height, so that their bars stay visible. */
export const barHeight = (amount: number, peak: number) =>
  amount > 0 ? Math.max(LEAST_BAR, (amount / peak) * HALF) : 0;

/** A bar chart with each day's income above the axis and its expenses below it. */
export function CashFlowChart({ days, selected, onSelect, availableWidth = 0 }: Props) {
  // The text of the days serves as the key, so a new array with the same content gives the same
  // key, while changed figures give a new one.
  const rise = useRise(JSON.stringify(days), 560);
  // Used to return to offset 0, where the newest day is, whenever the content's size changes, for
  // example after switching to a longer period.
  const scroller = useRef<ScrollView>(null);
  // Income and expenses share this peak, so bars above and below the axis have the same scale. The
  // minimum of 1 avoids dividing by zero when no day has an amount.
  const peak = Math.max(1, ...days.flatMap((day) => [day.in, day.out]));
  const width = columnWidth(days.length, availableWidth);
  const { ink2 } = theme();
  return (
    <View style={styles.chart}>
      {/* The days are reversed inside a left-to-right row, so that the newest day is at the start of the scroll range
          on every platform. */}
      <LeftToRight>
        <ScrollView
          ref={scroller}
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.columns}
          onContentSizeChange={() => scroller.current?.scrollTo({ x: 0, animated: false })}
        >
          {[...days].reverse().map((day) => (
            <Column
              key={day.date}
              day={day}
              width={width}
              peak={peak}
              rise={rise}
              isPicked={day.date === selected}
              onPress={() => onSelect?.(day.date === selected ? undefined : day.date)}
            />
          ))}
        </ScrollView>
      </LeftToRight>
      <View style={styles.legend}>
        <Dot color={CHART_PALETTE.green} label="وارد" />
        <Dot color={CHART_PALETTE.red} label="صادر" />
        <Text style={[styles.peak, { color: ink2 }]}>{`أعلى حركة في يوم: ${formatMoneyMicro(peak)}`}</Text>
      </View>
      {days.every(({ count }) => count === 0) && (
        <Text style={[styles.caption, { color: ink2 }]}>لا حركة على الصندوق في هذه الفترة.</Text>
      )}
    </View>
  );
}

interface ColumnProps {
  day: Day;
  width: number;
  peak: number;
  /**
   * Runs from 0 to 1 and is mapped to each bar's own height. React Native's native driver can't
   * animate height, so this value has to be driven from JavaScript.
   */
  rise: Animated.Value;
  isPicked: boolean;
  /**
   * The column doesn't know whether a tap picks or clears its day. The chart decides that by
   * comparing the date with the selection.
   */
  onPress: () => void;
}

/**
 * Stacks the income half, the axis, the expense half and the day's number in one touch target.
 * Only the day of the month is printed, as slice(8) turns '2026-03-04' into '04', so the
 * accessibility label carries the full date and both amounts.
 */
function Column({ day, width, peak, rise, isPicked, onPress }: ColumnProps) {
  const { ink2, ink3, primaryText } = theme();
  // The bars' colours are set inline, because the brand's colours replace hex colours inside style sheets.
  const animatedHeight = (amount: number) =>
    rise.interpolate({ inputRange: [0, 1], outputRange: [0, barHeight(amount, peak)] });
  return (
    // Clips the extended touch area, which would overlap the neighbouring columns.
    <View style={[styles.place, { width }]}>
      <Press
        aria-selected={isPicked}
        aria-label={`${formatDate(day.date)}: وارد ${formatMoney(day.in)}، صادر ${formatMoney(day.out)}`}
        onPress={onPress}
        testID={`cash-day-${day.date}`}
        style={[styles.column, isPicked && { backgroundColor: colors.sunken }]}
      >
        <View style={[styles.half, styles.upper]}>
          <Animated.View
            style={[styles.bar, styles.inBar, { height: animatedHeight(day.in), backgroundColor: CHART_PALETTE.green }]}
          />
        </View>
        <View style={[styles.zero, { backgroundColor: ink3 }]} />
        <View style={styles.half}>
          <Animated.View
            style={[styles.bar, styles.outBar, { height: animatedHeight(day.out), backgroundColor: CHART_PALETTE.red }]}
          />
        </View>
        <Text
          numberOfLines={1}
          style={[styles.day, font(isPicked ? 700 : 500, 'display'), { color: isPicked ? primaryText : ink2 }]}
        >
          {day.date.slice(8)}
        </Text>
      </Press>
    </View>
  );
}

const Dot = ({ color, label }: { color: string; label: string }) => (
  <View style={styles.key}>
    <Swatch color={color} />
    <Text style={[styles.caption, { color: theme().ink2 }]}>{label}</Text>
  </View>
);

/**
 * In the upper half, flex-end makes income bars stand on the axis, while expense bars hang from it
 * by default. The flexGrow on the columns centres a few days in the free width and has no effect
 * once they overflow and scroll.
 */
const styles = StyleSheet.create({
  chart: { gap: 10 },
  columns: { flexGrow: 1, justifyContent: 'center', gap: GAP },
  place: { overflow: 'hidden' },
  column: { alignItems: 'center', borderRadius: 8 },
  half: { height: HALF, alignItems: 'center' },
  upper: { justifyContent: 'flex-end' },
  bar: { width: 12 },
  inBar: { borderTopStartRadius: 4, borderTopEndRadius: 4 },
  outBar: { borderBottomStartRadius: 4, borderBottomEndRadius: 4 },
  zero: { alignSelf: 'stretch', height: 1 },
  day: { fontSize: 11, paddingVertical: 4 },
  legend: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12, rowGap: 4 },
  key: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  caption: { fontSize: 12 },
  peak: { fontSize: 12, marginStart: 'auto' },
});
