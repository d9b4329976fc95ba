/*
 * Renders a card with an employee's role, current salary and the date it took effect, followed by
 * the caller's own content. The employee's page and the staff file share it: isOwn switches the
 * wording and the test ID and adds the full name. Without a current salary a short text takes the
 * place of the amount, and the date line is left out.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../../core/dates';
import { formatMoney } from '../../../core/money';
import { Card, Text, theme, typography } from '../../../ui';
import { Amount, Pill, useColumnWidth } from '../../../ui/money';
import type { StaffPayrollFile } from '../records';
import { STAFF_ROLE_LABELS } from '../rules';

interface Props {
  file: StaffPayrollFile;
  /** Set on the employee's own page. */
  isOwn?: boolean;
  /**
   * Placed last inside the card, below the salary and its date.
   */
  children?: ReactNode;
}

/** An employee's current monthly salary. */
export function SalaryHero({ file: { user, currentSalary }, isOwn = false, children }: Props) {
  const { ink, ink2, primaryText } = theme();
  const since = isOwn ? 'ساري منذ' : 'منذ';
  // A role with no entry in STAFF_ROLE_LABELS is shown as its raw value, so the pill still has a
  // label.
  return (
    <Card style={styles.card}>
      <View>
        <Pill label={STAFF_ROLE_LABELS[user.role] ?? user.role} color={primaryText} />
      </View>
      {isOwn && <Text style={[typography.subtitle, { color: ink }]}>{user.fullName}</Text>}
      <Text style={[typography.caption, { color: ink2 }]}>{isOwn ? 'راتبي الشهري' : 'الراتب الشهري'}</Text>
      <Amount
        text={currentSalary ? formatMoney(currentSalary.monthlyAmount) : isOwn ? 'لم يُحدَّد بعد' : 'لم يُحدَّد'}
        size={32}
        room={useColumnWidth() - 32}
        testID={isOwn ? 'my-staff-salary' : 'staff-current-salary'}
      />
      {currentSalary && (
        <Text
          style={[typography.caption, { color: ink2 }]}
        >{`${since} ${formatDate(currentSalary.effectiveFrom)}`}</Text>
      )}
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({ card: { alignItems: 'center', gap: 8 } });
