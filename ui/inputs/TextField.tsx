/*
 * Puts a text or password input into a `FieldFrame` with label and error, and adds an optional
 * icon, trailing content and a line that shows the field's state. Focus events of the inner input
 * set `focused`, which recolours the line, icon and background, and are then handed to the caller.
 * The text itself isn't stored here: value and change handler pass through `rest` to the input.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { theme } from '../../core/theme/engine';
import { Icon, type IconName } from '../icons';
import { FieldFrame, underline } from './FieldFrame';
import { PasswordInput } from './PasswordInput';
import { TextInput, type TextInputProps } from './TextInput';

type Props = TextInputProps & {
  /**
   * Names the input for screen readers too. The placeholder steps in when it is undefined, and an
   * `accessibilityLabel` among the other props overrides both.
   */
  label?: string;
  /**
   * An empty string counts as no error.
   */
  error?: string;
  icon?: IconName;
  trailing?: ReactNode;
  /** Whether a password gets a button that reveals it. */
  revealToggle?: boolean;
};

/**
 * `onFocus` and `onBlur` are taken out of `rest` because the input gets handlers of its own, which
 * call them. Left in `rest`, they would be overridden and never run.
 */
export function TextField({
  label,
  error,
  icon,
  trailing,
  secureTextEntry = false,
  revealToggle = true,
  multiline = false,
  style,
  onFocus,
  onBlur,
  ...rest
}: Props) {
  const [focused, setFocused] = useState(false);
  const { glass, ink3, primaryText } = theme();
  // The two are different component types, so changing `secureTextEntry` or `revealToggle` on a
  // mounted field makes React build a new input, which loses the focus. With `revealToggle` off, a
  // password stays in the plain input and hidden.
  const Input = secureTextEntry && revealToggle ? PasswordInput : TextInput;
  // `aria-invalid` marks the field as wrong without a message, for instance when the text stands
  // elsewhere. Wrong wins over focused for the line's colour, while either one thickens it from
  // 1.5 to 2.2.
  const isWrong = error || rest['aria-invalid'];

  return (
    <FieldFrame kind="typed" label={label} error={error}>
      <View
        style={[
          styles.box,
          multiline && styles.tallBox,
          underline(isWrong ? 'wrong' : focused ? 'focused' : 'resting'),
          (isWrong || focused) && styles.thickLine,
          focused && { backgroundColor: glass },
        ]}
      >
        {icon && <Icon name={icon} size={18} color={focused ? primaryText : ink3} />}
        <View style={styles.fill}>
          <Input
            accessibilityLabel={label ?? rest.placeholder}
            {...rest}
            multiline={multiline}
            secureTextEntry={secureTextEntry}
            onFocus={(event) => {
              // The field's own state comes first, so it is updated even if the caller's handler
              // throws.
              setFocused(true);
              onFocus?.(event);
            }}
            onBlur={(event) => {
              // Without this the field would keep its focused look after the user has moved on.
              setFocused(false);
              onBlur?.(event);
            }}
            style={[styles.input, multiline && styles.tallInput, style]}
          />
        </View>
        {trailing}
      </View>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 50,
    paddingHorizontal: 6,
    borderTopStartRadius: 8,
    borderTopEndRadius: 8,
  },
  tallBox: {
    alignItems: 'flex-start',
    minHeight: 96,
    paddingVertical: 8,
    paddingHorizontal: 10,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderRadius: 10,
  },
  thickLine: { borderBottomWidth: 2.2 },
  fill: { flex: 1, minWidth: 0 },
  input: { minHeight: 48, fontSize: 15, padding: 0, borderWidth: 0 },
  tallInput: { minHeight: 76, textAlignVertical: 'top' },
});
