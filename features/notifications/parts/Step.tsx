/*
 * Heads a numbered part of a form with its digit in a chalk circle. The title has the heading
 * role, so screen readers can jump from step to step. The seed depends on the number: steps 1, 2
 * and 3 use 5, 10 and 15.
 */
import { StyleSheet, View } from 'react-native';

import { font, Text, theme } from '../../../ui';
import { ChalkDisc } from '../../../ui/chalk';

export function Step({ n, title }: { n: number; title: string }) {
  const { ink, secondary } = theme();
  return (
    <View style={styles.row}>
      <ChalkDisc size={30} color={secondary} seed={5 * n}>
        <Text style={[styles.digit, font(700, 'display'), { color: ink }]}>{n}</Text>
      </ChalkDisc>
      <Text role="heading" style={[styles.title, font(700, 'display'), { color: ink }]}>
        {title}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 8 },
  digit: { fontSize: 15 },
  title: { fontSize: 17 },
});
