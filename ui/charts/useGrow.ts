import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, type EasingFunction } from 'react-native';

import { useReducedMotion } from '../chalk';

interface Growth {
  duration?: number;
  delay?: number;
  easing?: EasingFunction;
}

const slowing = Easing.out(Easing.cubic);

/** How much of a drawing has appeared, from 0 to 1; it appears anew whenever `shown` changes. */
export function useGrow(shown: string, { duration = 650, delay = 0, easing = slowing }: Growth = {}): number {
  const reduced = useReducedMotion();
  const [grown, setGrown] = useState(0);

  // Before the first picture, or the new figures would flash up whole.
  useLayoutEffect(() => {
    if (reduced) return;
    const growth = new Animated.Value(1);
    growth.addListener(({ value }) => setGrown(value));
    growth.setValue(0);
    const run = Animated.timing(growth, { toValue: 1, duration, delay, easing, useNativeDriver: false });
    run.start();
    return () => run.stop();
  }, [reduced, shown, duration, delay, easing]);

  return reduced ? 1 : grown;
}
