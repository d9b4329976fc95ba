import { Pressable, StyleSheet, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';

import { activationKeys } from './activationKeys';

interface Props extends Omit<PressableProps, 'style' | 'onPress'> {
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** The look while a finger is down. */
  pressedStyle?: StyleProp<ViewStyle>;
}

/** What the whole kit is pressed with: a button, unless it says otherwise, that shrinks a little under the finger. */
export function Press({ role = 'button', onPress, style, pressedStyle = styles.shrunk, disabled, ...rest }: Props) {
  return (
    <Pressable
      role={role}
      delayLongPress={300}
      disabled={disabled}
      onPress={onPress && (() => onPress())}
      {...activationKeys(role, disabled ? undefined : onPress)}
      {...rest}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    />
  );
}

const styles = StyleSheet.create({
  shrunk: { transform: [{ scale: 0.97 }] },
});
