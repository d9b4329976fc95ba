/*
 * Draws one weekday of the board as a row: the name with an optional count, a chalk divider and
 * the lessons, which wrap onto further lines. The lesson area reports its width after layout,
 * `cellWidth` turns that into an equal width for the lessons, and the next render passes it to
 * each `LessonCell`. `Divider` measures its own height in the same way before it draws. Presses go
 * back to the caller with the entry or the day.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { dayName, type DayOfWeek } from '../../../../core/weekdays';
import { Icon, Text, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { ChalkCanvas, ChalkStroke, roughSegmentPath, useLayoutSize } from '../../../../ui/chalk';
import type { ClassScheduleEntry } from '../../records';
import { classCountText } from '../../week';
import { DayName } from './DayName';
import { LessonCell } from './LessonCell';

interface Props {
  day: DayOfWeek;
  /**
   * Drawn in the order given, without sorting. An empty list shows a dash.
   */
  entries: ClassScheduleEntry[];
  isToday: boolean;
  /**
   * Without it the lessons are not pressable.
   */
  onEntry?: (entry: ClassScheduleEntry) => void;
  onAdd?: (day: DayOfWeek) => void;
  showSection?: boolean;
  showCounts?: boolean;
}

/**
 * Used by both the style and `cellWidth`. If the two differed, the computed cells would no longer
 * fill a line exactly and the last one could wrap.
 */
const GAP = 6;
/**
 * The padding before the first lesson. It is subtracted from the measured width, which includes
 * it.
 */
const AREA_START = 8;

/** One row of the weekly board: the day's name, a chalk stroke and the lessons. */
export function DayLine({ day, entries, isToday, onEntry, onAdd, showSection, showCounts }: Props) {
  // Undefined until the first layout, and until then the cells size themselves within limits.
  // Rounding down keeps a fraction of a pixel from pushing the last cell onto a new line.
  const [areaWidth, setAreaWidth] = useState<number>();
  const { ink3, primarySoft, primaryText } = theme();
  const name = dayName(day);
  return (
    <View testID={`week-day-${day}`} style={styles.line}>
      <View style={styles.names}>
        <DayName name={name} isToday={isToday} />
        {showCounts && entries.length > 0 && (
          <Text testID={`week-count-${day}`} style={[styles.count, { color: ink3 }]}>
            {classCountText(entries.length)}
          </Text>
        )}
      </View>
      <Divider day={day} />
      <View
        testID={`week-periods-${day}`}
        onLayout={({ nativeEvent }) => setAreaWidth(Math.floor(nativeEvent.layout.width) - AREA_START)}
        style={styles.lessons}
      >
        {entries.length === 0 && <Text style={{ color: ink3 }}>—</Text>}
        {entries.map((entry) => (
          <LessonCell
            key={entry.id}
            entry={entry}
            width={areaWidth && cellWidth(areaWidth)}
            showSection={showSection}
            onPress={onEntry}
          />
        ))}
        {onAdd && (
          <Press
            testID={`week-add-${day}`}
            aria-label={`إضافة حصة يوم ${name}`}
            onPress={() => onAdd(day)}
            hitSlop={6}
            style={[styles.add, { borderColor: primaryText }]}
            pressedStyle={{ backgroundColor: primarySoft }}
          >
            <Icon name="plus" size={15} color={primaryText} />
          </Press>
        )}
      </View>
    </View>
  );
}

/** At least two lessons fit side by side, or as many as have enough room. */
function cellWidth(areaWidth: number): number {
  // Each cell counts as 92 plus a gap of 6. For a width of 300, 306 / 98 gives 3 cells; for 180,
  // 186 / 98 gives 1, which is raised to 2.
  const cells = Math.max(2, Math.floor((areaWidth + GAP) / 98));
  // There is one gap fewer than there are cells: at 300 with 3 cells, (300 - 12) / 3 is 96 each.
  return (areaWidth - GAP * (cells - 1)) / cells;
}

/**
 * The row stretches its children, so the height measured here follows the lessons as they wrap.
 */
function Divider({ day }: { day: DayOfWeek }) {
  const [size, measured] = useLayoutSize();
  const height = size?.h ?? 0;
  // False until a height is known, so nothing is drawn before layout. The line runs down the
  // middle of the 6 wide canvas, 2 short of each end. The last argument depends only on the day
  // and the height, so day 2 at height 60 gives 94 on each render.
  const stroke = useMemo(() => height > 0 && roughSegmentPath(3, 2, 3, height - 2, day * 17 + height), [day, height]);
  return (
    <View {...measured} style={styles.divider}>
      {stroke && (
        <ChalkCanvas w={6} h={height}>
          <ChalkStroke d={stroke} color={theme().ink} opacity={0.35} width={1.6} />
        </ChalkCanvas>
      )}
    </View>
  );
}

/**
 * The add button is 34 across, and its `hitSlop` of 6 on each side makes the touch area 46.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'stretch', gap: 4, minHeight: 56, paddingVertical: 4 },
  names: { width: 78, alignItems: 'center', justifyContent: 'center' },
  count: { fontSize: 10.5, textAlign: 'center' },
  divider: { width: 6 },
  lessons: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    gap: GAP,
    paddingStart: AREA_START,
  },
  add: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.4,
    borderStyle: 'dashed',
    borderRadius: 17,
  },
});
