import { useCallback, useEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useKeyboardLift } from './keyboard';

const RESIZE_SETTLES_MS = 60;

/**
 * Lifts the whole app above the keyboard, less what the system gained by shrinking the window itself: some phones
 * resize it and some don't, and nothing but measuring tells which.
 */
export function KeyboardInsetRoot({ children }: { children: ReactNode }) {
  const lift = useKeyboardLift();
  const root = useRef<View>(null);
  const heightWithoutKeyboard = useRef<number>(undefined);
  const [absorbed, setAbsorbed] = useState(0);

  const measure = useCallback(() => {
    root.current?.measureInWindow((_x, _y, _width, height) => {
      if (lift === 0) heightWithoutKeyboard.current = height;
      setAbsorbed(Math.max(0, (heightWithoutKeyboard.current ?? height) - height));
    });
  }, [lift]);

  useEffect(() => {
    const timer = setTimeout(measure, RESIZE_SETTLES_MS);
    return () => clearTimeout(timer);
  }, [measure]);

  return (
    <View ref={root} onLayout={measure} style={[styles.fill, { paddingBottom: Math.max(0, lift - absorbed) }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1, pointerEvents: 'box-none' } });
