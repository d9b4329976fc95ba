/*
 * Draws the attendance rate inside a ring whose segments are the numbers of records by status, and
 * lists the same numbers beside it. Ring and list both go through STATUSES and take their colours
 * from ATTENDANCE_STATUS_META, so the list works as the legend of the ring. The rate is shown as
 * the summary gives it and is not computed from the counts.
 */
import { StyleSheet, View } from 'react-native';

import { STATUSES } from '../../../features/attendance/records';
import type { AttendanceSummary } from '../../../features/students/records';
import { Donut, font, Glass, ltr, Text, theme } from '../../../ui';
import { ATTENDANCE_STATUS_META } from '../../../ui/student';

/**
 * The loose comparison catches both null and undefined, while a rate of 0 still shows as 0% and
 * not as a dash.
 */
export const rateText = (rate: number | null | undefined) => (rate == null ? '—' : ltr(`${rate}%`));

/** The attendance rate with the number of records by status. */
export function RateCard({ ratePercent, byStatus }: Pick<AttendanceSummary, 'ratePercent' | 'byStatus'>) {
  const { ink, ink2 } = theme();
  return (
    <Glass padded style={styles.card}>
      <Donut
        size={132}
        stroke={15}
        segs={STATUSES.map((status) => ({ v: byStatus[status], color: ATTENDANCE_STATUS_META[status].color }))}
      >
        <Text maxFontSizeMultiplier={1} style={[styles.rate, font(700, 'display'), { color: ink }]}>
          {rateText(ratePercent)}
        </Text>
        <Text maxFontSizeMultiplier={1} style={[styles.caption, { color: ink2 }]}>
          نسبة الحضور
        </Text>
      </Donut>
      <View style={styles.counts}>
        {STATUSES.map((status) => (
          <View key={status} style={styles.line}>
            <View style={[styles.dot, { backgroundColor: ATTENDANCE_STATUS_META[status].color }]} />
            <Text style={[styles.word, { color: ink2 }]}>{ATTENDANCE_STATUS_META[status].label}</Text>
            <Text style={[styles.count, font(700, 'display'), { color: ink }]}>{byStatus[status]}</Text>
          </View>
        ))}
      </View>
    </Glass>
  );
}

/**
 * The counts fill the rest of the row and wrap below the ring when less than 96 is left for them.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 18 },
  rate: { fontSize: 22 },
  caption: { fontSize: 11 },
  counts: { flex: 1, minWidth: 96, gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dot: { width: 9, height: 9, borderRadius: 5 },
  word: { flex: 1, fontSize: 13 },
  count: { fontSize: 16 },
});
