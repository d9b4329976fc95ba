/*
 * Puts two amounts side by side with a thin rule between them, each half with its own label and
 * colour.
 */
import { StyleSheet, View } from 'react-native';

import { formatMoney, type MoneyAmount } from '../../../core/money';
import { readable, theme } from '../../../core/theme/engine';
import { Text } from '../../../ui';
import { Amount, PAID_COLOR, useColumnWidth } from '../../../ui/money';

/** Amounts are undefined until they are loaded. */
type Props = { paid?: MoneyAmount; left?: MoneyAmount; paidLabel?: string; leftLabel?: string };

export function PaidAndLeft({ paid, left, paidLabel = 'صُرف', leftLabel = 'لم يُصرف' }: Props) {
  const { line, primaryText } = theme();
  return (
    <View style={styles.row}>
      <Figure label={paidLabel} amount={paid} color={readable(PAID_COLOR)} />
      <View style={[styles.rule, { backgroundColor: line }]} />
      <Figure label={leftLabel} amount={left} color={primaryText} />
    </View>
  );
}

/**
 * Only undefined shows a dash, so a loaded amount of 0 is still written as money and can't be
 * mistaken for one that is loading. Each figure gets half the column less 32 as room for its text:
 * a column of 360 leaves 148.
 */
const Figure = ({ label, amount, color }: { label: string; amount?: MoneyAmount; color: string }) => (
  <View style={styles.figure}>
    <Text style={[styles.label, { color: theme().ink2 }]}>{label}</Text>
    <Amount
      text={amount === undefined ? '—' : formatMoney(amount)}
      size={16}
      room={useColumnWidth() / 2 - 32}
      color={color}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', flexDirection: 'row' },
  rule: { width: 1, alignSelf: 'stretch' },
  figure: { flex: 1, alignItems: 'center', gap: 3 },
  label: { fontSize: 12.5 },
});
