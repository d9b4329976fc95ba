import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useChoiceKeys } from '../../core/platform/arrowKeys';

interface Props {
  role?: 'radiogroup' | 'tablist';
  /** Names the group for screen readers. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
}

/** A radio group or tab list with a roving tabindex: it is a single tab stop, and the arrow keys move inside it. */
export const ChoiceGroup = ({ role = 'radiogroup', label, style, testID, children }: Props) => (
  <View role={role} aria-label={label} style={style} testID={testID} {...useChoiceKeys()}>
    {children}
  </View>
);
