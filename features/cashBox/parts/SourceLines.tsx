/*
 * Shows the cash box's sources in two forms: large tiles for income and a compact list for all
 * lines. Both take the same props, so the parent can feed them from one set of lines and one
 * selection. While the figures aren't known, amounts become dashes and counts are passed as 0,
 * which hides their badges.
 */
import { StyleSheet, View } from 'react-native';

import { formatFigure } from '../../../core/money';
import { readable, theme } from '../../../core/theme/engine';
import { Text } from '../../../ui';
import { Press } from '../../../ui/board';
import { Ionicon } from '../../../ui/icons';
import { Amount, amountLine, useColumnWidth } from '../../../ui/money';
import { type BoxLine, DIRECTION_META } from '../words';
import { Count } from './Count';

interface Props {
  lines: readonly BoxLine[];
  /** False until the figures are loaded; they are then shown as dashes. */
  isKnown: boolean;
  /**
   * Called for each line on every render, more than once in places, so it should be cheap and free
   * of side effects.
   */
  isChosen: (line: BoxLine) => boolean;
  onPress: (line: BoxLine) => void;
}

/**
 * The sign comes from the line's direction, not from the amount. Until the figures are known a
 * dash stands in, so that a placeholder amount isn't taken for a real zero.
 */
const figureOf = ({ direction, amount }: BoxLine, isKnown: boolean) =>
  isKnown ? `${DIRECTION_META[direction].sign}${formatFigure(amount)}` : '—';

/** The two sources of income side by side, the larger one first. */
export function IncomeTiles({ lines, isKnown, isChosen, onPress }: Props) {
  const { ink, ink2, glassLine, primaryText } = theme();
  // The amount's room is half the column less 32: half of the 10 gap between the tiles (5), the
  // padding on both sides (24) and both borders (3). A column of 360 leaves 148. Adjust the 32
  // along with those styles.
  const column = useColumnWidth();
  // `filter` returns a new array, so the sort in place leaves the caller's `lines` in their order.
  // Incomes of 300 and 500 come out as 500, 300; equal amounts keep their given order.
  const income = lines.filter(({ direction }) => direction === 'IN').sort((a, b) => b.amount - a.amount);
  return (
    <View style={styles.tiles}>
      {income.slice(0, 2).map((line) => (
        <View key={line.key} style={styles.tile}>
          <Press
            aria-selected={isChosen(line)}
            onPress={() => onPress(line)}
            testID={`tile-${line.key}`}
            style={[styles.tileBody, { borderColor: isChosen(line) ? primaryText : glassLine }]}
          >
            <View style={styles.row}>
              <Ionicon name={line.icon} size={16} color={primaryText} />
              <Text numberOfLines={2} style={[styles.label, { color: ink2 }]}>
                {line.label}
              </Text>
              <Count count={isKnown ? line.count : 0} />
            </View>
            <Amount text={figureOf(line, isKnown)} room={column / 2 - 32} color={ink} />
          </Press>
        </View>
      ))}
    </View>
  );
}

/** Every source of income and expenses, one per line. */
export function SourceLines({ lines, isKnown, isChosen, onPress }: Props) {
  // Unlike the tiles, the lines keep the order in which they arrive.
  const { ink, ink3, primarySoft } = theme();
  return (
    <View>
      {lines.map((line) => {
        // Colours the icon in every case, but the amount only when it is above zero; otherwise the
        // amount is drawn in the paler `ink3`.
        const color = readable(DIRECTION_META[line.direction].color);
        return (
          <Press
            key={line.key}
            aria-selected={isChosen(line)}
            onPress={() => onPress(line)}
            testID={`box-line-${line.key}`}
            style={[amountLine.row, styles.line, isChosen(line) && { backgroundColor: primarySoft }]}
          >
            <View style={amountLine.words}>
              <Ionicon name={line.icon} size={18} color={color} />
              <Text numberOfLines={1} style={[styles.source, { color: ink }]}>
                {line.label}
              </Text>
            </View>
            <Count count={isKnown ? line.count : 0} />
            <Amount text={figureOf(line, isKnown)} size={14} color={line.amount > 0 ? color : ink3} />
          </Press>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: 10 },
  tile: { flex: 1, minWidth: 0 },
  tileBody: { flexGrow: 1, justifyContent: 'space-between', gap: 6, padding: 12, borderWidth: 1.5, borderRadius: 22 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { flex: 1, minWidth: 0, fontSize: 13 },
  line: { rowGap: 0, minHeight: 44, paddingVertical: 4, paddingHorizontal: 8, borderRadius: 10 },
  source: { flexShrink: 1, fontSize: 13 },
});
