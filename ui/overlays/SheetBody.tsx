/*
 * Holds a sheet's content in a scroll view; the props type also serves the web variant.
 */
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';

import { useKeyboardFocusScroll } from '../inputs';

export interface SheetBodyProps {
  style: StyleProp<ViewStyle>;
  contentStyle: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Scrolls when its content is taller than the sheet can be. */
export function SheetBody({ style, contentStyle, children }: SheetBodyProps) {
  // With "handled", a button inside reacts to the first tap while the keyboard is up, instead of
  // that tap only dismissing it.
  return (
    <ScrollView
      {...useKeyboardFocusScroll()}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={style}
      contentContainerStyle={contentStyle}
    >
      {children}
    </ScrollView>
  );
}
