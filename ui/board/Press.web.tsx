import { type CSSProperties, type KeyboardEvent, type MouseEvent, type PointerEvent, useState } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';

import { clickByKey } from '../../core/platform/clickByKey';
import { useDomStyle } from '../../core/platform/useDomStyle';
import { memoize } from '../../core/memoize';
import { isMenuKey, pressIn } from './pressing';
import { FINGERTIP, type PressProps } from './pressProps';
import { useChoosing } from './useChoosing';

/**
 * A plain `div`. React Native's `Pressable` is as fast, but in browsers it ignores `hitSlop`, which makes small buttons
 * hard to hit. It can't be a `button` element, because a pressable row may contain further buttons, and HTML doesn't
 * allow buttons inside a button.
 */
export function Press(props: PressProps) {
  const {
    role = 'button',
    onPress,
    onLongPress,
    disabled = false,
    style,
    pressedStyle = styles.shrunk,
    accessibilityHint,
    ...rest
  } = props;
  const { hitSlop = 0, tabIndex = disabled ? -1 : 0, 'aria-selected': selected, testID, children, ...element } = rest;
  const act = useChoosing(onPress, rest);
  const [pressed, setPressed] = useState(false);
  const look = useDomStyle([styles.box$raw, !disabled && styles.active, style, pressed && pressedStyle]);

  const press = (event: MouseEvent) => {
    // A press on a nested button must not press the row around it as well.
    event.stopPropagation();
    if (!disabled && !event.defaultPrevented) act?.();
  };
  const openByKey = (event: MouseEvent) => {
    if (disabled || !onLongPress || !isMenuKey(event)) return;
    event.preventDefault();
    onLongPress();
  };
  return (
    <div
      {...element}
      {...look}
      role={role}
      {...(role === 'button' ? { 'aria-pressed': selected } : { 'aria-selected': selected })}
      aria-description={accessibilityHint || undefined}
      aria-disabled={disabled || undefined}
      tabIndex={tabIndex}
      data-testid={testID}
      onClick={press}
      onKeyDown={(event: KeyboardEvent<HTMLElement>) => clickByKey(event, role)}
      onContextMenu={openByKey}
      onPointerDown={
        disabled ? undefined : (event: PointerEvent<HTMLElement>) => pressIn(event, setPressed, onLongPress)
      }
    >
      <div style={fingerRoom(hitSlop)} />
      {children}
    </div>
  );
}

/**
 * The hit slop, which makes the touch area at least as large as a fingertip. The negative z-index keeps it behind
 * neighbouring buttons, so that it takes no presses from them.
 */
const fingerRoom = memoize((hitSlop: number): CSSProperties => {
  const breadth = `max(100% + ${2 * hitSlop}px, ${FINGERTIP}px)`;
  const middle = { top: '50%', left: '50%', transform: 'translate(-50%, -50%)' };
  return { position: 'absolute', zIndex: -1, width: breadth, height: breadth, ...middle };
});

const styles = StyleSheet.create({
  // react-native-web compiles a name ending in "$raw" to a single class, which any other style overrides.
  box$raw: {
    position: 'relative',
    display: 'flex',
    flexDirection: 'column',
    alignItems: 'stretch',
    flexBasis: 'auto',
    flexShrink: 0,
    minWidth: 0,
    minHeight: 0,
    borderWidth: 0,
    borderStyle: 'solid',
    boxSizing: 'border-box',
  },
  active: { cursor: 'pointer', touchAction: 'manipulation' },
  shrunk: { transform: [{ scale: 0.97 }] },
} as Record<string, object>) as Record<string, ViewStyle>;
