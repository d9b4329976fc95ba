import { StyleSheet } from 'react-native';

import { LeftToRight } from '../../core/platform/LeftToRight';
import { Svg } from '../svg';
import { ChalkCanvas, type CanvasProps } from './ChalkCanvas';

interface Props extends CanvasProps {
  /** How far a corner's curve reaches along both sides. */
  corner: number;
}

/** How far a side's stroke strays into the box. */
const SIDE = 5;

/**
 * Shows only the edges of a drawing, each in a canvas of its own. Phones paint a canvas into a bitmap of its whole
 * size: around a list of 35 pupils that took 72 MB, and Android ends an app that draws one of 100 MB.
 */
export function FrameCanvas({ w, h, corner, children }: Props) {
  // The corners belong to the two shorter edges, so that the longer ones are as narrow as their stroke.
  const [x, y] = w > h ? [corner, SIDE] : [SIDE, corner];
  const [innerW, innerH] = [w - 2 * x, h - 2 * y];
  if (innerW <= 0 || innerH <= 0) {
    return (
      <ChalkCanvas w={w} h={h}>
        {children}
      </ChalkCanvas>
    );
  }

  const edges = [
    { left: 0, top: 0, width: w, height: y },
    { left: 0, top: h - y, width: w, height: y },
    { left: 0, top: y, width: x, height: innerH },
    { left: w - x, top: y, width: x, height: innerH },
  ];
  return (
    <LeftToRight style={styles.cover} aria-hidden>
      {edges.map(({ left, top, width, height }, index) => (
        <Svg
          key={index}
          width={width}
          height={height}
          viewBox={`${left} ${top} ${width} ${height}`}
          // Meets the next edge's strokes exactly, also where the phone rounds a canvas to whole pixels.
          preserveAspectRatio="none"
          style={{ position: 'absolute', left, top }}
        >
          {children}
        </Svg>
      ))}
    </LeftToRight>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
