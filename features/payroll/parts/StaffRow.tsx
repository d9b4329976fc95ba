/*
 * Renders one employee in the month's list, with the status as a pill and at most one button for
 * the next step. The status drives the row: NO_SALARY leads to setting a salary, DUE to paying,
 * and PAID shows the payment date instead. Nothing is changed here; each press hands the whole row
 * to the caller's matching callback.
 */
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../../core/dates';
import { formatMoney } from '../../../core/money';
import { readable } from '../../../core/theme/engine';
import { Button, Glass, Text } from '../../../ui';
import { Press } from '../../../ui/board';
import { Ionicon } from '../../../ui/icons';
import { PAID_COLOR, Pill } from '../../../ui/money';
import type { StaffPayrollRow } from '../records';
import { STAFF_ROLE_LABELS } from '../rules';
import { STAFF_STATUS_META } from '../statusMeta';
import { PayeeLine } from './PayeeLine';

interface Props {
  /**
   * Passed back unchanged by the callbacks, so the caller needs no lookup by id.
   */
  row: StaffPayrollRow;
  /** False for months that haven't begun. */
  payable: boolean;
  onOpen: (row: StaffPayrollRow) => void;
  onPay: (row: StaffPayrollRow) => void;
  onSetSalary: (row: StaffPayrollRow) => void;
}

/** An employee's status for the month, with the next action. */
export function StaffRow({ row, payable, onOpen, onPay, onSetSalary }: Props) {
  const { userId, fullName, role, isActive, status, salary, payout } = row;
  // What was really paid takes precedence over the salary: a salary of 750000 with a payout of
  // 375000 shows 375000. A value of 0 is still shown, and the amount is left out only if both are
  // missing.
  const amount = payout?.amount ?? salary;
  // A DUE row in a month that can't be paid yet has no button, while setting a salary doesn't
  // depend on the month. The pay label names the salary, as that is the sum still due. An unknown
  // role falls back to its raw value.
  return (
    <Glass style={styles.card}>
      {/* The other buttons stand below this one, because screen readers can't reach a button inside another button. */}
      <Press onPress={() => onOpen(row)} style={styles.row} testID={`staff-row-${userId}`}>
        <PayeeLine
          fullName={fullName}
          isActive={isActive}
          detail={[STAFF_ROLE_LABELS[role] ?? role, amount != null && formatMoney(amount)].filter(Boolean).join(' · ')}
        >
          <Pill {...STAFF_STATUS_META[status]} />
        </PayeeLine>
        {status === 'PAID' && payout && (
          <View style={styles.paid}>
            <Ionicon name="checkmark-circle-outline" size={16} color={readable(PAID_COLOR)} />
            <Text style={[styles.detail, { color: readable(PAID_COLOR) }]}>{`صُرف ${formatDate(payout.paidAt)}`}</Text>
          </View>
        )}
      </Press>
      {status === 'NO_SALARY' && (
        <Button
          label="حدّد الراتب"
          icon="edit"
          variant="secondary"
          onPress={() => onSetSalary(row)}
          testID={`staff-set-salary-${userId}`}
        />
      )}
      {status === 'DUE' && payable && (
        <Button
          label={`صرف ${formatMoney(salary)}`}
          icon="cash"
          onPress={() => onPay(row)}
          testID={`staff-pay-${userId}`}
        />
      )}
    </Glass>
  );
}

/**
 * The minimum height of 44 keeps the pressable part easy to hit even when its content is short.
 */
const styles = StyleSheet.create({
  card: { gap: 10, padding: 12 },
  row: { gap: 10, justifyContent: 'center', minHeight: 44 },
  paid: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  detail: { fontSize: 12.5 },
});
