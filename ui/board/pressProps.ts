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
  /** Extends the touch area beyond the edges. Touch areas smaller than a fingertip are always extended to that size. */
  hitSlop?: number;
  /** Read out instead of the content. An icon without text needs it. */
  'aria-label'?: string;
  /** Read out after the name: what else there is to see. */
  accessibilityHint?: string;
  'aria-checked'?: boolean | 'mixed';
  'aria-selected'?: boolean;
  'aria-expanded'?: boolean;
  'aria-busy'?: boolean;
  /** Marks the current step or page. */
  'aria-current'?: boolean | 'step' | 'page';
  'aria-hidden'?: boolean;
  /** -1 takes it out of the tab order. */
  tabIndex?: 0 | -1;
  testID?: string;
  children?: ReactNode;
}

/** About the width of a fingertip: the smallest touch area. */
export const FINGERTIP = 44;
