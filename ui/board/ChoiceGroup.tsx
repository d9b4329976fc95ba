import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useChoiceKeys } from '../../core/platform/arrowKeys';

interface Props {
  role?: 'radiogroup' | 'tablist';
  /** What is chosen between, for who hears it. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
}

/** Choices of which one holds. For the tab key they are one stop; the arrow keys move among them. */
export const ChoiceGroup = ({ role = 'radiogroup', label, style, testID, children }: Props) => (
  <View role={role} aria-label={label} style={style} testID={testID} {...useChoiceKeys()}>
    {children}
  </View>
);
