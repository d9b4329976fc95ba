/*
 * Draws a chart label as SVG text, in the theme's ink unless a colour is given.
 */
import { areFontsReady, fontFor } from '../../core/text/fonts';
import { theme } from '../../core/theme/engine';
import { Text } from '../svg';

interface Props {
  x: number;
  y: number;
  children: string;
  /** Bold, for the value of a bar. */
  strong?: boolean;
  anchor?: 'middle' | 'end';
  size?: number;
  color?: string;
}

/**
 * An explicit `color` wins over the ink that `strong` selects. Until the fonts are ready no family
 * is named, so the label falls back to a default font.
 */
export function AxisText({ x, y, children, strong, anchor = 'middle', size = 10, color }: Props) {
  const { ink, ink3 } = theme();
  return (
    <Text
      x={x}
      y={y}
      fontSize={size}
      fontFamily={areFontsReady() ? fontFor(strong ? 700 : 400) : undefined}
      fill={color ?? (strong ? ink : ink3)}
      textAnchor={anchor}
    >
      {children}
    </Text>
  );
}
