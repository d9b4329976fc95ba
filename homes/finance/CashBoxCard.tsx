/*
 * Shows the balance of the cash box and, below it, the month's income, expenses and net amount,
 * all from one summary. Without data the figures are dashes, and an error is written out only in
 * that case, so older figures stay in view after a failed reload.
 */
import { StyleSheet, View } from 'react-native';

import { getErrorMessage } from '../../core/http/errors';
import { CURRENCY, formatMoneyCompact, SIGNS } from '../../core/money';
import type { CashSummary } from '../../features/cashBox/records';
import { Glass, Money, Text, theme } from '../../ui';
import { Icon } from '../../ui/icons';
import type { Reading } from '../../ui/lists';
import { Amount, useColumnWidth } from '../../ui/money';

interface Props {
  query: Reading<CashSummary>;
  /** Undefined if the cash box's screen isn't available here. */
  onPress?: () => void;
}

/** The balance of the cash box, with this month's income and expenses. */
export function CashBoxCard({ query: { data, error }, onPress }: Props) {
  const { ink, ink3, danger, primaryText } = theme();
  // Direction and size are passed separately: a balance of -500 becomes the amount 500 with the
  // sign 'out'. A net amount of exactly 0 counts as incoming.
  return (
    <Glass padded onPress={onPress} style={styles.card} testID="home-box">
      <View style={styles.row}>
        <Icon name="cash" size={20} color={primaryText} />
        <Text style={[styles.title, { color: ink }]}>الصندوق</Text>
        {data ? (
          <Money
            amount={Math.abs(data.balance)}
            sign={data.balance < 0 ? 'out' : 'none'}
            currency={CURRENCY}
            size={16}
          />
        ) : (
          <Text style={{ color: ink }}>—</Text>
        )}
      </View>
      <View style={styles.stats} testID="home-box-balance">
        <BoxStat label="وارد" amount={data?.totalIn} isIn />
        <BoxStat label="صادر" amount={data?.totalOut} isIn={false} />
        <BoxStat label="الصافي" amount={data?.net} isIn={!data || data.net >= 0} />
      </View>
      <Text style={[styles.caption, { color: ink3 }]}>حركة هذا الشهر</Text>
      {!data && error && (
        <Text role="alert" style={[styles.caption, { color: danger }]}>
          {getErrorMessage(error)}
        </Text>
      )}
    </Glass>
  );
}

function BoxStat({ label, amount, isIn }: { label: string; amount: number | undefined; isIn: boolean }) {
  const { ink2, success, danger } = theme();
  // The sign comes from isIn alone, so the amount is made absolute to keep a negative net from
  // getting two. Only undefined gives a dash; 0 is shown as an amount.
  const figure = amount === undefined ? '—' : `${SIGNS[isIn ? 'in' : 'out']}${formatMoneyCompact(Math.abs(amount))}`;
  // A column 360 wide leaves 360 / 3 - 16 = 104 for the text.
  return (
    <View style={styles.stat}>
      <Text style={[styles.caption, { color: ink2 }]}>{label}</Text>
      <Amount
        text={figure}
        size={14}
        room={useColumnWidth() / 3 - 16}
        color={amount === undefined ? ink2 : isIn ? success : danger}
      />
    </View>
  );
}

/**
 * The three figures share their row equally through flex: 1, which is the third that BoxStat
 * counts on. Another figure would need a different divisor there.
 */
const styles = StyleSheet.create({
  card: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  stats: { flexDirection: 'row', gap: 8 },
  title: { flex: 1, fontSize: 15.5, fontWeight: '700' },
  stat: { flex: 1, minWidth: 0 },
  caption: { fontSize: 12 },
});
