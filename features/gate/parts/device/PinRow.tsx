/*
 * Draws one row of a device comparison: a coloured chip with the number, and a title and subtitle
 * beside it. The row is told by its props whether it is first or last, and from that adds the
 * outer edge and rounded corners of the shared frame.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { font, type StatusTone, Text, theme } from '../../../../ui';
import type { ReconRow } from '../../comparison';
import { softColors } from '../softColors';

interface Props extends ReconRow {
  tone: StatusTone;
  /**
   * A sole row is both first and last, and so gets all four rounded corners.
   */
  isFirst: boolean;
  isLast: boolean;
}

/**
 * One number of a comparison. The rows share one border, of which each draws its part, because the list is virtualized.
 */
export const PinRow = memo(function PinRow({ pin, title, subtitle, tone, isFirst, isLast }: Props) {
  const { glass, ink, ink2, line } = theme();
  // Separates the text colour from the chip's box colours, which go into the chip's style as they
  // are.
  const { ink: toneInk, ...chip } = softColors(tone);
  return (
    <View
      style={[
        styles.row,
        { backgroundColor: glass, borderColor: line },
        isFirst && styles.first,
        isLast && styles.last,
      ]}
    >
      <View style={[styles.chip, chip]}>
        <Text style={[styles.pin, font(700, 'display'), { color: toneInk }]}>{pin}</Text>
        <Text style={[styles.caption, { color: toneInk }]}>PIN</Text>
      </View>
      <View style={styles.words}>
        <Text style={[styles.title, { color: ink }]} numberOfLines={1}>
          {title}
        </Text>
        <Text style={[styles.subtitle, { color: ink2 }]} numberOfLines={1}>
          {subtitle}
        </Text>
      </View>
    </View>
  );
});

const CORNER = 14;
/**
 * A plain row has no top border, since the bottom border of the row above already divides them;
 * otherwise the lines would be doubled. Three rows thus draw four horizontal lines. The "first"
 * style must come after "row" in the style array to override its zero top width.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 10,
    borderWidth: 1,
    borderTopWidth: 0,
  },
  first: { borderTopWidth: 1, borderTopStartRadius: CORNER, borderTopEndRadius: CORNER },
  last: { borderBottomStartRadius: CORNER, borderBottomEndRadius: CORNER },
  chip: {
    minWidth: 56,
    alignItems: 'center',
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderWidth: 1,
    borderRadius: 10,
  },
  pin: { fontSize: 17, lineHeight: 24 },
  caption: { fontSize: 10, fontWeight: '600' },
  words: { flex: 1, minWidth: 0, gap: 2 },
  title: { fontSize: 14.5, fontWeight: '600' },
  subtitle: { fontSize: 13 },
});
