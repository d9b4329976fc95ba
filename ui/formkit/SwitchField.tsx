/*
 * Lays out a label and a switch on one line of a form. The parent holds the value and gets each
 * change through `onValueChange`.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { colors, spacing, typography } from '../../core/theme/tokens';
import { PlatformSwitch } from '../board';
import { FieldFrame } from '../inputs';

interface Props {
  label: string;
  value: boolean;
  onValueChange: (value: boolean) => void;
  hint?: string;
  testID?: string;
}

export function SwitchField({ label, value, onValueChange, hint, testID }: Props) {
  // The frame gets the hint but no label, because the row draws the label itself, beside the
  // switch.
  return (
    <FieldFrame kind="form" hint={hint}>
      <View style={styles.row}>
        <Text style={styles.label}>{label}</Text>
        <PlatformSwitch label={label} value={value} onChange={onValueChange} testID={testID} />
      </View>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  label: { ...typography.body, flex: 1, fontWeight: '600', color: colors.text },
});
