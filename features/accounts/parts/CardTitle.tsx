import { StyleSheet } from 'react-native';

import { font, Text, theme } from '../../../ui';

export function CardTitle({ children }: { children: string }) {
  return (
    <Text role="heading" style={[styles.title, font(700, 'display'), { color: theme().ink }]}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({ title: { fontSize: 20, lineHeight: 30, textAlign: 'center' } });
