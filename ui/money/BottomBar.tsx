import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { centeredColumn, spacing } from '../../core/theme/tokens';

/** Stays under a list: what can be done with all of it. */
export const BottomBar = ({ children }: { children: ReactNode }) => <View style={styles.bar}>{children}</View>;

const styles = StyleSheet.create({
  bar: { ...centeredColumn, paddingHorizontal: spacing.md, paddingVertical: 10 },
});
