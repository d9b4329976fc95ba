import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Buttons that float over the end of a list; touches between them reach the list. */
export function FloatingAction({ children }: { children?: ReactNode }) {
  return <View style={styles.bar}>{children}</View>;
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    start: 16,
    end: 16,
    bottom: 10,
    flexDirection: 'row',
    gap: 8,
    pointerEvents: 'box-none',
  },
});
