import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { spacing, theme } from '../../../ui';

/** A fixed bar of buttons below scrolling content, inside the safe area. */
export function ActionBar({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  const { surface, line } = theme();
  return (
    <View style={[styles.bar, { backgroundColor: surface, borderTopColor: line, paddingBottom: spacing.sm + bottom }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { gap: spacing.sm, paddingTop: spacing.sm, paddingHorizontal: spacing.md, borderTopWidth: 1 },
});
