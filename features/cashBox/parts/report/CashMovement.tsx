/*
 * Sets the period's income against its expenses: two totals on top, then each source with its
 * share, then the net amount. The totals and shares are computed here from the lines, while the
 * net comes in as a prop and isn't checked against them. Amounts are expected as positive numbers
 * in both groups, since the direction supplies the sign. Tinted areas derive their text colour
 * from their own fill.
 */
import { StyleSheet, View } from 'react-native';

import { formatMoney, formatMoneyCompact } from '../../../../core/money';
import { toHundredths } from '../../../../core/rounding';
import { alpha } from '../../../../core/theme/color';
import { readable, readableOn, theme } from '../../../../core/theme/engine';
import { Card, ltr, ProgressBar, radius, Text } from '../../../../ui';
import { ChalkRule } from '../../../../ui/chalk';
import { CHART_PALETTE } from '../../../../ui/charts/palette';
import { Ionicon, type IoniconName } from '../../../../ui/icons';
import { Amount, amountLine, useColumnWidth } from '../../../../ui/money';
import { netColor } from '../../netColor';
import type { CashDirection } from '../../records';
import { DIRECTION_META } from '../../words';

/**
 * The label is also the React key, so it must be unique within its group. A missing `value` counts
 * as 0.
 */
export type MovementLine = { label: string; value?: number; icon: IoniconName };

interface Props {
  inLines: readonly MovementLine[];
  outLines: readonly MovementLine[];
  /** The server's own total, not computed from the lines. */
  net?: number;
}

/**
 * Rounds once, after adding up, because binary fractions leave a residue: 0.1 + 0.2 gives
 * 0.30000000000000004.
 */
const totalOf = (lines: readonly MovementLine[]) => toHundredths(lines.reduce((sum, { value = 0 }) => sum + value, 0));

/** The period's income and expenses by source, with the net amount. */
export function CashMovement({ inLines, outLines, net = 0 }: Props) {
  // The net row uses one colour whether the result is positive or negative; the arrow and the sign
  // tell the two apart. A net of -250 takes the sign of `OUT` before the formatted 250, and zero
  // counts as income. A missing net is shown as 0.
  const color = netColor();
  const fill = alpha(color, 0.08);
  const ink = readableOn(fill, color);
  return (
    <Card style={styles.card}>
      <View style={styles.tiles}>
        <Total direction="IN" label="إجمالي الوارد" icon="arrow-down-circle" total={totalOf(inLines)} />
        <Total direction="OUT" label="إجمالي الصادر" icon="arrow-up-circle" total={totalOf(outLines)} />
      </View>
      <MovementGroup lines={inLines} direction="IN" bar={CHART_PALETTE.green} />
      <ChalkRule color={theme().ink} opacity={0.16} />
      <MovementGroup lines={outLines} direction="OUT" bar={CHART_PALETTE.red} />
      <View style={[amountLine.row, styles.net, { backgroundColor: fill }]} testID="report-net">
        <View style={amountLine.words}>
          <Ionicon name={net >= 0 ? 'trending-up' : 'trending-down'} size={20} color={ink} />
          <Text style={[styles.label, { color: ink }]}>صافي الصندوق</Text>
        </View>
        <Amount
          text={`${DIRECTION_META[net >= 0 ? 'IN' : 'OUT'].sign}${formatMoney(Math.abs(net))}`}
          size={16}
          color={ink}
        />
      </View>
    </Card>
  );
}

interface TotalProps {
  direction: CashDirection;
  label: string;
  icon: IoniconName;
  total: number;
}

/**
 * The amount is written in compact form and told how much room it has: half the column less 48, so
 * 132 in a column of 360. The 48 has to cover at least the tile's padding and its part of the gap.
 */
function Total({ direction, label, icon, total }: TotalProps) {
  const { color } = DIRECTION_META[direction];
  const fill = alpha(color, 0.08);
  // The ink is worked out against the tint rather than the card, because the words stand on the
  // tint.
  const ink = readableOn(fill, color);
  return (
    <View style={[styles.tile, { backgroundColor: fill }]}>
      <View style={styles.head}>
        <Ionicon name={icon} size={16} color={ink} />
        <Text numberOfLines={1} style={[styles.caption, { color: ink }]}>
          {label}
        </Text>
      </View>
      <Amount text={formatMoneyCompact(total)} size={18} room={useColumnWidth() / 2 - 48} color={ink} />
    </View>
  );
}

interface GroupProps {
  lines: readonly MovementLine[];
  direction: CashDirection;
  bar: string;
}

/**
 * Returns the rows as an array without a wrapper, so they become direct children of the card and
 * its gap spaces them.
 */
function MovementGroup({ lines, direction, bar }: GroupProps) {
  const { ink, ink2, ink3 } = theme();
  const { sign, color } = DIRECTION_META[direction];
  const total = totalOf(lines);
  return lines.map(({ label, value = 0, icon }) => {
    // The share is taken within the group: 50 of 200 gives 25%. Each line is rounded by itself, so
    // three equal lines show 33% each and add up to 99. With a total of zero the share is 0, which
    // avoids dividing by zero. Lines without a positive value show neither percentage nor sign.
    const share = total > 0 ? Math.round((value / total) * 100) : 0;
    return (
      <View key={label} style={styles.line}>
        <View style={amountLine.row}>
          <View style={amountLine.words}>
            <Ionicon name={icon} size={16} color={readable(color)} />
            <Text style={[styles.label, { color: ink }]}>{label}</Text>
          </View>
          {value > 0 && <Text style={[styles.caption, { color: ink2 }]}>{ltr(`${share}%`)}</Text>}
          <Amount
            text={value > 0 ? `${sign}${formatMoney(value)}` : formatMoney(value)}
            size={13.5}
            color={value > 0 ? readable(color) : ink3}
          />
        </View>
        <ProgressBar pct={share} color={bar} height={5} />
      </View>
    );
  });
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  tiles: { flexDirection: 'row', gap: 10 },
  tile: { flex: 1, minWidth: 0, gap: 4, padding: 12, borderRadius: radius.md },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  line: { gap: 6 },
  label: { flexShrink: 1, fontSize: 13.5, fontWeight: '600' },
  caption: { fontSize: 12 },
  net: { padding: 12, borderRadius: radius.md },
});
