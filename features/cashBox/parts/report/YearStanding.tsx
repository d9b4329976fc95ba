/*
 * Sums up the school year's fees in four tiles, followed by the collection rate as a percentage
 * and a progress bar. The four amounts are read from the report as they are; only the rate is
 * computed here. Rate and bar both rest on the paid and expected totals.
 */
import { StyleSheet, View } from 'react-native';

import { formatMoney } from '../../../../core/money';
import { alpha } from '../../../../core/theme/color';
import { readableOn, theme } from '../../../../core/theme/engine';
import { Card, ltr, radius, Text, typography } from '../../../../ui';
import { Amount, OVERDUE_COLOR, PayProgress, useColumnWidth } from '../../../../ui/money';
import { netColor } from '../../netColor';
import type { CollectionsReport } from '../../records';
import { DIRECTION_META } from '../../words';

/** The fee totals of the whole school year, independent of the chosen period. */
export function YearStanding({ report }: { report: CollectionsReport }) {
  // Only the two totals used in calculations get a default of 0. The other two may stay undefined
  // and are passed on to `formatMoney` like that.
  const { expectedTotal = 0, paidTotal = 0, outstandingTotal, overdueTotal } = report;
  // 7500 of 10000 gives 75. With nothing expected the rate is 0 instead of a division by zero. It
  // isn't capped: 12000 of 10000 would read 120%.
  const rate = expectedTotal > 0 ? Math.round((paidTotal / expectedTotal) * 100) : 0;
  const { ink, ink2 } = theme();
  return (
    <Card style={styles.card}>
      <Text style={[typography.caption, { color: ink2 }]}>
        هذه الأرقام لحظية لكل السنة — لا تتغيّر بتغيير الفترة أعلاه.
      </Text>
      <View style={styles.row}>
        <Snapshot label="إجمالي المستحقّ" value={expectedTotal} tone={ink} />
        <Snapshot label="المحصَّل" value={paidTotal} tone={DIRECTION_META.IN.color} />
      </View>
      <View style={styles.row}>
        <Snapshot label="المتبقّي" value={outstandingTotal} tone={netColor()} />
        <Snapshot label="منه متأخّر" value={overdueTotal} tone={OVERDUE_COLOR} />
      </View>
      <View style={styles.rate}>
        <Text style={[typography.subtitle, { color: ink }]}>نسبة التحصيل</Text>
        <Text style={[typography.subtitle, { color: ink }]}>{ltr(`${rate}%`)}</Text>
      </View>
      <PayProgress paid={paidTotal} total={expectedTotal} />
    </Card>
  );
}

/**
 * Tints the tile with its tone and derives the amount's ink from that tint, so the caller passes a
 * single colour. The label keeps the theme's secondary ink.
 */
function Snapshot({ label, value, tone }: { label: string; value?: number; tone: string }) {
  const fill = alpha(tone, 0.06);
  const ink = readableOn(fill, tone);
  return (
    <View style={[styles.tile, { backgroundColor: fill }]}>
      <Text style={[styles.label, { color: theme().ink2 }]}>{label}</Text>
      <Amount text={formatMoney(value)} size={16} room={useColumnWidth() / 2 - 48} color={ink} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  row: { flexDirection: 'row', gap: 10 },
  tile: { flex: 1, minWidth: 0, gap: 4, padding: 12, borderRadius: radius.md },
  label: { fontSize: 12 },
  rate: { flexDirection: 'row', justifyContent: 'space-between' },
});
