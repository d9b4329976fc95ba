/*
 * Plays the frames as keyframes on the view's DOM element. One effect starts the animation without
 * keyframes and the next fills them in, both before the browser paints.
 */
import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';

import { LINEAR, type Frame, type MovingProps } from './motion';

const keyframe = ({ at, x = 0, y = 0, tilt = 0, opacity = 1 }: Frame): Keyframe => ({
  offset: at,
  transform: `translate(${x}px, ${y}px) rotate(${tilt}deg)`,
  opacity,
});

/** Uses the Web Animations API, which stays smooth while the main thread is busy. */
export function Moving({ frames, duration, delay = 0, curve = LINEAR, onEnd, swings, ...rest }: MovingProps) {
  const element = useRef<View>(null);
  const motion = useRef<Animation>(undefined);

  useLayoutEffect(() => {
    const node = element.current as unknown as HTMLElement;
    const easing = `cubic-bezier(${curve.join()})`;
    const repetition = swings ? ({ iterations: Infinity, direction: 'alternate' } as const) : {};
    // `fill: 'both'` holds the first frame during the delay and the last one after the end.
    motion.current = node.animate(null, { duration, delay, easing, fill: 'both', ...repetition });
    motion.current.onfinish = () => onEnd?.();
    return () => motion.current?.cancel();
    // The animation runs once, on mount.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);

  useLayoutEffect(() => {
    // Must come after the effect that creates the animation. Replacing only the keyframes keeps
    // the elapsed time, so new frames take over midway without a restart.
    (motion.current?.effect as KeyframeEffect).setKeyframes(frames.map(keyframe));
  }, [frames]);

  return <View ref={element} {...rest} />;
}
