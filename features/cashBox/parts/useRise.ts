import { useLayoutEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { useReducedMotion } from '../../../ui';

/**
 * How far the bars of a chart have risen, from 0 to 1. One value moves them all; they rise anew when `shown` changes, and
 * not when the same figures are merely read again.
 */
export function useRise(shown: string, duration: number): Animated.Value {
  const reduced = useReducedMotion();
  const [rise] = useState(() => new Animated.Value(reduced ? 1 : 0));
  useLayoutEffect(() => {
    rise.setValue(reduced ? 1 : 0);
    if (reduced) return;
    const run = Animated.timing(rise, {
      toValue: 1,
      duration,
      easing: Easing.out(Easing.cubic),
      // The platform can't animate heights by itself.
      useNativeDriver: false,
    });
    run.start();
    return () => run.stop();
  }, [rise, reduced, shown, duration]);
  return rise;
}
