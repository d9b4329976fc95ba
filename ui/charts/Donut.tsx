/*
 * Draws segments around a ring and lets them grow to their share, with optional content in the
 * middle.
 */
import type { ReactNode } from 'react';

import { theme } from '../../core/theme/engine';
import { circleIn, donutArcs, type DonutSegment } from './arcs';
import { Dial, DialArc } from './Dial';
import { joinSpoken, spokenNumber } from './Figure';
import { useGrow } from './useGrow';

interface RingShape {
  segs: DonutSegment[];
  size: number;
  stroke: number;
}

interface Props extends Partial<RingShape> {
  /**
   * Transparent ones are left out of the spoken text.
   */
  segs: DonutSegment[];
  children?: ReactNode;
}

/** Shares of a whole around a ring. */
export function Donut({ segs, size = 140, stroke = 16, children }: Props) {
  return (
    <Dial
      size={size}
      stroke={stroke}
      track={theme().line}
      says={joinSpoken(segs.filter(({ color }) => color !== 'transparent').map(({ v }) => spokenNumber(v)))}
      arcs={<SweepingArcs segs={segs} size={size} stroke={stroke} />}
    >
      {children}
    </Dial>
  );
}

function SweepingArcs({ segs, size, stroke }: RingShape) {
  // Serialised, so that a new array with equal segments does not count as a change. Only the
  // lengths are scaled by the result: each arc grows from its own fixed start.
  const grown = useGrow(JSON.stringify(segs));
  return donutArcs(segs, circleIn(size, stroke).circumference).map((arc) => (
    <DialArc key={arc.start} size={size} stroke={stroke} {...arc} length={arc.length * grown} />
  ));
}
