import { StyleSheet } from 'react-native';

import { colors } from '../../core/theme/tokens';
import { FieldFrame, TextInput, type TextInputProps } from '../inputs';

type Props = Pick<TextInputProps, 'placeholder' | 'keyboardType' | 'autoCapitalize' | 'testID'> & {
  label: string;
  value: string;
  onChangeText: (text: string) => void;
  hint?: string;
  /** What is typed can't be sent like this. */
  invalid?: boolean;
};

export function TextField({ label, hint, invalid = false, ...input }: Props) {
  return (
    // An empty label keeps its line, so that fields side by side stay level.
    <FieldFrame kind="form" label={label || ' '} hint={hint}>
      <TextInput
        accessibilityLabel={label || input.placeholder}
        placeholderTextColor={colors.textMuted}
        style={[styles.input, invalid && styles.invalid]}
        aria-invalid={invalid || undefined}
        {...input}
      />
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  input: {
    minHeight: 48,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.border,
    fontSize: 16,
    color: colors.text,
  },
  invalid: { borderColor: colors.danger },
});
