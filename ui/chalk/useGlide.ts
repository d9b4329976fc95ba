import { useEffect, useRef, useState } from 'react';
import { Animated, type EasingFunction } from 'react-native';

import { useReducedMotion } from './useReducedMotion';

interface Glide {
  duration: number;
  delay?: number;
  easing?: EasingFunction;
  /** Where the value stands when it is first shown; its target unless given. */
  from?: number;
}

/** A value that glides to each new target, or stands there at once while the device asks for less motion. */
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
    // Widths and logical edges can't be driven natively.
    const glide = Animated.timing(value, { toValue: target, duration, delay, easing, useNativeDriver: false });
    glide.start(({ finished }) => {
      if (finished) restsAt.current = target;
    });
    return () => glide.stop();
  }, [value, target, reduced, duration, delay, easing]);

  return value;
}
