import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useSideInset } from '../chrome';

/** Stays under a list: what can be done with all of it. */
export const BottomBar = ({ children }: { children: ReactNode }) => (
  <View style={[styles.bar, { paddingHorizontal: useSideInset() }]}>{children}</View>
);

const styles = StyleSheet.create({ bar: { paddingVertical: 10 } });
