/*
 * Strokes a path in browsers: the constant looks share one class, the varying ones are attributes.
 */
import { classOf } from '../../core/platform/useLook';
import type { StrokeProps } from './ChalkStroke';

const drawn = classOf({ fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' });

export const ChalkStroke = ({ d, color, opacity, width }: StrokeProps) => (
  <path className={drawn} d={d} stroke={color} strokeOpacity={opacity} strokeWidth={width} />
);
