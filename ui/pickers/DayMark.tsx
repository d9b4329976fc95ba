/*
 * Draws the mark behind a day's number: a chalk circle for the chosen day, a short bar for today,
 * nothing for the others. A chosen today gets the circle without the bar. The number seeds the
 * circle, so a day keeps its seed from one render to the next.
 */
import { StyleSheet, View } from 'react-native';

import { theme } from '../../core/theme/engine';
import { ChalkCircle, useLayoutSize } from '../chalk';
import type { Day } from './calendarDays';

/** Marks the chosen day, or else today. */
export function DayMark({ number, selected, today }: Day) {
  if (selected) return <Circle seed={number} />;
  return today && <View style={[styles.todayBar, { backgroundColor: theme().primary }]} />;
}

/** As large as fits into the cell. */
function Circle({ seed }: { seed: number }) {
  const [cell, measured] = useLayoutSize();
  const { secondary, secondarySoft } = theme();
  // The shorter side less 2, so a cell of 40 by 36 gets a circle of 34. Before the first layout it
  // is 0, and sizes up to 8 draw no circle.
  const size = cell ? Math.min(cell.w, cell.h) - 2 : 0;
  return (
    <View {...measured} style={styles.behindNumber}>
      {size > 8 && (
        <View style={{ width: size, height: size }}>
          <ChalkCircle size={size} color={secondary} fill={secondarySoft} opacity={0.95} width={2} seed={seed} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  behindNumber: { ...StyleSheet.absoluteFill, zIndex: -1, alignItems: 'center', justifyContent: 'center' },
  todayBar: {
    position: 'absolute',
    bottom: 6,
    width: 14,
    height: 2.5,
    borderRadius: 2,
    transform: [{ rotate: '-4deg' }],
  },
});
