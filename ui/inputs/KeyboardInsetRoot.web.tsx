import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useKeyboardLift } from './keyboard';

/** A browser never makes the page smaller by itself for a keyboard that covers it. */
export const KeyboardInsetRoot = ({ children }: { children: ReactNode }) => (
  <View style={{ flex: 1, pointerEvents: 'box-none', paddingBottom: useKeyboardLift() }}>{children}</View>
);
