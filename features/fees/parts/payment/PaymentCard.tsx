/*
 * Draws one payment as a pressable card: student, plan and status above the rule, receipt number,
 * date and amount below it. It holds no state and leaves the press to the caller. A reversed
 * payment keeps its place and its figures, but its amount is struck through and loses the accent
 * colour.
 */
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../../../core/dates';
import { formatMoney } from '../../../../core/money';
import { theme } from '../../../../core/theme/engine';
import { Glass, ltr, Text } from '../../../../ui';
import { ChalkRule } from '../../../../ui/chalk';
import { Icon } from '../../../../ui/icons';
import type { Payment } from '../../records';
import { PaymentStatusPill } from '../StatusPill';

/** A row of the payment log. */
export function PaymentCard({ payment, onPress }: { payment: Payment; onPress: () => void }) {
  const { ink, ink2, ink3, primaryText } = theme();
  // The student and the plan are reached through the instalment, so the payment has to arrive with
  // these nested records filled in.
  const { studentFeePlan, sequence } = payment.installment;
  const isReversed = payment.status === 'REVERSED';
  return (
    <Glass onPress={onPress} style={styles.card} testID={`payment-${payment.id}`}>
      <View style={styles.row}>
        <View style={styles.fill}>
          <Text numberOfLines={1} style={[styles.name, { color: ink }]}>
            {studentFeePlan.student.fullName}
          </Text>
          <Text style={[styles.detail, { color: ink2 }]}>{`${studentFeePlan.feePlan.name} · القسط ${sequence}`}</Text>
        </View>
        <PaymentStatusPill status={payment.status} />
      </View>
      <ChalkRule color={ink} opacity={0.16} />
      <View style={[styles.row, styles.foot]}>
        <Icon name="receipt" size={15} color={ink2} />
        <Text style={[styles.detail, { color: ink }]}>{ltr(payment.receiptNumber)}</Text>
        <Text style={[styles.detail, { color: ink2 }]}>{formatDate(payment.paidAt)}</Text>
        <Text style={[styles.amount, isReversed ? [styles.struck, { color: ink3 }] : { color: primaryText }]}>
          {formatMoney(payment.amount)}
        </Text>
      </View>
    </Glass>
  );
}

/**
 * The foot may wrap on narrow screens. The automatic start margin pushes the amount to the end
 * edge, whether it shares the line with the receipt number and the date or wraps onto its own.
 */
const styles = StyleSheet.create({
  card: { gap: 8, padding: 14 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  fill: { flex: 1, minWidth: 0 },
  name: { fontSize: 15, fontWeight: '700' },
  detail: { fontSize: 12.5 },
  foot: { flexWrap: 'wrap' },
  amount: { fontSize: 14.5, fontWeight: '700', marginStart: 'auto' },
  struck: { textDecorationLine: 'line-through' },
});
