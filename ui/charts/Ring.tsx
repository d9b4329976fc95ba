/*
 * Draws a percentage as one arc on a circular track, with the caller's children inside the dial.
 * The result of `clampPercent` feeds the arc, the test that omits it at zero and the rounded text
 * in `says`, so the three agree.
 */
import type { ReactNode } from 'react';

import { theme } from '../../core/theme/engine';
import { clampPercent } from '../board';
import { circleIn } from './arcs';
import { Dial, DialArc } from './Dial';

interface Props {
  pct: number;
  size?: number;
  color?: string;
  track?: string;
  stroke?: number;
  children?: ReactNode;
}

export function Ring({ pct, size = 54, color = theme().primary, track = theme().line, stroke = 6, children }: Props) {
  const filled = clampPercent(pct);
  // At size 54 and stroke 6 the radius is 24 and the circumference about 150.8, so 25 percent
  // gives about 37.7.
  const length = (circleIn(size, stroke).circumference * filled) / 100;
  return (
    <Dial
      size={size}
      stroke={stroke}
      track={track}
      says={`${Math.round(filled)}%`}
      // Round line caps would show an arc of length 0 as a dot.
      arcs={filled > 0 && <DialArc size={size} stroke={stroke} color={color} start={0} length={length} />}
    >
      {children}
    </Dial>
  );
}
