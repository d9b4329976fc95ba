/*
 * Draws one row of a day's schedule: a column with the time, a coloured bar, then the title with
 * its optional trailing content and detail. The time column is 56 wide times the font scale rather
 * than as wide as its text, so the bars of rows below each other line up and larger text still
 * gets more room. The row keeps no clock: the caller decides by `state` which item is over or
 * running.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { useFontScale } from '../../core/text/useFontScale';
import { theme } from '../../core/theme/engine';
import { ltr } from '../board';

interface Props {
  /**
   * Passed through `ltr` before it is shown, which `sub` is not.
   */
  time: string;
  /** What stands under the time, such as how long it lasts. */
  sub?: string;
  /**
   * Wraps to a second line at most and takes the width that `trailing` leaves.
   */
  title: string;
  detail?: string;
  /**
   * Without a state the row looks the same as with 'next'.
   */
  state?: 'done' | 'now' | 'next';
  /**
   * Stands beside the title, not beside the detail.
   */
  trailing?: ReactNode;
}

/** One item of a day: over, running or to come. */
export function TimelineRow({ time, sub, title, detail, state, trailing }: Props) {
  const { ink, ink3, success, primary, primarySoft, line } = theme();
  // The bar tells the three states apart by colour: done takes success, now takes primary, and
  // anything else falls through to the plain line colour. Only 'now' also tints the whole row.
  const barColor = state === 'done' ? success : state === 'now' ? primary : line;
  return (
    <View style={[styles.row, state === 'now' && { backgroundColor: primarySoft }]}>
      <View style={[styles.times, { width: 56 * useFontScale() }]}>
        <Text style={[styles.time, { color: ink }]}>{ltr(time)}</Text>
        {sub && <Text style={[styles.sub, { color: ink3 }]}>{sub}</Text>}
      </View>
      <View style={[styles.bar, { backgroundColor: barColor }]} />
      <View style={styles.main}>
        <View style={styles.head}>
          <Text style={[styles.title, { color: ink }]} numberOfLines={2}>
            {title}
          </Text>
          {trailing}
        </View>
        {/* Below the trailing content, because it needs the whole width. The narrowest phones give it a second line. */}
        {detail && (
          <Text style={[styles.detail, { color: ink3 }]} numberOfLines={2}>
            {detail}
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 14 },
  times: { alignItems: 'center', paddingVertical: 10 },
  time: { fontSize: 15, fontWeight: '600', textAlign: 'center' },
  sub: { fontSize: 10.5, textAlign: 'center' },
  bar: { width: 4, alignSelf: 'stretch', borderRadius: 4 },
  main: { flex: 1, gap: 2, paddingVertical: 10 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1, fontSize: 15, fontWeight: '700' },
  detail: { fontSize: 11.5 },
});
