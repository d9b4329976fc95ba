import { StyleSheet, View } from 'react-native';

import { font, Text, theme } from '../../../ui';
import { ChalkCircle } from '../../../ui/chalk';

/** The heading of a numbered step. */
export function Step({ n, title }: { n: number; title: string }) {
  const { ink, secondary } = theme();
  return (
    <View style={styles.row}>
      <View style={styles.number}>
        <ChalkCircle size={30} color={secondary} seed={5 * n} />
        <Text style={[styles.digit, font(700, 'display'), { color: ink }]}>{n}</Text>
      </View>
      <Text role="heading" style={[styles.title, font(700, 'display'), { color: ink }]}>
        {title}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 8 },
  number: { width: 30, height: 30, alignItems: 'center', justifyContent: 'center' },
  digit: { fontSize: 15 },
  title: { fontSize: 17 },
});
