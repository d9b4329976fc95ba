/*
 * Lays out a label beside its value, with a dividing line below unless the row is the last.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { alignEnd } from '../../core/platform/direction';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';

interface Props {
  label: string;
  /**
   * Only null and undefined show the dash: 0 is printed as 0, and an empty string stays blank.
   */
  value?: string | number | null;
  /**
   * Takes the place of `value` and brings its own styling.
   */
  valueNode?: ReactNode;
  last?: boolean;
}

/** A label and a value that may take several lines. */
export function InfoRow({ label, value, valueNode, last }: Props) {
  const { ink, ink2, line } = theme();
  return (
    <View style={[styles.row, !last && { borderBottomWidth: 1, borderBottomColor: line }]}>
      <Text style={[styles.label, { color: ink2 }]}>{label}</Text>
      {valueNode ?? <Text style={[styles.value, { color: ink }]}>{value ?? '—'}</Text>}
    </View>
  );
}

/**
 * The label takes at most 45 % of the width, and the value wraps in what remains.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, paddingVertical: 11 },
  label: { flexShrink: 0, maxWidth: '45%', fontSize: 14 },
  value: { flex: 1, minWidth: 0, fontSize: 14, fontWeight: '700', textAlign: alignEnd },
});
