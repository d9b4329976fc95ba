/*
 * Breaks the period's collections down by payment method, as a donut and as a list below it. Both
 * take a method's colour from the same lookup, so the list also serves as the donut's legend. The
 * donut's centre shows `collected` as it was passed in, while the percentages rest on the sum of
 * the listed amounts.
 */
import { StyleSheet, View } from 'react-native';

import { CURRENCY, formatMoney, formatMoneyCompact, type PaymentMethod } from '../../../../core/money';
import { Card, EmptyNote, ltr, ProgressBar, Text, theme } from '../../../../ui';
import { Swatch } from '../../../../ui/charts/Legends';
import { CHART_PALETTE, edgeOf } from '../../../../ui/charts/palette';
import { Amount, amountLine } from '../../../../ui/money';
import type { CollectionsReport } from '../../records';
import { cashMethodLabel } from '../../words';
import { MethodDonut } from './MethodDonut';

const { navy, sky, amber, gray } = CHART_PALETTE;

/**
 * The record makes the compiler demand a colour for each known method. Unknown ones share gray
 * with `OTHER`.
 */
const METHOD_COLORS: Record<PaymentMethod, string> = { CASH: navy, BANK_TRANSFER: sky, CARD: amber, OTHER: gray };

/** A newer server may send methods that this version doesn't know. */
const colorOf = (method: PaymentMethod) => METHOD_COLORS[method] ?? gray;

/** Collections by payment method. */
export function MethodsCard({ byMethod, collected }: Pick<CollectionsReport, 'byMethod' | 'collected'>) {
  // An empty list shows a note instead of an empty ring.
  if (byMethod.length === 0) {
    return (
      <Card>
        <EmptyNote icon="wallet" text="لا دفعات في هذه الفترة." />
      </Card>
    );
  }
  const { ink, ink2 } = theme();
  const total = byMethod.reduce((sum, { amount }) => sum + amount, 0);
  // The bars are scaled to the largest method, not to the total. Amounts of 600 and 200 show
  // shares of 75% and 25%, but bars of 100 and 33. The 1 keeps the divisor above zero when all
  // amounts are 0.
  const largest = Math.max(1, ...byMethod.map(({ amount }) => amount));
  return (
    <Card style={styles.card}>
      <View style={styles.centred}>
        <MethodDonut
          data={byMethod.map(({ method, amount }) => ({ key: method, value: amount, color: colorOf(method) }))}
          centerValue={formatMoneyCompact(collected)}
          centerLabel={CURRENCY}
        />
      </View>
      {byMethod.map(({ method, amount, count }) => {
        const color = colorOf(method);
        // Guards against a total of zero. Shares are rounded one by one and may not add up to
        // exactly 100.
        const share = total > 0 ? Math.round((amount / total) * 100) : 0;
        return (
          <View key={method} style={styles.method}>
            <View style={amountLine.row}>
              <View style={amountLine.words}>
                <Swatch color={color} size={10} />
                <Text style={[styles.label, { color: ink }]}>{cashMethodLabel(method)}</Text>
              </View>
              <Text style={[styles.count, { color: ink2 }]}>{`${count} دفعة · ${ltr(`${share}%`)}`}</Text>
              <Amount text={formatMoney(amount)} size={13.5} />
            </View>
            <ProgressBar pct={Math.round((amount / largest) * 100)} color={color} edge={edgeOf(color)} height={5} />
          </View>
        );
      })}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 14 },
  centred: { alignItems: 'center' },
  method: { gap: 6 },
  label: { flexShrink: 1, fontSize: 13.5, fontWeight: '600' },
  count: { fontSize: 12 },
});
