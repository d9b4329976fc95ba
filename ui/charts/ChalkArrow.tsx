/*
 * Draws an arrow that slopes up or down to the right, as two chalk strokes scaled from a unit
 * square to the given size.
 */
import { View } from 'react-native';

import { ChalkCanvas, ChalkStroke } from '../chalk';

interface Props {
  up: boolean;
  color: string;
  size?: number;
}

/** The points of shaft and head in a unit square. */
const UP = [
  [0.2, 0.8, 0.78, 0.24],
  [0.42, 0.2, 0.8, 0.2, 0.82, 0.58],
];
/**
 * UP mirrored top to bottom: each y becomes 1 minus itself, as 0.24 turns into 0.76.
 */
const DOWN = [
  [0.2, 0.2, 0.78, 0.76],
  [0.42, 0.8, 0.8, 0.8, 0.82, 0.42],
];

/**
 * The strokes have 4 and 6 numbers, so their lengths can serve as distinct keys.
 */
export function ChalkArrow({ up, color, size = 18 }: Props) {
  return (
    <View style={{ width: size, height: size }}>
      <ChalkCanvas w={size} h={size}>
        {(up ? UP : DOWN).map((points) => (
          <ChalkStroke
            key={points.length}
            d={`M${points.map((at) => at * size).join(' ')}`}
            color={color}
            opacity={1}
            width={2}
          />
        ))}
      </ChalkCanvas>
    </View>
  );
}
