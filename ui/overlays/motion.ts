import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** A keyframe; `at` counts from 0, the start of the animation, to 1, its end. */
export interface Frame {
  at: number;
  x?: number;
  y?: number;
  /** Degrees, clockwise. */
  tilt?: number;
  opacity?: number;
}

type Bezier = readonly [number, number, number, number];

export const LINEAR: Bezier = [0, 0, 1, 1];
export const EASE_IN_OUT: Bezier = [0.42, 0, 0.58, 1];

export interface MovingProps {
  /** Memoize the list: a new one is applied to the running animation. */
  frames: readonly Frame[];
  duration: number;
  delay?: number;
  curve?: Bezier;
  onEnd?: () => void;
  /** Goes back and forth until it is unmounted. */
  swings?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}
