/*
 * Draws the title and hint that open each wizard step, with the title marked as a heading so that
 * screen readers can announce and jump to it.
 */
import { StyleSheet, View } from 'react-native';

import { font, Text, theme } from '../../../../ui';

export function StepHeading({ title, hint }: { title: string; hint: string }) {
  const { ink, ink3 } = theme();
  return (
    <View style={styles.column}>
      <Text role="heading" style={[styles.title, font(700, 'display'), { color: ink }]}>
        {title}
      </Text>
      <Text style={[styles.hint, { color: ink3 }]}>{hint}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 4 },
  title: { fontSize: 18 },
  hint: { fontSize: 13 },
});
