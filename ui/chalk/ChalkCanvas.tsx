/*
 * Lays an SVG drawing over its parent, out of the layout's flow and hidden from screen readers.
 * The parent's size isn't measured here, so callers pass the drawing's size.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Svg } from '../svg';

export interface CanvasProps {
  w: number;
  h: number;
  children: ReactNode;
}

/** Covers its parent and lets touches through. */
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
