/*
 * Draws a pressable row with an icon, a one-line label and a chevron, under a line that divides it
 * from the card content above. Where the press leads is up to the parent's callback.
 */
import { StyleSheet } from 'react-native';

import { Text, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Ionicon, type IoniconName } from '../../../../ui/icons';

interface Props {
  icon: IoniconName;
  label: string;
  tone?: 'primary';
  onPress: () => void;
}

/** A link in the last row of a card. */
export function RowLink({ icon, label, tone, onPress }: Props) {
  const { ink, ink3, line, primaryText } = theme();
  // The tone colours the icon and label, while the chevron stays muted. That chevron points left,
  // which is forward in right-to-left reading.
  const color = tone === 'primary' ? primaryText : ink;
  return (
    <Press onPress={onPress} pressedStyle={styles.pressed} style={[styles.row, { borderColor: line }]}>
      <Ionicon name={icon} size={20} color={color} />
      <Text style={[styles.label, { color }]} numberOfLines={1}>
        {label}
      </Text>
      <Ionicon name="chevron-back" size={18} color={ink3} />
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 48, borderTopWidth: 1 },
  pressed: { opacity: 0.65 },
  label: { flex: 1, fontSize: 14, fontWeight: '600' },
});
