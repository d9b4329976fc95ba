import { StyleSheet } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';

/** The error of the last action; renders nothing without one. */
export function FailureLine({ text }: { text: string | null | undefined }) {
  if (!text) return null;
  return (
    <Text role="alert" style={[styles.line, { color: theme().danger }]}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({ line: { fontSize: 13, fontWeight: '600', textAlign: 'center' } });
