import { useId } from 'react';

import { ChalkStroke } from '../chalk';
import { ClipPath, Defs, G, Rect } from '../svg';
import { hatchLines } from './strokes';

interface Props {
  /** The size of the whole figure. */
  w: number;
  h: number;
  /** The top left corner of the filled part, which reaches to the right and bottom edges. */
  from: { x?: number; y?: number };
  step: number;
  color: string;
  width: number;
}

/** Fills a part of a box with chalk hatching. */
export function Hatching({ w, h, from: { x = 0, y = 0 }, step, color, width }: Props) {
  const id = useId();
  return (
    <>
      <Defs>
        <ClipPath id={id}>
          <Rect x={x} y={y} width={w - x} height={h - y} />
        </ClipPath>
      </Defs>
      <G clipPath={`url(#${id})`}>
        <ChalkStroke d={hatchLines(w, h, step)} color={color} opacity={0.85} width={width} />
      </G>
    </>
  );
}
