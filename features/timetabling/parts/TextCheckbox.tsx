/*
 * Draws a checkbox as a text glyph before its label. The parent holds the state: `onToggle`
 * carries no value, so the parent flips `checked` itself. The label is also set as `aria-label`,
 * which keeps the glyph out of the spoken name.
 */
import { StyleSheet } from 'react-native';

import { colors, Text, typography } from '../../../ui';
import { Press } from '../../../ui/board';

interface Props {
  label: string;
  checked: boolean;
  disabled?: boolean;
  onToggle: () => void;
  testID?: string;
}

export function TextCheckbox({ label, checked, disabled = false, onToggle, testID }: Props) {
  return (
    <Press
      role="checkbox"
      aria-checked={checked}
      disabled={disabled}
      onPress={onToggle}
      testID={testID}
      aria-label={label}
      style={styles.box}
    >
      <Text style={[styles.text, disabled && styles.disabled]}>
        {checked ? '☑' : '☐'} {label}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  box: { minHeight: 44, justifyContent: 'center', alignSelf: 'flex-start' },
  text: { ...typography.body, color: colors.text },
  disabled: { color: colors.textFaint },
});
