import { useCallback, useEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useKeyboardLift } from './keyboard';

const RESIZE_SETTLES_MS = 60;

/**
 * Keeps the whole app above the keyboard by a padding. Some phones shrink the window for the keyboard themselves, which
 * can only be found out by measuring, so that part is subtracted.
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
