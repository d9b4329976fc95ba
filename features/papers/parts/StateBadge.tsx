/*
 * Draws a state as a small pill. The label and color come from `STATE_META`; the color is used at
 * an opacity of 0.1 for the background and passed through `readable` for the text.
 */
import { StyleSheet, View } from 'react-native';

import { withAlpha } from '../../../core/theme/color';
import { readable, Text } from '../../../ui';
import type { PaperState } from '../records';
import { STATE_META } from '../states';

export function StateBadge({ state }: { state: PaperState }) {
  const { label, color } = STATE_META[state];
  return (
    <View style={[styles.badge, { backgroundColor: withAlpha(color, 0.1) }]}>
      <Text style={[styles.label, { color: readable(color) }]}>{label}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { paddingHorizontal: 10, paddingVertical: 3, borderRadius: 999 },
  label: { fontSize: 12, fontWeight: '700' },
});
