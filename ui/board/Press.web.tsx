import {
  type AriaAttributes,
  type KeyboardEvent,
  type MouseEvent,
  type PointerEvent,
  type ReactNode,
  type Ref,
  useState,
} from 'react';
import { type Role, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { useLook } from '../../core/platform/useLook';
import { clickByKey, pressIn } from './pressing';

interface Props extends AriaAttributes {
  role?: Role;
  onPress?: () => void;
  onLongPress?: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** The look while a finger is down. */
  pressedStyle?: StyleProp<ViewStyle>;
  tabIndex?: 0 | -1;
  accessibilityLabel?: string;
  testID?: string;
  ref?: Ref<HTMLDivElement>;
  /** For phones, whose fingers are given more room than a browser can. */
  hitSlop?: number;
  children?: ReactNode;
}

/**
 * One element of the browser's own, where the platform's takes four components and a dozen listeners. It is no button
 * element: a row that is pressed may hold further buttons, which a browser allows in nothing but a plain one.
 */
export function Press(props: Props) {
  const {
    role = 'button',
    onPress,
    onLongPress,
    disabled = false,
    style,
    pressedStyle = styles.shrunk,
    ...rest
  } = props;
  const {
    tabIndex = disabled ? -1 : 0,
    'aria-selected': selected,
    accessibilityLabel,
    testID,
    hitSlop: _,
    ...element
  } = rest;
  const [pressed, setPressed] = useState(false);
  const look = useLook([styles.box$raw, !disabled && styles.active, style, pressed && pressedStyle]);

  const press = (event: MouseEvent) => {
    // What lies around this button isn't meant.
    event.stopPropagation();
    if (!disabled && !event.defaultPrevented) onPress?.();
  };
  const pressByKey = (event: KeyboardEvent<HTMLElement>) => {
    if (event.target === event.currentTarget) clickByKey(event, role === 'link' ? ['Enter'] : undefined);
  };
  return (
    <div
      aria-label={accessibilityLabel}
      {...element}
      {...look}
      role={role}
      {...(role === 'button' ? { 'aria-pressed': selected } : { 'aria-selected': selected })}
      aria-disabled={disabled || undefined}
      tabIndex={tabIndex}
      data-testid={testID}
      onClick={press}
      onKeyDown={pressByKey}
      onPointerDown={
        disabled ? undefined : (event: PointerEvent<HTMLElement>) => pressIn(event, setPressed, onLongPress)
      }
    />
  );
}

const styles = StyleSheet.create({
  // The ending makes one class of the whole style, which every other one outdoes.
  box$raw: {
    position: 'relative',
    zIndex: 0,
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
