import { useLayoutEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { useReducedMotion } from '../chalk';

const easing = Easing.out(Easing.cubic);

/** How much of a drawing has appeared, from 0 to 1; it appears anew whenever `shown` changes. */
export function useGrow(shown: string): number {
  const reduced = useReducedMotion();
  const [grown, setGrown] = useState(0);

  // Before the first picture, or the new figures would flash up whole.
  useLayoutEffect(() => {
    if (reduced) return;
    const growth = new Animated.Value(1);
    growth.addListener(({ value }) => setGrown(value));
    growth.setValue(0);
    const run = Animated.timing(growth, { toValue: 1, duration: 650, easing, useNativeDriver: false });
    run.start();
    return () => run.stop();
  }, [reduced, shown]);

  return reduced ? 1 : grown;
}
