/*
 * Draws a rough circle outline, over a rough disc if a fill is given. Both paths follow from size
 * and seed, so a circle keeps its shape when it renders again.
 */
import { useMemo } from 'react';

import { Path } from '../svg';
import { ChalkCanvas } from './ChalkCanvas';
import { ChalkStroke } from './ChalkStroke';
import { roughCirclePath } from './roughPaths';

interface Props {
  size: number;
  color: string;
  fill?: string;
  opacity?: number;
  width?: number;
  seed?: number;
}

/** A hand-drawn circle behind an icon, initials or a number. */
export function ChalkCircle({ size, color, fill, opacity = 0.75, width = 1.7, seed = 1 }: Props) {
  const isFilled = !!fill;
  const [circle, disc] = useMemo(() => {
    // Size 40 with seed 1 gives 521 for the outline and 524 for the steadier disc.
    const s = size * 13 + seed;
    return [roughCirclePath(size, s), isFilled ? roughCirclePath(size, s + 3, 0.4) : undefined];
  }, [size, seed, isFilled]);

  return (
    <ChalkCanvas w={size} h={size}>
      {disc && <Path d={disc} fill={fill} />}
      <ChalkStroke d={circle} color={color} opacity={opacity} width={width} />
    </ChalkCanvas>
  );
}
