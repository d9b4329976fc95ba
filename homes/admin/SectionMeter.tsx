/*
 * Draws one labelled percentage as a number above a hatched bar.
 */
import { StyleSheet, View } from 'react-native';

import { pct } from '../../core/figures';
import { font, HatchBar, readable, Text, theme } from '../../ui';

interface Props {
  label: string;
  value?: number | null;
  color?: string;
}

export function SectionMeter({ label, value, color }: Props) {
  const { ink, ink3, primary, primaryText } = theme();
  // Just null and undefined count as missing, so 0 keeps the value colour. A custom colour goes
  // through `readable` for the number, while the bar takes it as it is. Without one, both use the
  // theme's primary shades.
  const valueColor = value == null ? ink3 : color ? readable(color) : primaryText;
  return (
    <View style={styles.meter}>
      <View style={styles.head}>
        <Text style={[styles.label, { color: ink3 }]}>{label}</Text>
        <Text style={[styles.value, font(700, 'display'), { color: valueColor }]}>{pct(value)}</Text>
      </View>
      <HatchBar pct={value} color={color ?? primary} track={ink} height={10} />
    </View>
  );
}

const styles = StyleSheet.create({
  // Two beside each other get the same width.
  meter: { width: '100%', flexShrink: 1, gap: 4 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  label: { flexShrink: 1, fontSize: 11.5 },
  value: { fontSize: 14 },
});
