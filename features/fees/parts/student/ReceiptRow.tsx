/*
 * Draws one payment as a row that leads to its receipt, with number and date on one side and the
 * amount on the other. The state below the amount is the reversed pill, a waiting text or the
 * invitation to open. Which receipt is being prepared is known to the parent, which passes it down
 * as a flag.
 */
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../../../core/dates';
import { formatMoney } from '../../../../core/money';
import { ltr, Text, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Icon } from '../../../../ui/icons';
import type { Payment } from '../../records';
import { PaymentStatusPill } from '../StatusPill';

interface Props {
  payment: Payment;
  /**
   * Blocks this row while its receipt is being prepared, so that a second press can't start it
   * again. The other rows stay pressable.
   */
  isPrepared: boolean;
  onOpen: () => void;
}

/** Pressing a payment opens its receipt. Reversed payments have none. */
export function ReceiptRow({ payment, isPrepared, onOpen }: Props) {
  const { ink, ink2, ink3, primaryText } = theme();
  // Takes precedence over isPrepared: the row is disabled, and the pill stands where the
  // invitation to open would be.
  const isReversed = payment.status === 'REVERSED';
  return (
    <Press disabled={isReversed || isPrepared} onPress={onOpen} style={styles.row} testID={`receipt-${payment.id}`}>
      <Icon name="receipt" size={20} color={isReversed ? ink3 : primaryText} />
      <View style={styles.fill}>
        <Text style={[styles.number, { color: ink }]}>{ltr(payment.receiptNumber)}</Text>
        <Text style={[styles.detail, { color: ink2 }]}>{formatDate(payment.paidAt)}</Text>
      </View>
      <View style={styles.end}>
        <Text style={[styles.number, { color: ink }, isReversed && [styles.struck, { color: ink3 }]]}>
          {formatMoney(payment.amount)}
        </Text>
        {isReversed ? (
          <View>
            <PaymentStatusPill status="REVERSED" />
          </View>
        ) : (
          <Text style={[styles.detail, { color: primaryText }]}>{isPrepared ? '...جارٍ التحضير' : 'فتح الإيصال'}</Text>
        )}
      </View>
    </Press>
  );
}

/**
 * The struck style carries no colour; the grey is added beside it and wins because it comes later
 * in the style array.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingVertical: 8,
    paddingHorizontal: 14,
  },
  fill: { flex: 1, minWidth: 0 },
  number: { fontSize: 14, fontWeight: '700' },
  detail: { fontSize: 12.5 },
  end: { alignItems: 'flex-end', gap: 3 },
  struck: { textDecorationLine: 'line-through' },
});
