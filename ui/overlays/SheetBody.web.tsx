import { View, type ViewStyle } from 'react-native';

import { useKeyboardFocusScroll } from '../inputs';
import type { SheetBodyProps } from './SheetBody';

const scrolling = { overflowY: 'auto', scrollbarWidth: 'none' } as ViewStyle;

/** A browser scrolls any element, for which the platform's scroll view brings a whole machinery. */
export const SheetBody = ({ style, contentStyle, children }: SheetBodyProps) => (
  <View ref={useKeyboardFocusScroll().ref} style={[style, contentStyle, scrolling]}>
    {children}
  </View>
);
