import { View, type ViewStyle } from 'react-native';

import { useKeyboardFocusScroll } from '../inputs';
import type { SheetBodyProps } from './SheetBody';

const scrolling = { overflowY: 'auto', scrollbarWidth: 'none' } as ViewStyle;

/** Scrolls by CSS alone, since react-native-web's ScrollView does much more work than a sheet needs. */
export const SheetBody = ({ style, contentStyle, children }: SheetBodyProps) => (
  <View ref={useKeyboardFocusScroll().ref} style={[style, contentStyle, scrolling]}>
    {children}
  </View>
);
