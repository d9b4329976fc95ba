import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { centeredColumn, spacing } from '../../core/theme/tokens';

/** Buttons that float over the end of a list; touches between them reach the list. */
export function FloatingAction({ children }: { children?: ReactNode }) {
  return (
    <View style={styles.place}>
      <View style={styles.bar}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', start: 0, end: 0, bottom: 10, pointerEvents: 'box-none' },
  bar: {
    ...centeredColumn,
    flexDirection: 'row',
    gap: 8,
    paddingHorizontal: spacing.md,
    pointerEvents: 'box-none',
  },
});
