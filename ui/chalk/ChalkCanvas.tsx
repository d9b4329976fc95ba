import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Svg } from '../svg';

export interface CanvasProps {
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

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
