/*
 * Lays out one line of a list of details, with the label at the start and the value at the end. A
 * line below separates it from the next row unless `last` is set.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';

interface Props {
  label: string;
  /**
   * Null, undefined and an empty string are drawn as a dash, while the string "0" is shown.
   */
  value?: string | null;
  /** Drawn in the value's place. */
  valueNode?: ReactNode;
  last?: boolean;
}

/**
 * Only a null or undefined `valueNode` falls back to the text. `false` counts as given and leaves
 * the place blank.
 */
export function KeyValue({ label, value, valueNode, last }: Props) {
  const { ink, ink2, line } = theme();
  return (
    <View style={[styles.row, !last && { borderBottomWidth: 1, borderBottomColor: line }]}>
      <Text style={[styles.label, { color: ink2 }]}>{label}</Text>
      {valueNode ?? (
        <Text style={[styles.value, { color: ink }]} numberOfLines={1}>
          {value || '—'}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, paddingVertical: 11 },
  label: { fontSize: 14, flexShrink: 1 },
  value: { fontSize: 14, fontWeight: '700', flexShrink: 1 },
});
