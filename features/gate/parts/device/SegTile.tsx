/*
 * Draws a tile with a large count above its label, used as one choice among several. The parent
 * decides which tile is active and reacts to the press, so the tile keeps no state and can't
 * enforce a single choice by itself.
 */
import { StyleSheet } from 'react-native';

import { font, type StatusTone, Text, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { softColors } from '../softColors';

interface Props {
  active: boolean;
  count: number;
  label: string;
  tone: StatusTone;
  onPress: () => void;
}

/** A radio button for one group of a comparison. */
export function SegTile({ active, count, label, tone, onPress }: Props) {
  const { glass, ink, ink2, line } = theme();
  const { ink: toneInk, ...toneBox } = softColors(tone);
  // An inactive tile uses the neutral surface and line colours; the tone appears only on the
  // active one, in its box and both texts.
  const box = active ? toneBox : { backgroundColor: glass, borderColor: line };
  return (
    <Press role="radio" aria-checked={active} onPress={onPress} style={[styles.tile, box]}>
      <Text style={[styles.count, font(600, 'display'), { color: active ? toneInk : ink }]}>{count}</Text>
      <Text style={[styles.label, { color: active ? toneInk : ink2 }]} numberOfLines={2}>
        {label}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  tile: {
    flex: 1,
    alignItems: 'center',
    gap: 2,
    paddingHorizontal: 4,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: 14,
  },
  count: { fontSize: 24, lineHeight: 32 },
  label: { fontSize: 12, fontWeight: '600', textAlign: 'center' },
});
