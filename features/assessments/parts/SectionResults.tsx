/*
 * Shows how a section did: `summaryOf` turns the scores and the maximum into an average and
 * buckets, and the histogram draws a column for each bucket. Nothing is stored, so the figures
 * follow whatever scores the parent passes.
 */
import { StyleSheet, View } from 'react-native';

import { font, ltr, SectionCard, Text, theme } from '../../../ui';
import { GrowBarStack } from '../../../ui/charts/Bars';
import { CHART_PALETTE } from '../../../ui/charts/palette';
import { summaryOf } from '../markSheet';

/** The average and the distribution of the section's marks, including those that aren't saved yet. */
export function SectionResults({ scores, max }: { scores: readonly number[]; max: number }) {
  const { ink, ink2 } = theme();
  const { average, buckets } = summaryOf(scores, max);
  return (
    <SectionCard style={styles.card}>
      <Text style={[styles.title, font(700), { color: ink }]}>محصّلة درجات الشعبة</Text>
      <Text style={{ color: ink2 }}>{`المتوسط ${ltr(`${average} / ${max}`)}`}</Text>
      <Histogram buckets={buckets} />
    </SectionCard>
  );
}

/**
 * A bucket with no marks keeps its column and label but shows no number. The bars start 70 ms
 * apart: the third one waits 140 ms.
 */
function Histogram({ buckets }: { buckets: { label: string; count: number }[] }) {
  const { ink, ink2 } = theme();
  // The tallest bucket sets the scale for all columns: counts of 2, 5 and 1 give 5, so the first
  // bar is two fifths of the full height. The 1 keeps the scale above zero when the counts are all
  // 0, and avoids -Infinity when there are no buckets.
  const highest = Math.max(1, ...buckets.map(({ count }) => count));
  return (
    <View style={styles.columns}>
      {buckets.map(({ label, count }, index) => (
        <View key={index} style={styles.column}>
          <Text style={[styles.count, { color: ink }]}>{count || ''}</Text>
          <GrowBarStack
            segments={[{ key: label, value: count, color: CHART_PALETTE.navy }]}
            maxTotal={highest}
            height={76}
            delay={70 * index}
          />
          <Text numberOfLines={1} style={[styles.label, { color: ink2 }]}>
            {ltr(label)}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  title: { fontSize: 15 },
  columns: { flexDirection: 'row', alignItems: 'flex-end', gap: 2 },
  column: { flex: 1, alignItems: 'center', gap: 4 },
  count: { fontSize: 13 },
  label: { fontSize: 11.5 },
});
