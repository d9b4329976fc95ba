/*
 * Shows how far a sequence of steps has come, as a line of text and a row of bars. One string is
 * both displayed and passed to useAnnouncement, so the two can't differ. With step 2 of 4, the
 * bars at index 0 and 1 are filled and the other two take the line colour.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { useAnnouncement } from '../../core/useAnnouncement';
import { Glass, IconButton } from '../board';

interface Props {
  /** Counted from 1. */
  step: number;
  total: number;
  label: string;
  /**
   * Left out where there is no way back; the button is then not drawn.
   */
  onBack?: () => void;
}

export function StepIndicator({ step, total, label, onBack }: Props) {
  const { ink, primary, line } = theme();
  const text = `الخطوة ${step} من ${total} · ${label}`;
  useAnnouncement(text);
  return (
    <Glass padded style={styles.card}>
      <View style={styles.row}>
        {onBack && <IconButton icon="chevR" size={32} accessibilityLabel="رجوع" onPress={onBack} />}
        <Text numberOfLines={1} style={[styles.label, { color: ink }]}>
          {text}
        </Text>
      </View>
      <View style={styles.row}>
        {Array.from({ length: total }, (_, index) => (
          <View key={index} style={[styles.bar, { backgroundColor: index < step ? primary : line }]} />
        ))}
      </View>
    </Glass>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { flex: 1, fontSize: 14, fontWeight: '700' },
  bar: { flex: 1, height: 6, borderRadius: 6 },
});
