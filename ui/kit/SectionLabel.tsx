/*
 * Renders a section's title as a heading for screen readers. The negative bottom margin draws it
 * towards its content: in a column with a gap of 14, 10 remain.
 */
import { StyleSheet } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';

export function SectionLabel({ children }: { children: string }) {
  return (
    <Text role="heading" style={[styles.label, font(600, 'display'), { color: theme().ink }]}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  label: { fontSize: 16, marginTop: 6, marginBottom: -4 },
});
