import { type CSSProperties, type KeyboardEvent, type MouseEvent, type PointerEvent, useState } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';

import { clickByKey } from '../../core/platform/clickByKey';
import { useLook } from '../../core/platform/useLook';
import { memoize } from '../../core/memoize';
import { isMenuKey, pressIn } from './pressing';
import { FINGERTIP, type PressProps } from './pressProps';

/**
 * One element of the browser's own. The platform's is as fast, but takes no press beside a button that is smaller than a
 * fingertip. It is no button element: a row that is pressed may hold further buttons, which a browser allows in nothing
 * but a plain one.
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
  const [pressed, setPressed] = useState(false);
  const look = useLook([styles.box$raw, !disabled && styles.active, style, pressed && pressedStyle]);

  const press = (event: MouseEvent) => {
    // What lies around this button isn't meant.
    event.stopPropagation();
    if (!disabled && !event.defaultPrevented) onPress?.();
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
 * Reaches beyond a button that is smaller than a fingertip. It lies behind everything else that stands there, so that it
 * takes no press from a neighbour.
 */
const fingerRoom = memoize((hitSlop: number): CSSProperties => {
  const breadth = `max(100% + ${2 * hitSlop}px, ${FINGERTIP}px)`;
  const middle = { top: '50%', left: '50%', transform: 'translate(-50%, -50%)' };
  return { position: 'absolute', zIndex: -1, width: breadth, height: breadth, ...middle };
});

const styles = StyleSheet.create({
  // A name ending in "$raw" makes a single class of the whole style, and any other style wins over it.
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
