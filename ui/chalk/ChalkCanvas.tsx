import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Path, Svg } from '../svg';

interface CanvasProps {
  w: number;
  h: number;
  children: ReactNode;
}

/** Covers its parent and takes no touches, so that it never stands in the way of what it decorates. */
export function ChalkCanvas({ w, h, children }: CanvasProps) {
  return (
    <View style={styles.cover} aria-hidden>
      <Svg width={w} height={h}>
        {children}
      </Svg>
    </View>
  );
}

interface StrokeProps {
  d: string;
  color: string;
  opacity: number;
  width: number;
}

export function ChalkStroke({ d, color, opacity, width }: StrokeProps) {
  return (
    <Path
      d={d}
      fill="none"
      stroke={color}
      strokeOpacity={opacity}
      strokeWidth={width}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
