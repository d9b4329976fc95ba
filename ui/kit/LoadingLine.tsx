import { StyleSheet } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';

/** A loading state of one line, for small content. */
export const LoadingLine = ({ text = '...جارٍ التحميل' }: { text?: string }) => (
  <Text style={[styles.line, { color: theme().ink3 }]}>{text}</Text>
);

const styles = StyleSheet.create({ line: { fontSize: 13, textAlign: 'center' } });
