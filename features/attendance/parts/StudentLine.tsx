import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { font, Text, theme } from '../../../ui';

interface Props {
  fullName: string;
  detail: string;
  /** At the end of the line. */
  children?: ReactNode;
}

/** The top line of a roster row, with the student's name. */
export function StudentLine({ fullName, detail, children }: Props) {
  const { ink, ink2 } = theme();
  return (
    <View style={styles.line}>
      <View style={styles.name}>
        <Text numberOfLines={1} style={[styles.fullName, font(700), { color: ink }]}>
          {fullName}
        </Text>
        <Text style={[styles.detail, { color: ink2 }]}>{detail}</Text>
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flex: 1, minWidth: 0 },
  fullName: { fontSize: 15 },
  detail: { fontSize: 12.5 },
});
