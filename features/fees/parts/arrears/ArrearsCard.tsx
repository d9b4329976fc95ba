/*
 * Draws one student's arrears as a pressable card: a header with the name, academic number and
 * total remaining, then a line for each overdue instalment. The severity scale is applied twice,
 * to the group's worst delay for the header and to each row's own delay for its pill. The grouping
 * is done before the data gets here, and a press is handed to the caller.
 */
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../../../core/dates';
import { formatMoney } from '../../../../core/money';
import { readable, theme } from '../../../../core/theme/engine';
import { Glass, ltr, Text } from '../../../../ui';
import { ChalkRule } from '../../../../ui/chalk';
import { Pill } from '../../../../ui/money';
import { type ArrearsGroup, severityOf } from '../../arrears';
import type { ArrearsRow } from '../../records';
import { SEVERITY_META } from '../../statusMeta';

/** All overdue instalments of one student. */
export function ArrearsCard({ group, onPress }: { group: ArrearsGroup; onPress: () => void }) {
  const { ink, ink2 } = theme();
  // The bar takes this colour as it is, but the label passes it through readable first, because
  // there it is used for text.
  const { label, color } = SEVERITY_META[severityOf(group.worstDays)];
  // The key joins plan name, sequence and due date, so the three together must be unique within a
  // group. A rule is drawn before each row but the first: three instalments get two rules, and a
  // single one gets none.
  return (
    <Glass onPress={onPress} style={styles.card} testID={`arrears-${group.studentId}`}>
      <View style={styles.row}>
        <View style={[styles.bar, { backgroundColor: color }]} />
        <View style={styles.fill}>
          <Text numberOfLines={1} style={[styles.name, { color: ink }]}>
            {group.studentName}
          </Text>
          <Text numberOfLines={1} style={[styles.detail, { color: ink2 }]}>
            {ltr(group.studentAcademicNumber)}
          </Text>
        </View>
        <View style={styles.end}>
          <Text style={[styles.name, { color: ink }]}>{formatMoney(group.remaining)}</Text>
          <Text style={[styles.detail, { color: readable(color) }]}>{label}</Text>
        </View>
      </View>
      {group.rows.map((row, index) => (
        <View key={`${row.feePlanName} ${row.installmentSequence} ${row.dueDate}`}>
          {index > 0 && <ChalkRule color={ink} opacity={0.16} />}
          <LateInstallment row={row} />
        </View>
      ))}
    </Glass>
  );
}

/**
 * The pill is coloured by this row's own delay, so it can differ from the bar in the header, which
 * follows the worst one.
 */
function LateInstallment({ row }: { row: ArrearsRow }) {
  const { ink, ink2 } = theme();
  return (
    <View style={[styles.row, styles.installment]}>
      <View style={styles.fill}>
        <Text style={[styles.line, { color: ink }]}>{`القسط ${row.installmentSequence} · ${row.feePlanName}`}</Text>
        <Text style={[styles.detail, { color: ink2 }]}>{`استحقّ في ${formatDate(row.dueDate)}`}</Text>
      </View>
      <View style={styles.end}>
        <Text style={[styles.line, { color: ink }]}>{formatMoney(row.remaining)}</Text>
        <View>
          <Pill label={`${row.daysOverdue} يوم`} color={SEVERITY_META[severityOf(row.daysOverdue)].color} />
        </View>
      </View>
    </View>
  );
}

/**
 * The start padding of 14 in installment equals the bar's width of 4 plus the row gap of 10, so
 * the lines begin under the student's name. Change them together.
 */
const styles = StyleSheet.create({
  card: { gap: 8, padding: 14 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  installment: { paddingVertical: 8, paddingStart: 14 },
  bar: { width: 4, alignSelf: 'stretch', borderRadius: 2 },
  fill: { flex: 1, minWidth: 0 },
  end: { alignItems: 'flex-end', gap: 3 },
  name: { fontSize: 15, fontWeight: '700' },
  line: { fontSize: 13.5, fontWeight: '600' },
  detail: { fontSize: 12.5 },
});
