/*
 * Shows the weighted average in a ring and again as text beside it, with a tag for the change if
 * the term comparison has one. The ring's figure goes through toTenths to stay short, while the
 * text shows the average as it came.
 */
import { StyleSheet, View } from 'react-native';

import type { StudentGrades } from '../../../features/students/records';
import { Donut, font, Glass, ltr, Tag, Text, theme } from '../../../ui';
import { toTenths } from '../../../core/rounding';

/** The weighted average from the server, with the change since the last term. */
export function AverageCard({ weightedAverage, termComparison }: Omit<StudentGrades, 'grades'>) {
  const { primary, ink, ink2 } = theme();
  // Used for drawing, where a missing average leaves the ring empty. An average of 87 gives
  // segments of 87 and 13.
  const average = weightedAverage ?? 0;
  // The arrow carries the sign, so -2.5 shows as ▼ 2.5. A change of 0 counts as up.
  const delta = termComparison?.delta;
  // Tests weightedAverage and not its argument, in which a missing average has already become 0.
  const value = (shown: number) => (weightedAverage == null ? '—' : ltr(`${shown}%`));
  return (
    <Glass padded style={styles.card}>
      <Donut
        size={118}
        stroke={14}
        segs={[
          { v: average, color: primary },
          { v: 100 - average, color: 'transparent' },
        ]}
      >
        <Text maxFontSizeMultiplier={1} style={[styles.inner, font(700, 'display'), { color: ink }]}>
          {value(toTenths(average))}
        </Text>
      </Donut>
      <View style={[styles.texts, delta == null && styles.short]}>
        <Text style={[styles.caption, { color: ink2 }]}>المعدّل المرجّح</Text>
        <Text style={[styles.value, font(700, 'display'), { color: ink }]}>{value(average)}</Text>
        {delta != null && (
          <Tag
            label={`${delta >= 0 ? '▲' : '▼'} ${Math.abs(delta)} عن الفصل الماضي`}
            tone={delta >= 0 ? 'ok' : 'bad'}
          />
        )}
      </View>
    </Glass>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 18 },
  inner: { fontSize: 20 },
  texts: { flex: 1, minWidth: 130, gap: 6 },
  // Beside the ring on the narrowest phones too.
  short: { minWidth: 118 },
  caption: { fontSize: 13 },
  value: { fontSize: 26 },
});
