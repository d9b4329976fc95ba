/*
 * Wraps `TextInput` with a button at its end that switches between hidden and readable text. The
 * button flips `shown`, which sets `secureTextEntry` on the same input, so the typed text stays in
 * place.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { theme } from '../../core/theme/engine';
import { FINGERTIP, Press } from '../board';
import { Icon } from '../icons';
import { TextInput, type TextInputProps } from './TextInput';

/**
 * Props spread into the input can replace the two autofill hints before them, but not the settings
 * after them: a caller's `secureTextEntry` has no effect here. The end padding comes after the
 * caller's style to keep long text from running under the eye.
 */
export function PasswordInput({ style, ...rest }: TextInputProps) {
  // Starts hidden again whenever the component is mounted anew.
  const [shown, setShown] = useState(false);
  const { ink3, primaryText } = theme();
  return (
    <View>
      <TextInput
        autoComplete="new-password"
        textContentType="newPassword"
        {...rest}
        autoCapitalize="none"
        autoCorrect={false}
        secureTextEntry={!shown}
        style={[style, styles.roomForEye]}
      />
      <Press
        aria-label={shown ? 'إخفاء كلمة المرور' : 'إظهار كلمة المرور'}
        onPress={() => setShown(!shown)}
        style={styles.eye}
      >
        <Icon name={shown ? 'eyeOff' : 'eye'} size={18} color={shown ? primaryText : ink3} />
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  roomForEye: { paddingEnd: 34 },
  eye: {
    position: 'absolute',
    end: 0,
    top: 0,
    bottom: 0,
    width: FINGERTIP,
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingEnd: 5,
  },
});
