/*
 * Renders the centred heading of a card in the display font and the theme's ink colour.
 */
import { StyleSheet } from 'react-native';

import { font } from '../../../core/text/fonts';
import { Text } from '../../../core/text/Text';
import { theme } from '../../../core/theme/engine';

/**
 * Takes a single string, so text with inserted values must be joined before it is passed.
 */
export function CardTitle({ children }: { children: string }) {
  return (
    <Text role="heading" style={[styles.title, font(700, 'display'), { color: theme().ink }]}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({ title: { fontSize: 20, lineHeight: 30, textAlign: 'center' } });
