/*
 * Lists the leading categories with their count, amount and a bar relative to the largest amount.
 * It relies on the order of the rows it receives and doesn't sort them, so rows in another order
 * would lose the wrong ones at the cut.
 */
import { StyleSheet, View } from 'react-native';

import { formatMoney } from '../../../core/money';
import { readable, theme } from '../../../core/theme/engine';
import { ProgressBar, Text } from '../../../ui';
import { Ionicon } from '../../../ui/icons';
import { Amount, amountLine } from '../../../ui/money';
import type { CashSummary } from '../records';
import { cashCategoryMeta, DIRECTION_META } from '../words';
import { Count } from './Count';

const MOST_ROWS = 6;

/** Amounts by category, largest first as the server sends them. */
export function CategoryBars({ rows }: { rows: CashSummary['byCategory'] }) {
  // Income and expense rows are measured against the same amount: with 400 as the largest, a row
  // of 100 gets a bar of 25%. The minimum of 1 prevents a division by zero when all amounts are 0.
  const largest = Math.max(1, ...rows.map(({ amount }) => amount));
  return rows.slice(0, MOST_ROWS).map(({ category, direction, amount, count }) => {
    const { label, icon } = cashCategoryMeta(category);
    // The bar uses this colour directly, while the icon and amount use the variant from readable.
    // The row's key includes the direction, because a category may occur both as income and as an
    // expense.
    const { color } = DIRECTION_META[direction];
    return (
      <View key={`${direction} ${category}`} style={styles.category}>
        <View style={amountLine.row}>
          <View style={amountLine.words}>
            <Ionicon name={icon} size={16} color={readable(color)} />
            <Text numberOfLines={2} style={[styles.label, { color: theme().ink }]}>
              {label}
            </Text>
          </View>
          <Count count={count} />
          <Amount text={formatMoney(amount)} size={13.5} color={readable(color)} />
        </View>
        <ProgressBar pct={Math.round((amount / largest) * 100)} color={color} />
      </View>
    );
  });
}

/**
 * flexShrink lets a long label wrap within its two lines instead of pushing the count and amount
 * out of the row.
 */
const styles = StyleSheet.create({
  category: { gap: 6 },
  label: { flexShrink: 1, fontSize: 13 },
});
