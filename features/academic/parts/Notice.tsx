/*
 * Shows a short message on a glass card, with an icon and colour that follow from its tone.
 */
import { StyleSheet } from 'react-native';

import { Glass, Icon, Text, theme } from '../../../ui';

/** What the person should know before going on. */
export function Notice({ tone, text }: { tone: 'success' | 'warning'; text: string }) {
  // The tone is itself the key of the theme colour: 'warning' reads `theme().warning`. A new tone
  // therefore needs a theme colour of the same name.
  const { [tone]: color, ink2 } = theme();
  return (
    <Glass padded style={styles.card}>
      <Icon name={tone === 'success' ? 'check' : 'alert'} size={20} color={color} />
      <Text style={[styles.text, { color: ink2 }]}>{text}</Text>
    </Glass>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { flex: 1, fontSize: 13.5 },
});
