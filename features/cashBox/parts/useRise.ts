import { useLayoutEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { useReducedMotion } from '../../../ui';

/**
 * Animates the bars of a chart from 0 to 1 with a single value. The animation restarts when `shown` changes, but not
 * when a refetch brings the same figures.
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
      // The native driver can't animate heights.
      useNativeDriver: false,
    });
    run.start();
    return () => run.stop();
  }, [rise, reduced, shown, duration]);
  return rise;
}
