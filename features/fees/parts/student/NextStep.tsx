/*
 * Tells staff what to do next for a student: collect an instalment, assign a plan, or nothing.
 * Three small cards cover these cases, and the caller chooses which one to show. All of them are
 * laid out by Step, which derives its tints from one colour and places an optional button below
 * the text. The cards only report presses; navigation stays with the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatDate, type YmdDate } from '../../../../core/dates';
import { formatMoney, remainingOf } from '../../../../core/money';
import { alpha } from '../../../../core/theme/color';
import { readable, readableOn, theme } from '../../../../core/theme/engine';
import { Card, DButton, Text } from '../../../../ui';
import { Ionicon, type IoniconName } from '../../../../ui/icons';
import { OVERDUE_COLOR, PAID_COLOR } from '../../../../ui/money';
import { daysLateOf } from '../../installments';
import type { Installment } from '../../records';

interface NextProps {
  installment: Installment;
  today: YmdDate;
  /**
   * Gets no instalment passed, so it must be bound to the one shown here.
   */
  onCollect: () => void;
}

/** The next instalment to collect, with the button for it. */
export function NextInstallment({ installment, today, onCollect }: NextProps) {
  const { sequence, dueDate, amount, paidAmount } = installment;
  // Being late changes the colour, the wording and the isLate flag, all by the same test of more
  // than 0 days. The button shows the open rest, not the full price: 300 for an instalment of 500
  // with 200 paid.
  const daysLate = daysLateOf(installment, today);
  const due = formatDate(dueDate);
  return (
    <Step
      icon="cash-outline"
      color={daysLate > 0 ? OVERDUE_COLOR : theme().primaryText}
      title={`القسط التالي: رقم ${sequence}`}
      text={daysLate > 0 ? `استحقّ ${due} — متأخّر ${daysLate} يوم` : `يستحقّ ${due}`}
      isLate={daysLate > 0}
      testID="finance-next-collect"
    >
      <DButton
        block
        label={`تحصيل ${formatMoney(remainingOf(amount, paidAmount))}`}
        icon="cash"
        onPress={onCollect}
        testID="finance-collect-next"
      />
    </Step>
  );
}

/**
 * Has no button, as there is nothing left to collect.
 */
export const AllPaid = () => (
  <Step
    icon="checkmark-circle-outline"
    color={PAID_COLOR}
    title="كل أقساطه مسدَّدة"
    text="لا شيء مستحقّ على هذا الطالب الآن."
  />
);

/**
 * The button leads to assigning a plan, because without one there are no instalments to collect.
 */
export const NoPlanYet = ({ onAssign }: { onAssign: () => void }) => (
  <Step
    icon="document-text-outline"
    color={theme().primaryText}
    title="لا خطة رسوم لهذا الطالب"
    text="أسند خطة فتُولَّد أقساطه، ويصبح التحصيل ممكناً."
    testID="finance-next-assign"
  >
    <DButton block label="إسناد خطة رسوم" icon="plus" onPress={onAssign} testID="finance-assign-plan" />
  </Step>
);

interface Props {
  icon: IoniconName;
  /**
   * Pass the plain colour. Step makes the badge fill and the readable shades from it, so a colour
   * adjusted beforehand would be adjusted twice.
   */
  color: string;
  title: string;
  text: string;
  /**
   * Lets the text take on the colour of the step. Left out, the text stays in the muted ink,
   * whatever colour the badge has.
   */
  isLate?: boolean;
  testID?: string;
  children?: ReactNode;
}

function Step({ icon, color, title, text, isLate, testID, children }: Props) {
  const { ink, ink2 } = theme();
  // At 12% opacity this is only a tint, so the icon colour is matched against it and not against
  // the card.
  const fill = alpha(color, 0.12);
  return (
    <Card style={styles.card} testID={testID}>
      <View style={styles.row}>
        <View style={[styles.badge, { backgroundColor: fill }]}>
          <Ionicon name={icon} size={22} color={readableOn(fill, color)} />
        </View>
        <View style={styles.fill}>
          <Text style={[styles.title, { color: ink }]}>{title}</Text>
          <Text style={[styles.text, { color: isLate ? readable(color) : ink2 }]}>{text}</Text>
        </View>
      </View>
      {children}
    </Card>
  );
}

/**
 * The zero minimum width lets the text column shrink and wrap beside the badge.
 */
const styles = StyleSheet.create({
  card: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  badge: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
  fill: { flex: 1, minWidth: 0 },
  title: { fontSize: 15, fontWeight: '700' },
  text: { fontSize: 13 },
});
