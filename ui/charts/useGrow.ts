import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, type EasingFunction } from 'react-native';

import { useReducedMotion } from '../chalk';

interface Growth {
  duration?: number;
  delay?: number;
  easing?: EasingFunction;
}

const slowing = Easing.out(Easing.cubic);

/** The progress of a drawing's entrance animation, from 0 to 1. It restarts whenever `shown` changes. */
export function useGrow(shown: string, { duration = 650, delay = 0, easing = slowing }: Growth = {}): number {
  const reduced = useReducedMotion();
  const [grown, setGrown] = useState(0);

  // A layout effect resets the progress before the new values are painted; otherwise they would flash up at full size.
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
