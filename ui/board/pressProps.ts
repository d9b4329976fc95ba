import type { ReactNode } from 'react';
import type { Role, StyleProp, ViewStyle } from 'react-native';

/** What `Press` takes on phones and in browsers alike. */
export interface PressProps {
  role?: Role;
  onPress?: () => void;
  onLongPress?: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** The look while a finger is down. */
  pressedStyle?: StyleProp<ViewStyle>;
  /** How far beyond its edges it is pressed as well. What is smaller than a fingertip has that much room anyway. */
  hitSlop?: number;
  /** Read out in place of what it holds; an icon alone has no other name. */
  'aria-label'?: string;
  /** Read out after the name: what else there is to see. */
  accessibilityHint?: string;
  'aria-checked'?: boolean | 'mixed';
  'aria-selected'?: boolean;
  'aria-expanded'?: boolean;
  'aria-busy'?: boolean;
  /** For the step or page that one is on. */
  'aria-current'?: boolean | 'step' | 'page';
  'aria-hidden'?: boolean;
  /** -1 keeps it out of the way of the Tab key. */
  tabIndex?: 0 | -1;
  testID?: string;
  children?: ReactNode;
}

/** About the breadth of a fingertip on glass. */
export const FINGERTIP = 44;
