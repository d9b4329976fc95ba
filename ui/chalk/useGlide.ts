import { useEffect, useRef, useState } from 'react';
import { Animated, type EasingFunction } from 'react-native';

import { useReducedMotion } from './useReducedMotion';

interface Glide {
  duration: number;
  delay?: number;
  easing?: EasingFunction;
  /** The initial value; the target by default. */
  from?: number;
}

/** An animated value that moves to each new target, or jumps there if the device is set to reduced motion. */
export function useGlide(target: number, { duration, delay = 0, easing, from = target }: Glide): Animated.Value {
  const reduced = useReducedMotion();
  const [value] = useState(() => new Animated.Value(reduced ? target : from));
  const restsAt = useRef<number | null>(reduced ? target : from);

  useEffect(() => {
    if (reduced) {
      value.setValue(target);
      restsAt.current = target;
    }
    if (restsAt.current === target) return;
    restsAt.current = null;
    // The native driver doesn't support widths and logical edges.
    const glide = Animated.timing(value, { toValue: target, duration, delay, easing, useNativeDriver: false });
    glide.start(({ finished }) => {
      if (finished) restsAt.current = target;
    });
    return () => glide.stop();
  }, [value, target, reduced, duration, delay, easing]);

  return value;
}
