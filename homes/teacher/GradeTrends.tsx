/*
 * Draws one line per section across the months, with a legend whose chips show and hide the lines.
 * `trendLines` turns the report into months and lines, and the chart and the legend both read the
 * same `series`, so colours and labels match.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { monthLabelFromPeriod } from '../../core/months';
import { sectionLabel } from '../../features/academic/rules';
import type { SectionGradeTrends } from '../../features/reports/records';
import { BoardSection, EmptyNote, LegendChip, LineChart, theme } from '../../ui';
import { Loaded, type Reading } from '../../ui/lists';
import { trendLines } from './day';

export const GradeTrends = ({ query }: { query: Reading<SectionGradeTrends> }) => (
  <BoardSection title="معدّل شعبي عبر الأشهر" icon="trend" testID="section-trend">
    <Loaded query={query}>{(trends) => <Chart trends={trends} />}</Loaded>
  </BoardSection>
);

function Chart({ trends }: { trends: SectionGradeTrends }) {
  // Holds the ids of the hidden sections, so a section that is not listed, such as a newly loaded
  // one, is visible.
  const [hidden, setHidden] = useState<string[]>([]);
  const { primary, secondary, accent, success, warning } = theme();
  const colors = [primary, secondary, accent, success, warning];
  const { months, lines } = trendLines(trends);
  // One month gives a single point, which makes no trend.
  if (!lines.length || months.length < 2) {
    return <EmptyNote icon="chart" text="لا توجد علامات كافية لرسم الاتجاه بعد." />;
  }

  // Hidden lines stay in the series, so their chips remain and can bring them back, and the others
  // keep their colours. With five colours, the sixth line (index 5) takes the first again.
  const series = lines.map((line, index) => ({
    ...line,
    label: sectionLabel(line.gradeName, line.sectionName),
    color: colors[index % colors.length]!,
    hidden: hidden.includes(line.sectionId),
  }));
  const toggle = (id: string) =>
    setHidden((before) => (before.includes(id) ? before.filter((one) => one !== id) : [...before, id]));
  return (
    <View style={styles.column}>
      <LineChart series={series} labels={months.map(monthLabelFromPeriod)} height={170} area />
      <View style={styles.legend}>
        {series.map(({ sectionId, label, color, hidden: off }) => (
          <LegendChip key={sectionId} color={color} label={label} off={off} onPress={() => toggle(sectionId)} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 10 },
  legend: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
