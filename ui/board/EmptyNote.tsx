/*
 * Centres an icon over a short muted text, with `info` as the icon when none is given. The
 * caller's style comes after the column's own, so it can replace the padding, the gap or the
 * alignment.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import type { IconName } from '../icons';
import { Well } from './Well';

interface Props {
  icon?: IconName;
  text: string;
  style?: StyleProp<ViewStyle>;
}

export function EmptyNote({ icon = 'info', text, style }: Props) {
  return (
    <View style={[styles.column, style]}>
      <Well icon={icon} size={46} />
      <Text style={[styles.text, { color: theme().ink3 }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', justifyContent: 'center', gap: 10, paddingVertical: 24, paddingHorizontal: 16 },
  text: { fontSize: 13, textAlign: 'center' },
});
