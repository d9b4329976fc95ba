/*
 * Draws one instalment of a student with its amount, due date and status, and a pay button where
 * paying makes sense. The remaining sum and the days late are derived from the row and the given
 * day on each render, and the row keeps no state. The remaining sum controls both the partial
 * payment line and the button; the days late go to the status pill.
 */
import { StyleSheet, View } from 'react-native';

import { formatDate, todayYMD, type YmdDate } from '../../../../core/dates';
import { formatMoney, money, remainingOf } from '../../../../core/money';
import { readable, theme } from '../../../../core/theme/engine';
import { DButton, Text } from '../../../../ui';
import { ChalkRule } from '../../../../ui/chalk';
import { PARTIAL_COLOR } from '../../../../ui/money';
import { daysLateOf } from '../../installments';
import type { Installment } from '../../records';
import { StatusPill } from '../StatusPill';

interface Props {
  row: Installment;
  /**
   * A list should pass the same day to all its rows. The fallback is worked out anew at each
   * render of a row.
   */
  today?: YmdDate;
  /** Draws a divider above the row. */
  divided: boolean;
  /**
   * Necessary for the pay button but not sufficient: the instalment must also have something open
   * and not be cancelled.
   */
  canManage: boolean;
  /**
   * Receives no arguments, so the caller has to bind the instalment itself.
   */
  onPay: () => void;
}

export function InstallmentRow({ row, today = todayYMD(), divided, canManage, onPay }: Props) {
  const { ink, ink2, primaryText, primarySoft } = theme();
  // For an amount of 1000: with 400 paid, 600 is shown as open and can be paid; with nothing paid
  // the extra line is left out, because it would repeat the amount; with 1000 paid both the line
  // and the button disappear.
  const remaining = remainingOf(row.amount, row.paidAmount);
  const daysLate = daysLateOf(row, today);
  // Also serves as the accessibility hint of the pay button. The buttons of all rows carry the
  // same label, and the hint tells them apart.
  const due = `استحقاق ${formatDate(row.dueDate)}`;
  return (
    <>
      {divided && <ChalkRule color={ink} opacity={0.16} />}
      <View style={styles.row} testID={`installment-${row.id}`}>
        <View style={[styles.badge, { backgroundColor: primarySoft }]}>
          <Text style={[styles.sequence, { color: primaryText }]}>{row.sequence}</Text>
        </View>
        <View style={styles.fill}>
          <Text style={[styles.amount, { color: ink }]}>{formatMoney(row.amount)}</Text>
          <Text style={[styles.detail, { color: ink2 }]}>{due}</Text>
          {money(row.paidAmount) > 0 && remaining > 0 && (
            <Text
              style={[styles.detail, { color: readable(PARTIAL_COLOR) }]}
            >{`المتبقّي ${formatMoney(remaining)}`}</Text>
          )}
        </View>
        <View style={styles.end}>
          <View>
            <StatusPill status={row.status} overdue={daysLate > 0} daysLate={daysLate} />
          </View>
          {canManage && remaining > 0 && row.status !== 'CANCELLED' && (
            <DButton
              small
              label="تسجيل دفعة"
              accessibilityHint={`القسط ${row.sequence}، ${due}`}
              icon="cash"
              onPress={onPay}
              style={styles.pay}
              testID={`pay-${row.id}`}
            />
          )}
        </View>
      </View>
    </>
  );
}

/**
 * The automatic start margin keeps the status and the button at the end edge, even after they
 * wrap.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10, paddingVertical: 10 },
  badge: { width: 30, height: 30, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  sequence: { fontSize: 13, fontWeight: '700' },
  // On narrow phones the status and the button wrap below this column.
  fill: { flexGrow: 1, flexShrink: 1, flexBasis: 130 },
  amount: { fontSize: 14.5, fontWeight: '700' },
  detail: { fontSize: 12.5 },
  end: { alignItems: 'flex-end', gap: 6, marginStart: 'auto' },
  pay: { height: 44, paddingHorizontal: 10 },
});
