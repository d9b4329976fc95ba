/*
 * Renders one salary payment with its month, state, amount and details, and offers to reverse it
 * where that is possible. The presence of onReverse decides who is looking: with it the card shows
 * the staff wording and the link, without it the employee's wording. A reversed payment stays
 * visible with its amount struck out and the reason below.
 */
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../../core/dates';
import { formatMoney, money } from '../../../core/money';
import { readable, theme } from '../../../core/theme/engine';
import { Card, Text } from '../../../ui';
import { Amount, OVERDUE_COLOR, PAID_COLOR, Pill } from '../../../ui/money';
import { cashMethodLabel } from '../../cashBox/words';
import { monthLabel } from '../months';
import type { StaffPayout } from '../records';
import { ReverseLink } from './PaidCards';

interface Props {
  payout: StaffPayout;
  /** Undefined on the employee's own page, where reversed payouts also have another wording. */
  onReverse?: (payout: StaffPayout) => void;
}

/** One monthly salary payment. */
export function StaffPayoutCard({ payout, onReverse }: Props) {
  const { id, month, status, amount, baseAmount, paidAt, method, paidByName, note } = payout;
  // Leaving out onReverse changes more than the link: the wording, the test ID and the place of
  // the payer's name change too.
  const isOwn = !onReverse;
  const isReversed = status === 'REVERSED';
  const { ink, ink2 } = theme();
  // A payout without a base amount isn't compared. With a base of 750000 and 375000 paid, the set
  // salary appears on a line of its own.
  const differs = baseAmount != null && Math.abs(money(baseAmount) - money(amount)) >= 0.01;
  // The employee's page shows the payer on a separate labeled line further down, so the name is
  // left out here. The filter removes that false and any empty part before joining.
  const details = [formatDate(paidAt), cashMethodLabel(method), !isOwn && paidByName].filter(Boolean).join(' · ');
  // Carries its own leading space, so the sentence closes up when no name is recorded.
  const by = payout.reversedByName ? ` بمعرفة ${payout.reversedByName}` : '';
  // A reversed payout no longer offers the link, so it can't be reversed a second time from this
  // card. A missing reason shows as a dash.
  return (
    <Card style={styles.card} testID={`${isOwn ? 'my-' : ''}staff-payout-${id}`}>
      <View style={styles.head}>
        <Text style={[styles.month, { color: ink }]}>{monthLabel(month)}</Text>
        {isReversed ? (
          <Pill label={isOwn ? 'ملغى' : 'معكوس'} color={OVERDUE_COLOR} />
        ) : (
          <Pill label="مصروف" color={PAID_COLOR} />
        )}
      </View>
      <Amount text={formatMoney(amount)} size={19} struck={isReversed} />
      {differs && <Text style={[styles.detail, { color: ink2 }]}>{`الراتب المحدَّد ${formatMoney(baseAmount)}`}</Text>}
      <Text numberOfLines={2} style={[styles.detail, { color: ink2 }]}>
        {details}
      </Text>
      {isOwn && paidByName && <Text style={[styles.detail, { color: ink2 }]}>{`صرفه: ${paidByName}`}</Text>}
      {note && <Text style={[styles.detail, { color: ink }]}>{note}</Text>}
      {isReversed && (
        <Text style={[styles.detail, { color: readable(OVERDUE_COLOR) }]}>
          {`${isOwn ? 'أُلغي' : 'عُكس'}${by}: ${payout.reversalReason || '—'}`}
        </Text>
      )}
      {onReverse && !isReversed && (
        <ReverseLink label="عكس الصرف" onPress={() => onReverse(payout)} testID={`staff-reverse-${id}`} />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  month: { fontSize: 15, fontWeight: '700' },
  detail: { fontSize: 12.5, lineHeight: 19 },
});
