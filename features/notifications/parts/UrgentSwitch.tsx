/*
 * Renders one labelled row for the urgent option and keeps no state: the value comes from the
 * caller, and the toggle reports changes straight to the caller's onChange. While the value is
 * true, the label takes the danger colour instead of the normal ink.
 */
import { StyleSheet, View } from 'react-native';

import { Text, theme, Toggle } from '../../../ui';

interface Props {
  value: boolean;
  onChange: (value: boolean) => void;
}

export function UrgentSwitch({ value, onChange }: Props) {
  const { danger, ink, ink3 } = theme();
  return (
    <View style={styles.row}>
      <View style={styles.text}>
        <Text style={[styles.label, { color: value ? danger : ink }]}>عاجل</Text>
        <Text style={[styles.hint, { color: ink3 }]}>يتجاوز وضع الهدوء (21:00–07:00) فيصل فوراً بدل أن يؤجَّل للصباح</Text>
      </View>
      <Toggle value={value} onChange={onChange} accessibilityLabel="عاجل" testID="announce-urgent" />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flex: 1, gap: 2 },
  label: { fontSize: 15, fontWeight: '700' },
  hint: { fontSize: 12 },
});
