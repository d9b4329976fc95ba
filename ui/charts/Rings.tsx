/*
 * Shows up to three percentages as hatched columns on a shared chalk line, with their labels in a
 * second row below it. Both rows walk the same shortened list, and their cells split the width
 * evenly, which keeps each label under its column. Each column is exposed to assistive technology
 * as one image, named by its label and displayed value.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { ChalkRule } from '../chalk';
import { HatchColumn } from './HatchColumn';

export interface RingItem {
  /**
   * Also the React key in both rows, so the items of one chart need different labels.
   */
  label: string;
  /** A percentage. */
  value: number;
  color: string;
  /** Shown in place of the value. */
  display?: string;
}

interface Props {
  /** At most three are shown. */
  items: RingItem[];
  style?: StyleProp<ViewStyle>;
}

/** Hatched columns that stand on one chalk line. */
export function Rings({ items, style }: Props) {
  const { ink, ink2 } = theme();
  // A fourth item is dropped silently, and an empty list leaves just the chalk line.
  const shown = items.slice(0, 3);
  // Without `display`, the value is printed unrounded: 33.3 reads "33.3%".
  return (
    <View style={style}>
      <View style={styles.columns}>
        {shown.map(({ label, value, color, display = `${value}%` }) => (
          <View key={label} accessible role="img" aria-label={`${label} ${display}`} style={styles.column}>
            <Text style={[styles.value, { color }]}>{display}</Text>
            <HatchColumn pct={value} color={color} track={ink} width={52} height={112} />
          </View>
        ))}
      </View>
      <ChalkRule color={ink} opacity={0.5} />
      <View style={styles.labels}>
        {shown.map(({ label }) => (
          <Text key={label} style={[styles.label, { color: ink2 }]} numberOfLines={1}>
            {label}
          </Text>
        ))}
      </View>
    </View>
  );
}

/**
 * `column` and `label` both need `flex: 1`; otherwise the two rows would no longer line up.
 */
const styles = StyleSheet.create({
  columns: { flexDirection: 'row', alignItems: 'flex-end' },
  column: { flex: 1, alignItems: 'center', gap: 4 },
  value: { fontSize: 18, fontWeight: '700' },
  labels: { flexDirection: 'row', marginTop: 4 },
  label: { flex: 1, fontSize: 13.5, fontWeight: '600', textAlign: 'center' },
});
