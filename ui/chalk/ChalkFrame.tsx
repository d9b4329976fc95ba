/*
 * Outlines a measured box with one or two rough strokes and hands them to a canvas that may show
 * only the edges. Dark mode gets a main stroke and a fainter, shakier one; otherwise a single
 * steadier, stronger stroke is drawn.
 */
import { useMemo } from 'react';

import { themeMode } from '../../core/theme/engine';
import { ChalkStroke } from './ChalkStroke';
import { FrameCanvas } from './FrameCanvas';
import { roughRectPath } from './roughPaths';

interface Props {
  w: number;
  h: number;
  color: string;
  radius?: number;
  opacity?: number;
  width?: number;
}

/** A hand-drawn outline over a box that the caller has measured. */
export function ChalkFrame({ w, h, color, radius = 16, opacity = 0.55, width = 1.6 }: Props) {
  const chalk = themeMode() === 'dark';
  const tooSmall = w < 8 || h < 8;
  const [main, ghost] = useMemo(() => {
    // Returning no paths here, instead of leaving the component earlier, keeps the order of hooks
    // the same at every size.
    if (tooSmall) return [];
    // Seeded by size, so an unchanged box keeps its outline.
    const seed = w * 31 + h * 17;
    if (!chalk) return [roughRectPath(w, h, radius, seed, 0.6)];
    return [roughRectPath(w, h, radius, seed), roughRectPath(w, h, radius, seed + 7, 1.6)];
  }, [w, h, radius, chalk, tooSmall]);

  if (!main) return null;
  return (
    <FrameCanvas w={w} h={h} corner={radius + 10}>
      {ghost ? (
        <>
          <ChalkStroke d={main} color={color} opacity={opacity} width={width} />
          <ChalkStroke d={ghost} color={color} opacity={opacity * 0.35} width={width * 0.7} />
        </>
      ) : (
        <ChalkStroke d={main} color={color} opacity={Math.min(1, opacity + 0.25)} width={width + 0.4} />
      )}
    </FrameCanvas>
  );
}
