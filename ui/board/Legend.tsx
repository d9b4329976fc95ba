/*
 * Draws the entries of a chart's legend in two forms: a plain dot with a caption, and a bordered
 * chip that can be pressed. Neither keeps state of its own. The chip shows what its parent passes
 * in and reports presses back.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { Press } from './Press';

interface DotProps {
  color: string;
  label: string;
  /**
   * Applied after the entry's own style, so it can override the gap or the direction.
   */
  style?: StyleProp<ViewStyle>;
}

export function LegendDot({ color, label, style }: DotProps) {
  return (
    <View style={[styles.item, style]}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Text style={[styles.caption, { color: theme().ink2 }]}>{label}</Text>
    </View>
  );
}

interface ChipProps {
  color: string;
  label: string;
  /**
   * Owned by the parent: a press only calls `onPress`, and the chip fades and strikes out its
   * label once this comes back as true. Screen readers get the opposite value, as selected.
   */
  off?: boolean;
  onPress?: () => void;
}

/** Switches a series of a chart on and off. */
export function LegendChip({ color, label, off = false, onPress }: ChipProps) {
  const { line, surface, ink } = theme();
  return (
    <Press
      onPress={onPress}
      aria-selected={!off}
      style={[styles.item, styles.chip, { borderColor: line, backgroundColor: surface }, off && styles.off]}
    >
      <View style={[styles.chipDot, { backgroundColor: color }]} />
      <Text style={[styles.label, off && styles.struck, { color: ink }]}>{label}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  item: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  caption: { fontSize: 11.5 },
  chip: { height: 30, paddingHorizontal: 11, borderWidth: 1, borderRadius: 99 },
  chipDot: { width: 9, height: 9, borderRadius: 5 },
  label: { fontSize: 12, fontWeight: '600' },
  off: { opacity: 0.45 },
  struck: { textDecorationLine: 'line-through' },
});
