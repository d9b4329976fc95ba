/*
 * Sets its children 8 apart in the shared centred column style, with padding around them; the
 * caller places it below the list.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { centeredColumn, spacing } from '../../core/theme/tokens';

/** Actions for a whole list, fixed below it. */
export const BottomBar = ({ children }: { children: ReactNode }) => <View style={styles.bar}>{children}</View>;

const styles = StyleSheet.create({
  bar: { ...centeredColumn, gap: 8, paddingHorizontal: spacing.md, paddingVertical: 10 },
});
