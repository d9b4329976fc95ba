/*
 * Draws a number in a small rounded badge with the theme's line colour as background and its ink
 * for the digits.
 */
import { StyleSheet, View } from 'react-native';

import { Text, theme } from '../../../ui';

/** A small counter that renders nothing at zero. */
export function Count({ count }: { count: number }) {
  // Negative counts are hidden as well.
  if (count <= 0) return null;
  const { line, ink } = theme();
  return (
    <View style={[styles.badge, { backgroundColor: line }]}>
      <Text style={[styles.count, { color: ink }]}>{count}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { minWidth: 22, alignItems: 'center', paddingHorizontal: 6, paddingVertical: 1, borderRadius: 99 },
  count: { fontSize: 11, fontWeight: '700' },
});
