/*
 * Draws ten chalk tally marks and lights them in the order of `TALLY_MARKS`; the rest stay faint.
 */
import { View } from 'react-native';

import { ChalkCanvas, ChalkStroke } from '../chalk';
import { TALLY_MARKS } from './strokes';

interface Props {
  /** How many of the ten marks are lit. */
  filled: number;
  color: string;
  faint: string;
}

export function Tally({ filled, color, faint }: Props) {
  // 6.5 rounds to 7 and lights indices 0 to 6. Negative counts light nothing, and counts above ten
  // light everything.
  const lit = Math.round(filled);
  return (
    <View style={{ width: 92, height: 20 }}>
      <ChalkCanvas w={92} h={20}>
        {TALLY_MARKS.map((mark, index) => (
          <ChalkStroke
            key={mark.d}
            {...mark}
            {...(index < lit ? { color, opacity: 0.95 } : { color: faint, opacity: 0.22 })}
          />
        ))}
      </ChalkCanvas>
    </View>
  );
}
