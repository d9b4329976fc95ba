/*
 * Lays out what a fee plan would charge for a given total: three summary rows, then a tinted box
 * with one line per instalment. The lines come from previewSchedule, which runs again on each
 * render, so they follow a change of plan or total without any state here. Amounts pass through
 * formatMoney and due dates through formatDate just before they are drawn.
 */
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../../core/dates';
import { formatMoney } from '../../../core/money';
import { radius, Text, theme } from '../../../ui';
import { DetailRow } from '../../../ui/money';
import type { FeePlan } from '../records';
import { previewSchedule } from '../schedule';

/** The instalments that the plan creates for this total. */
export function SchedulePreview({ plan, total }: { plan: FeePlan; total: number }) {
  const { primarySoft, ink, ink2, primaryText } = theme();
  // An interval of 1 is written as the bare word for a month, without a numeral. Other values are
  // put before the plural, so 3 reads "3 أشهر".
  const { intervalMonths } = plan;
  return (
    <>
      <View>
        <DetailRow label="الإجمالي" value={formatMoney(total)} />
        <DetailRow label="عدد الأقساط" value={plan.installmentsCount} mono />
        <DetailRow label="الفاصل بين قسط وآخر" value={intervalMonths === 1 ? 'شهر' : `${intervalMonths} أشهر`} />
      </View>
      <View style={[styles.rows, { backgroundColor: primarySoft }]}>
        {previewSchedule(total, plan).map(({ sequence, amount, dueDate }) => (
          <View key={sequence} style={styles.row} testID={`preview-${sequence}`}>
            <View style={styles.due}>
              <Text style={[styles.name, { color: ink }]}>{`القسط ${sequence}`}</Text>
              <Text style={[styles.date, { color: ink2 }]}>{formatDate(dueDate)}</Text>
            </View>
            <Text style={[styles.amount, { color: primaryText }]}>{formatMoney(amount)}</Text>
          </View>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 8, padding: 12, borderRadius: radius.md },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { fontSize: 13, fontWeight: '600' },
  due: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10 },
  date: { fontSize: 12.5 },
  amount: { fontSize: 13.5, fontWeight: '700' },
});
