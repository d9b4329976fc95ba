/*
 * Sums up the given arrears rows in a card: the late amount in large figures, with tags for the
 * number of students and instalments. The three numbers come from one arrearsTotals call on each
 * render, so they cover just the rows passed in.
 */
import { StyleSheet, View } from 'react-native';

import { formatMoneyCompact } from '../../../../core/money';
import { readable, theme } from '../../../../core/theme/engine';
import { Card, Tag, Text } from '../../../../ui';
import { LargeAmount, OVERDUE_COLOR } from '../../../../ui/money';
import { arrearsTotals } from '../../arrears';
import type { ArrearsRow } from '../../records';

export function ArrearsSummary({ rows }: { rows: ArrearsRow[] }) {
  const { ink2, ink3 } = theme();
  const { count, students, amount } = arrearsTotals(rows);
  return (
    <Card style={styles.card}>
      <View style={[styles.edge, { backgroundColor: OVERDUE_COLOR }]} />
      <Text style={[styles.label, { color: ink2 }]}>إجمالي المتأخّر</Text>
      <LargeAmount figure={formatMoneyCompact(amount)} size={36} color={readable(OVERDUE_COLOR)} currencyColor={ink3} />
      <View style={styles.row}>
        <Tag icon="users" label={`${students} طالب`} />
        <Tag icon="layers" label={`${count} قسط`} />
      </View>
    </Card>
  );
}

/**
 * The edge is positioned absolutely, so it takes no part in the card's gap, and overflow hidden
 * clips it to the card's rounded corners.
 */
const styles = StyleSheet.create({
  card: { gap: 4, overflow: 'hidden' },
  edge: { position: 'absolute', top: 0, start: 0, end: 0, height: 4 },
  row: { flexDirection: 'row', gap: 6 },
  label: { fontSize: 13 },
});
