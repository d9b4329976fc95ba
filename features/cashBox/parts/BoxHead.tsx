/*
 * Shows the current balance in large type and, below it, the income and expense totals side by
 * side. Figures are replaced by a dash until the summary arrives. The error is handled apart from
 * the data, so if the query holds both, the balance stays visible with the failure message under
 * it.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { getErrorMessage } from '../../../core/http/errors';
import { formatMoney, formatMoneyCompact } from '../../../core/money';
import { alpha } from '../../../core/theme/color';
import { readable, readableOn } from '../../../core/theme/engine';
import { FailureLine, Glass, radius, Text, theme } from '../../../ui';
import { Ionicon } from '../../../ui/icons';
import type { Reading } from '../../../ui/lists';
import { Amount, useColumnWidth } from '../../../ui/money';
import type { CashDirection, CashSummary } from '../records';
import { DIRECTION_META } from '../words';

/** The balance of the cash box, with the period's income and expenses. */
export function BoxHead({ query: { data, error } }: { query: Reading<CashSummary> }) {
  const { ink2, primaryText } = theme();
  const column = useColumnWidth();
  // A tenth of the window's width, kept between 28 and 44: a width of 360 gives 36, 250 is raised
  // to 28 and 600 is cut to 44.
  const largest = Math.min(44, Math.max(28, Math.round(useWindowDimensions().width * 0.1)));
  // False while there is no data and for a balance of exactly 0, so the expense colour and sign
  // appear only for a real shortfall.
  const isShort = !!data && data.balance < 0;
  // The sign is taken from DIRECTION_META and the amount is made positive first, otherwise a
  // negative balance could carry two signs. A balance of 0 still gives a text, so the dash below
  // stands only for missing data.
  const balance = data && `${isShort ? DIRECTION_META.OUT.sign : ''}${formatMoneyCompact(Math.abs(data.balance))}`;
  return (
    <>
      <Glass padded style={styles.hero}>
        <View style={styles.title}>
          <Ionicon name="wallet-outline" size={18} color={primaryText} />
          <Text style={{ color: ink2 }}>رصيد الصندوق الآن</Text>
        </View>
        <Amount
          text={balance ?? '—'}
          size={largest}
          room={column - 32}
          color={isShort ? readable(DIRECTION_META.OUT.color) : undefined}
          testID="box-balance"
        />
        <Text style={[styles.caption, { color: ink2 }]}>ل.س · كل ما دخل منذ البداية ناقصاً كل ما خرج</Text>
        <FailureLine text={error && getErrorMessage(error)} />
      </Glass>
      <View style={styles.totals}>
        <Total direction="IN" label="إجمالي الوارد" amount={data?.totalIn} />
        <Total direction="OUT" label="إجمالي الصادر" amount={data?.totalOut} />
      </View>
    </>
  );
}

interface TotalProps {
  direction: CashDirection;
  label: string;
  /**
   * Must be passed even when undefined, which means not loaded yet and shows a dash. An amount of
   * 0 is a real total and is formatted as money.
   */
  amount: number | undefined;
}

/**
 * One of the two boxes under the balance. Each can use about half of the column for its amount,
 * because both share a row.
 */
function Total({ direction, label, amount }: TotalProps) {
  const { color, icon } = DIRECTION_META[direction];
  const fill = alpha(color, 0.08);
  // Derived from the tinted fill and not from the page background, because the label, icon and
  // amount all stand on that fill.
  const ink = readableOn(fill, color);
  return (
    <View style={[styles.total, { backgroundColor: fill, borderColor: alpha(color, 0.25) }]}>
      <View style={styles.title}>
        <Ionicon name={icon} size={16} color={ink} />
        <Text style={[styles.caption, { color: ink }]}>{label}</Text>
      </View>
      <Amount
        text={amount === undefined ? '—' : formatMoney(amount)}
        size={17}
        room={useColumnWidth() / 2 - 32}
        color={ink}
      />
    </View>
  );
}

/**
 * Both totals have flex 1 and a minWidth of 0, so they split the row evenly and a long amount
 * can't widen its box at the other's expense.
 */
const styles = StyleSheet.create({
  hero: { alignItems: 'center', gap: 4 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  caption: { fontSize: 12.5, textAlign: 'center' },
  totals: { flexDirection: 'row', gap: 10 },
  total: { flex: 1, minWidth: 0, gap: 6, padding: 12, borderWidth: 1, borderRadius: radius.md },
});
