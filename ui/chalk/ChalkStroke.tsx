/*
 * Strokes a path with round ends and joins. `fill` must be none, or SVG would fill the outline
 * black.
 */
import { Path } from '../svg';

export interface StrokeProps {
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
