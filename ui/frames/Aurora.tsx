import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/theme/engine';
import { AuroraLayer } from './AuroraLayer';

interface Props {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The board behind every screen. */
export function Aurora({ children, style }: Props) {
  return (
    <View style={[styles.board, { backgroundColor: theme().bg }, style]}>
      <AuroraLayer />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  board: { flex: 1, overflow: 'hidden' },
});
