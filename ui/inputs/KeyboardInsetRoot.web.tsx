import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useKeyboardLift } from './keyboard';

/** Browsers don't resize the page for an on-screen keyboard, so the padding is its full height. */
export const KeyboardInsetRoot = ({ children }: { children: ReactNode }) => (
  <View style={{ flex: 1, pointerEvents: 'box-none', paddingBottom: useKeyboardLift() }}>{children}</View>
);
