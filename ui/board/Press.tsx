import { Pressable, StyleSheet, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';

interface Props extends Omit<PressableProps, 'style' | 'onPress'> {
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** The look while a finger is down. */
  pressedStyle?: StyleProp<ViewStyle>;
}

/** What the whole kit is pressed with: a button, unless it says otherwise, that shrinks a little under the finger. */
export function Press({ onPress, style, pressedStyle = styles.shrunk, ...rest }: Props) {
  return (
    <Pressable
      role="button"
      delayLongPress={300}
      onPress={onPress && (() => onPress())}
      {...rest}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    />
  );
}

const styles = StyleSheet.create({
  shrunk: { transform: [{ scale: 0.97 }] },
});
