/*
 * Lays out one day's periods in order, with a line for the break after a period. The entries are
 * narrowed to the day and indexed by period, and this index feeds the cells, the highlights and
 * the press handlers alike. While a lesson is being moved, the verdicts decide how the other slots
 * look; otherwise only the lesson to highlight is marked.
 */
import { Fragment, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

import { useStableCallback } from '../../../../core/useStableCallback';
import type { DayOfWeek } from '../../../../core/weekdays';
import { colors, Text } from '../../../../ui';
import { slotKey, teacherGapSlots, type Verdict } from '../../plans';
import type { BreakRule, PlanEntry } from '../../records';
import { breakAfter, type TimeStructure } from '../../time';
import { type Highlight, LessonCell } from './LessonCell';
import type { PlanMode } from './usePlanBrowser';

/**
 * `entry` is undefined when the pressed period is empty.
 */
type OnSlot = (periodIndex: number, entry: PlanEntry | undefined) => void;

interface Props {
  structure: TimeStructure;
  breaks?: BreakRule[];
  /** May contain other days too. */
  entries: PlanEntry[];
  dayOfWeek: DayOfWeek;
  mode: PlanMode;
  /** The lesson that is being moved. The grid marks the slots where it can go. */
  selectedEntryId?: string;
  /**
   * Keyed by `slotKey`. While a lesson is being moved, a slot without a verdict is shown as
   * invalid.
   */
  verdicts?: Map<string, Verdict>;
  /** Highlights this lesson. */
  highlightEntryId?: string;
  onPressSlot?: OnSlot;
  onLongPressSlot?: OnSlot;
}

/** The periods of one day. */
export function PeriodGrid(props: Props) {
  const { structure, breaks = [], entries, dayOfWeek, mode, selectedEntryId, verdicts, highlightEntryId } = props;
  const { periods, periodsPerDay } = structure;
  // If two entries share a period, the later one in the list is shown. Gaps are looked for only in
  // a teacher's week, so a section's free periods appear as plain empty ones.
  const { byPeriod, gaps } = useMemo(() => {
    const ofDay = entries.filter((entry) => entry.dayOfWeek === dayOfWeek);
    return {
      byPeriod: new Map(ofDay.map((entry) => [entry.periodIndex, entry])),
      gaps: mode === 'teacher' ? teacherGapSlots(ofDay, periodsPerDay) : [],
    };
  }, [entries, dayOfWeek, mode, periodsPerDay]);

  // Stable, as the memoized cells need. A cell sends only its index, and the entry is looked up
  // here when it is pressed.
  const press = useStableCallback((index: number) => props.onPressSlot?.(index, byPeriod.get(index)));
  const longPress = useStableCallback((index: number) => props.onLongPressSlot?.(index, byPeriod.get(index)));

  const highlightOf = (index: number): Highlight => {
    const id = byPeriod.get(index)?.id;
    // An empty period has no id. Without the check for undefined it would equal a missing
    // `highlightEntryId` and be marked as selected.
    if (!selectedEntryId) return id !== undefined && id === highlightEntryId ? 'selected' : 'none';
    // Comes before the verdicts, so the moving lesson's own slot stays selected whatever its
    // verdict is.
    if (id === selectedEntryId) return 'selected';
    return verdicts?.get(slotKey(dayOfWeek, index))?.valid ? 'valid' : 'invalid';
  };
  const subtitleOf = (entry: PlanEntry | undefined) => {
    if (!entry) return '';
    // Names the side that the week isn't about: the teacher in a section's week, the section in a
    // teacher's.
    return mode === 'section' ? (entry.teacherName ?? 'بلا أستاذ') : entry.sectionName;
  };

  return (
    <View style={styles.grid}>
      {periods.slice(0, periodsPerDay).map(({ index, startTime }) => {
        const entry = byPeriod.get(index);
        const minutes = breakAfter(breaks, index);
        return (
          <Fragment key={index}>
            <LessonCell
              periodIndex={index}
              startTime={startTime}
              entry={entry}
              isGap={gaps.includes(index)}
              subtitle={subtitleOf(entry)}
              highlight={highlightOf(index)}
              onPress={props.onPressSlot && press}
              onLongPress={props.onLongPressSlot && longPress}
            />
            {minutes !== null && (
              <View style={styles.break}>
                <View style={styles.line} />
                <Text style={styles.minutes}>استراحة {minutes} د</Text>
                <View style={styles.line} />
              </View>
            )}
          </Fragment>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { gap: 6 },
  break: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  line: { flex: 1, height: StyleSheet.hairlineWidth, backgroundColor: colors.border },
  minutes: { fontSize: 11, color: colors.textFaint },
});
