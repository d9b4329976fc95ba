import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Buttons side by side, equally wide. Empty children take no room. */
export const ButtonRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>
    {[children]
      .flat()
      .filter(Boolean)
      .map((button, index) => (
        <View key={index} style={styles.share}>
          {button}
        </View>
      ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  share: { flex: 1 },
});
