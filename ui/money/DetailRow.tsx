/*
 * Draws one line of details, with the label at one end and its value at the other.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { alignEnd } from '../../core/platform/direction';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { typography } from '../../core/theme/tokens';
import { ltr } from '../board';

interface Props {
  label: string;
  /** Strings and numbers are styled; other nodes are rendered as they are. */
  value?: ReactNode;
  /** For figures and codes, which read left to right. */
  mono?: boolean;
}

export function DetailRow({ label, value, mono = false }: Props) {
  const { ink, ink2 } = theme();
  // React Native needs bare text inside a Text, so strings and numbers get one here. Testing the
  // type rather than the truth keeps a 0 visible. For other nodes mono has no effect, and without
  // a value the label stands alone.
  const isText = typeof value === 'string' || typeof value === 'number';
  return (
    <View style={styles.row}>
      <Text style={[typography.caption, { color: ink2 }]}>{label}</Text>
      {isText ? <Text style={[styles.value, { color: ink }]}>{mono ? ltr(String(value)) : value}</Text> : value}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, minHeight: 32 },
  value: { fontSize: 14, fontWeight: '600', flexShrink: 1, textAlign: alignEnd },
});
