/*
 * Shows how much of a total has been paid, as a bar and as a percentage, both from the same share.
 */
import { StyleSheet, View } from 'react-native';

import { type MoneyAmount, paidShare } from '../../core/money';
import { Text } from '../../core/text/Text';
import { readable, theme } from '../../core/theme/engine';
import { colors } from '../../core/theme/tokens';
import { ltr, ProgressBar } from '../board';
import { PAID_COLOR } from './colors';

export function PayProgress({ paid, total }: { paid: MoneyAmount; total: MoneyAmount }) {
  const share = paidShare(paid, total);
  // Only a share of exactly 100 gets the colour of paid; 99 still has the theme's. The rounding is
  // up to paidShare.
  const color = share === 100 ? PAID_COLOR : theme().primaryText;
  return (
    <View style={styles.row}>
      <ProgressBar pct={share} color={color} track={colors.sunken} style={styles.bar} />
      <Text style={[styles.share, { color: readable(color) }]}>{ltr(`${share}%`)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  bar: { flex: 1 },
  share: { fontSize: 12, fontWeight: '700' },
});
