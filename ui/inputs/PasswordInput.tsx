import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { theme } from '../../core/theme/engine';
import { Icon } from '../icons';
import { TextInput, type TextInputProps } from './TextInput';

export function PasswordInput({ style, ...rest }: TextInputProps) {
  const [shown, setShown] = useState(false);
  const { ink3, primaryText } = theme();
  return (
    <View style={styles.row}>
      <TextInput
        autoComplete="new-password"
        textContentType="newPassword"
        {...rest}
        autoCapitalize="none"
        autoCorrect={false}
        secureTextEntry={!shown}
        style={[style, styles.roomForEye]}
      />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={shown ? 'إخفاء كلمة المرور' : 'إظهار كلمة المرور'}
        hitSlop={10}
        onPress={() => setShown(!shown)}
        style={styles.eye}
      >
        <Icon name={shown ? 'eyeOff' : 'eye'} size={18} color={shown ? primaryText : ink3} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexGrow: 1, flexShrink: 1, justifyContent: 'center' },
  roomForEye: { paddingEnd: 34 },
  eye: { position: 'absolute', end: 0, top: 0, bottom: 0, width: 28, alignItems: 'center', justifyContent: 'center' },
});
