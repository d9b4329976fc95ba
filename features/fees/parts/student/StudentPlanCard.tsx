/*
 * Shows one assigned fee plan as a card with its name, instalment count, total and payment
 * progress. The figures are derived once by planFigures, so the text line and the progress bar
 * work from the same total.
 */
import { StyleSheet, View } from 'react-native';

import { formatMoney } from '../../../../core/money';
import { Card, Tag, Text, theme } from '../../../../ui';
import { Ionicon } from '../../../../ui/icons';
import { PayProgress } from '../../../../ui/money';
import { planFigures } from '../../installments';
import type { StudentFeePlan } from '../../records';

/** A student's fee plan and how much of it is paid. */
export function StudentPlanCard({ plan }: { plan: StudentFeePlan }) {
  const { ink, ink2, ink3 } = theme();
  const { total, paid } = planFigures(plan);
  // The custom-amount tag tests with != null, so an override that is null or absent hides it,
  // while an override of 0 would still show it. The muted-bell note appears only when reminders
  // are off; nothing is shown for the normal case.
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <Text numberOfLines={1} style={[styles.name, { color: ink }]}>
          {plan.feePlan.name}
        </Text>
        {plan.overrideTotalAmount != null && <Tag label="مبلغ مخصَّص" tone="warn" />}
      </View>
      <View style={styles.row}>
        <Text style={[styles.terms, { color: ink2 }]}>{`${plan.installments.length} قسط · ${formatMoney(total)}`}</Text>
        {!plan.remindersEnabled && (
          <>
            <Text style={[styles.terms, { color: ink2 }]}>·</Text>
            <Ionicon name="notifications-off-outline" size={13} color={ink3} />
            <Text style={[styles.terms, { color: ink3 }]}>التذكيرات موقوفة</Text>
          </>
        )}
      </View>
      <PayProgress paid={paid} total={total} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flex: 1, fontSize: 15, fontWeight: '700' },
  terms: { fontSize: 12.5 },
});
