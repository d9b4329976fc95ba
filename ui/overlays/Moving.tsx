/*
 * Drives a view with a single value that runs from 0 to 1, from which position, tilt and opacity
 * are all interpolated, so they can't drift apart.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { LINEAR, type Frame, type MovingProps } from './motion';

/** Animates its children along the frames with the native driver, so that a busy JavaScript thread can't hold it up. */
export function Moving({ frames, duration, delay = 0, curve = LINEAR, onEnd, swings, style, ...rest }: MovingProps) {
  const [progress] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const easing = Easing.bezier(...curve);
    const moveTo = (toValue: number) =>
      Animated.timing(progress, { toValue, duration, delay, easing, useNativeDriver: true });
    // A swing goes there and back without end, and the delay applies to each leg, as it is part of
    // both timings.
    const motion = swings ? Animated.loop(Animated.sequence([moveTo(1), moveTo(0)])) : moveTo(1);
    // Stopping on unmount reports `finished` as false, so `onEnd` isn't called then.
    motion.start(({ finished }) => finished && onEnd?.());
    return () => motion.stop();
    // The animation runs once, on mount.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);

  const inputRange = frames.map(({ at }) => at);
  // With opacity 1 at 0 and 0 at 1, a progress of 0.25 gives 0.75.
  const along = (value: (frame: Frame) => number) =>
    progress.interpolate({ inputRange, outputRange: frames.map(value) });
  const turning = progress.interpolate({ inputRange, outputRange: frames.map(({ tilt = 0 }) => `${tilt}deg`) });
  return (
    <Animated.View
      {...rest}
      style={[
        style,
        {
          opacity: along(({ opacity = 1 }) => opacity),
          transform: [
            { translateX: along(({ x = 0 }) => x) },
            { translateY: along(({ y = 0 }) => y) },
            { rotate: turning },
          ],
        },
      ]}
    />
  );
}
