/*
 * Draws a labelled field for an amount whose text the caller holds: what is typed goes out
 * unparsed, and the verdict comes back as a flag. The label also names the field for screen
 * readers, so it is needed even when hidden.
 */
import { StyleSheet } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { typography } from '../../core/theme/tokens';
import { TextInput } from '../inputs';

interface Props {
  label: string;
  /** Where a heading says it already. */
  hidesLabel?: boolean;
  value: string;
  onChangeText: (text: string) => void;
  invalid: boolean;
  placeholder?: string;
  autoFocus?: boolean;
  testID: string;
}

/** A large input, because the amount must be right. */
export function AmountInput({ label, hidesLabel, value, invalid, placeholder = '0.00', ...input }: Props) {
  const { ink2, danger, glassLine } = theme();
  // An empty field is not marked as wrong, even if the caller counts it as invalid.
  const isWrong = value !== '' && invalid;
  return (
    <>
      {!hidesLabel && <Text style={[typography.caption, { color: ink2 }]}>{label}</Text>}
      <TextInput
        {...input}
        accessibilityLabel={label}
        aria-invalid={isWrong || undefined}
        keyboardType="decimal-pad"
        placeholder={placeholder}
        value={value}
        style={[styles.input, { borderColor: isWrong ? danger : glassLine }]}
      />
    </>
  );
}

const styles = StyleSheet.create({
  input: { minHeight: 56, borderWidth: 1, fontSize: 26, fontWeight: '700', textAlign: 'center' },
});
