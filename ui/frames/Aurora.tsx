/*
 * Fills the available space with the theme's background and draws the light layer before the
 * children, so that it lies beneath them.
 */
import { StyleSheet, View, type ViewProps } from 'react-native';

import { theme } from '../../core/theme/engine';
import { AuroraLayer } from './AuroraLayer';

/** The board behind every screen. */
export function Aurora({ children, style, ...rest }: ViewProps) {
  return (
    <View {...rest} style={[styles.board, { backgroundColor: theme().bg }, style]}>
      <AuroraLayer />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  board: { flex: 1, overflow: 'hidden' },
});
