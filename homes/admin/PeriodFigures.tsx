/*
 * Draws the period switch and the school's attendance, grades and achievement for that period as
 * three rings, with counts below. The period and the query both belong to the parent: a choice
 * goes up through onPeriod and comes back as a new reading. The rings are drawn even before a
 * summary exists, while the counts wait for it.
 */
import { StyleSheet, View } from 'react-native';

import { pct } from '../../core/figures';
import { toTenths } from '../../core/rounding';
import type { AdminSectionsOverview, FigurePeriod } from '../../features/reports/records';
import { BoardSection, ChalkSwitch, readable, Rings, Tag, Text, theme } from '../../ui';
import { NotRefreshed, type Reading } from '../../ui/lists';
import { PERIODS } from './dashboard';

interface Props {
  period: FigurePeriod;
  onPeriod: (period: FigurePeriod) => void;
  sections: Reading<AdminSectionsOverview>;
}

export function PeriodFigures({ period, onPeriod, sections }: Props) {
  const { primary, secondary, accent, ink3 } = theme();
  // Data and error are handled independently, so after a failed refetch any figures still held
  // stay visible under the notice, which offers another try.
  const { data, error, refetch } = sections;
  const summary = data?.summary;
  // A missing value draws a ring at 0, but the text is made from the raw value, so the two cases
  // are not merged before pct sees them.
  const ring = (label: string, value: number | null | undefined, color: string) => ({
    label,
    value: toTenths(value ?? 0),
    display: pct(value),
    color: readable(color),
  });
  return (
    <BoardSection title="حسب الفترة" icon="chart" testID="section-period">
      <View style={styles.column}>
        <ChalkSwitch options={PERIODS} value={period} onChange={onPeriod} testID="admin-period" />
        {error && <NotRefreshed error={error} refetch={refetch} />}
        <Rings
          items={[
            ring('الحضور', summary?.attendancePercent, primary),
            ring('الدرجات', summary?.gradesPercent, secondary),
            ring('التحصيل', summary?.achievementPercent, accent),
          ]}
        />
        {summary && (
          <View style={styles.summary}>
            <Text style={[styles.counts, { color: ink3 }]}>
              {`${summary.sectionCount} شعب · ${summary.subjectCount} مواد · ${summary.teacherCount} معلمون`}
            </Text>
            {summary.alertCount > 0 && <Tag label={`${summary.alertCount} شعب تحتاج متابعة`} tone="bad" icon="alert" />}
          </View>
        )}
      </View>
    </BoardSection>
  );
}

const styles = StyleSheet.create({
  column: { gap: 14 },
  summary: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  counts: { fontSize: 12 },
});
