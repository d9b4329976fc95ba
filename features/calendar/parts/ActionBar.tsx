/*
 * Wraps its children in a BottomBar on a themed surface with a line on top, padded so that the
 * buttons stay clear of the system's gesture area.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BottomBar, theme } from '../../../ui';

/** A fixed bar of buttons below scrolling content, inside the safe area. */
export function ActionBar({ children }: { children: ReactNode }) {
  // On devices without such an area the inset is 0 and adds no padding.
  const { bottom } = useSafeAreaInsets();
  const { surface, line } = theme();
  return (
    <View style={[styles.bar, { backgroundColor: surface, borderTopColor: line, paddingBottom: bottom }]}>
      <BottomBar>{children}</BottomBar>
    </View>
  );
}

const styles = StyleSheet.create({ bar: { borderTopWidth: 1 } });
