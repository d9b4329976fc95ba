/*
 * Chooses between a plain and a password input and gives both the same box, whose border shows
 * whether the value is invalid.
 */
import { StyleSheet } from 'react-native';

import { theme } from '../../core/theme/engine';
import { PasswordInput, TextInput, type TextInputProps } from '../inputs';

export type FormInputProps = Omit<TextInputProps, 'style' | 'ref'> & {
  invalid?: boolean;
};

/** The form kit's text input. A password gets a button that reveals it. */
export function FormInput({ invalid = false, secureTextEntry, ...rest }: FormInputProps) {
  // Changing `secureTextEntry` on a mounted field swaps the component, which remounts it.
  const Input = secureTextEntry ? PasswordInput : TextInput;
  const { danger, glassLine } = theme();
  return (
    <Input
      accessibilityLabel={rest.placeholder}
      aria-invalid={invalid || undefined}
      {...rest}
      style={[styles.input, rest.multiline && styles.tall, { borderColor: invalid ? danger : glassLine }]}
    />
  );
}

/**
 * Spread into an input for email addresses; `as const` keeps the literal types its props need.
 */
export const emailInput = {
  keyboardType: 'email-address',
  autoCapitalize: 'none',
  autoCorrect: false,
  autoComplete: 'off',
} as const;

const styles = StyleSheet.create({
  input: { minHeight: 48, borderWidth: 1, borderRadius: 8, fontSize: 16 },
  tall: { minHeight: 88, padding: 12, textAlignVertical: 'top' },
});
