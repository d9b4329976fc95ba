/*
 * Shows which instalment is being paid, when it is due and how much of it is still open. Lateness
 * is worked out from the due date and today's date, and it decides both the colour and the wording
 * of the date line. The open amount is derived from the amount and what was paid before, and the
 * earlier payments are mentioned only if there are some.
 */
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../../../core/dates';
import { formatMoney, money, remainingOf } from '../../../../core/money';
import { readable } from '../../../../core/theme/engine';
import { useToday } from '../../../../core/useToday';
import { radius, Text, theme } from '../../../../ui';
import { Ionicon } from '../../../../ui/icons';
import { OVERDUE_COLOR } from '../../../../ui/money';
import { daysOverdue } from '../../arrears';
import type { Installment } from '../../records';

interface Props {
  installment: Installment;
  /** The number of instalments in the plan. */
  planSize: number;
}

/** The instalment that is being paid. */
export function InstallmentFigures({ installment, planSize }: Props) {
  const { ink, ink2, primarySoft, primaryText } = theme();
  // With an amount of 500 and 200 paid, the box shows 300 and below it the line with 500 and 200.
  // With nothing paid that line is left out, as the open figure is then the whole amount.
  const { amount, paidAmount, dueDate, sequence, studentFeePlan } = installment;
  const daysLate = daysOverdue(dueDate, useToday());
  const due = formatDate(dueDate);
  // Uses the same test as the wording of the date line, so colour and text can't disagree.
  const dueColor = daysLate > 0 ? readable(OVERDUE_COLOR) : ink2;
  // The second of four instalments reads "2 من 4"; in a plan of one the total would add nothing
  // and is dropped.
  const place = planSize > 1 ? `${sequence} من ${planSize}` : sequence;
  return (
    <>
      <Text style={[styles.line, { color: ink }]}>{`${studentFeePlan.feePlan.name} · القسط ${place}`}</Text>
      <View style={styles.row}>
        <Ionicon name="calendar-outline" size={15} color={dueColor} />
        <Text style={[styles.line, { color: dueColor }]}>
          {daysLate > 0 ? `استحقّ ${due} — متأخّر ${daysLate} يوم` : `يستحقّ ${due}`}
        </Text>
      </View>
      <View style={[styles.box, { backgroundColor: primarySoft }]}>
        <Text style={[styles.label, { color: ink2 }]}>المتبقّي على هذا القسط</Text>
        <Text style={[styles.remaining, { color: primaryText }]} testID="payment-remaining">
          {formatMoney(remainingOf(amount, paidAmount))}
        </Text>
        {money(paidAmount) > 0 && (
          <Text style={[styles.label, { color: ink2 }]}>
            {`من ${formatMoney(amount)} · دُفع سابقاً ${formatMoney(paidAmount)}`}
          </Text>
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  line: { fontSize: 13.5 },
  box: { gap: 2, padding: 12, borderRadius: radius.md, marginTop: 4 },
  label: { fontSize: 12.5 },
  remaining: { fontSize: 24, fontWeight: '700' },
});
