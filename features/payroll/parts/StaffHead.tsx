/*
 * Provides two cards for the month's staff salaries: the progress of setting salaries, and the
 * totals with the button that pays everyone. Neither keeps state or loads data. The counts
 * withSalary and payable come from the caller, while the sums come from the month's record. The
 * caller also decides when the setup card is shown, since it renders even if nobody is missing.
 */
import { StyleSheet, View } from 'react-native';

import { formatMoneyCompact, money, type YearMonth } from '../../../core/money';
import { alpha } from '../../../core/theme/color';
import { readable, theme } from '../../../core/theme/engine';
import { Card, radius, Text, typography } from '../../../ui';
import { Amount, ColorButton, PAID_COLOR, PARTIAL_COLOR, PayProgress, useColumnWidth } from '../../../ui/money';
import { monthLabel } from '../months';
import type { StaffPayrollMonth, StaffPayrollRow } from '../records';
import { PaidAndLeft } from './PaidAndLeft';

/** Shown while some employees have no salary, which is needed before they can be paid. */
export function SetupCard({ staff, withSalary }: { staff: readonly StaffPayrollRow[]; withSalary: number }) {
  // withSalary has to be counted from this same staff list. With 12 employees and 9 salaries the
  // text names 3 missing and the bar stands at 9 of 12.
  const missing = staff.length - withSalary;
  const { ink, ink2 } = theme();
  // The adjusted color is for the border and the number; the background uses the plain one at 6
  // percent opacity.
  const amber = readable(PARTIAL_COLOR);
  return (
    <View
      style={[styles.setup, { borderColor: amber, backgroundColor: alpha(PARTIAL_COLOR, 0.06) }]}
      testID="staff-setup"
    >
      <View style={styles.row}>
        <View style={[styles.badge, { borderColor: amber }]}>
          <Text maxFontSizeMultiplier={1} style={[styles.number, { color: amber }]}>
            1
          </Text>
        </View>
        <Text style={[typography.subtitle, { color: ink }]}>حدّد رواتب الموظفين</Text>
      </View>
      <Text style={[typography.caption, { color: ink2 }]}>
        {`${missing} ${missing === 1 ? 'موظف' : 'موظفين'} بلا راتب — اضغط «حدّد الراتب» على بطاقته. يُحدَّد مرّةً واحدة ويُقترح كل شهر.`}
      </Text>
      <PayProgress paid={withSalary} total={staff.length} />
      <Text style={[typography.caption, { color: ink2 }]}>{`${withSalary} من ${staff.length}`}</Text>
    </View>
  );
}

interface TotalsProps {
  month: YearMonth;
  /**
   * Undefined until the month has loaded. The card then shows dashes, which can't be mistaken for
   * a real total of 0.
   */
  data?: StaffPayrollMonth;
  withSalary: number;
  /** The number of employees who can be paid now. */
  payable: number;
  onPayAll: () => void;
}

/** The month's salary totals, with the button that pays everyone. */
export function StaffTotals({ month, data, withSalary, payable, onPayAll }: TotalsProps) {
  const { ink2 } = theme();
  // The empty object lets the destructuring work before the data arrives and leaves each figure
  // undefined.
  const { salaries, paid, paidCount, remaining, dueCount } = data?.totals ?? {};
  // Before loading the labels carry no number at all. Afterwards a missing figure counts as 0, so
  // the label ends in (0).
  const count = (figure?: number) => (data ? ` (${figure ?? 0})` : '');
  // The bar measures against paid plus remaining, not against the salaries total: 300000 paid and
  // 700000 remaining give 300000 of 1000000. The button needs a payable month and at least two
  // payable employees; a single one can be paid from their own row.
  return (
    <Card style={styles.totals}>
      <Text style={[typography.caption, { color: ink2 }]}>{`رواتب ${monthLabel(month)}`}</Text>
      <Amount text={data ? formatMoneyCompact(salaries) : '—'} size={34} room={useColumnWidth() - 32} />
      <Text style={[typography.caption, { color: ink2 }]}>{`ل.س · ${data ? withSalary : '—'} موظف براتب`}</Text>
      <PaidAndLeft
        paid={data && (paid ?? 0)}
        left={data && (remaining ?? 0)}
        paidLabel={`صُرف${count(paidCount)}`}
        leftLabel={`لم يُصرف${count(dueCount)}`}
      />
      {data && (
        <View style={styles.wide}>
          <PayProgress paid={money(paid)} total={money(paid) + money(remaining)} />
        </View>
      )}
      {data?.payable && payable > 1 && (
        <View style={styles.wide}>
          <ColorButton
            label={`صرف رواتب الكل · ${payable} موظف · ${formatMoneyCompact(remaining)}`}
            icon="cash-outline"
            color={PAID_COLOR}
            onPress={onPayAll}
            testID="staff-pay-all"
          />
        </View>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  setup: { gap: 8, padding: 14, borderWidth: 1.5, borderRadius: radius.lg },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  badge: { width: 26, height: 26, alignItems: 'center', justifyContent: 'center', borderWidth: 1.5, borderRadius: 13 },
  number: { fontSize: 13, fontWeight: '700' },
  totals: { alignItems: 'center', gap: 8 },
  wide: { alignSelf: 'stretch' },
});
