import { useState } from 'react';
import { type LayoutChangeEvent, Pressable, StyleSheet, type ViewProps } from 'react-native';

import { FINGERTIP, type PressProps } from './pressProps';
import { useChoosing } from './useChoosing';

/** The pressable that the whole kit uses: a button unless another role is given. It shrinks slightly while pressed. */
export function Press(props: PressProps) {
  const { onPress, style, pressedStyle = styles.shrunk, hitSlop = 0, 'aria-current': current, ...rest } = props;
  const act = useChoosing(onPress, rest);
  const room = useFingerRoom(hitSlop, rest as ViewProps);
  return (
    <Pressable
      role="button"
      delayLongPress={300}
      onPress={act && (() => act())}
      aria-selected={current ? true : undefined}
      {...rest}
      {...room}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    />
  );
}

/**
 * Measures the view and gives one that is smaller than a fingertip a hit slop to match. The caller's own `onLayout` is
 * still called.
 */
function useFingerRoom(hitSlop: number, { onLayout }: ViewProps) {
  const [{ x, y }, setRoom] = useState({ x: hitSlop, y: hitSlop });
  const measure = (event: LayoutChangeEvent) => {
    onLayout?.(event);
    const { width, height } = event.nativeEvent.layout;
    const next = { x: Math.max(hitSlop, (FINGERTIP - width) / 2), y: Math.max(hitSlop, (FINGERTIP - height) / 2) };
    setRoom((held) => (held.x === next.x && held.y === next.y ? held : next));
  };
  return { onLayout: measure, hitSlop: { left: x, right: x, top: y, bottom: y } };
}

const styles = StyleSheet.create({
  shrunk: { transform: [{ scale: 0.97 }] },
});
