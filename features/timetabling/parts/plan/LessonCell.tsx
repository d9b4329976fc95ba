/*
 * Draws one period of a day as a row: its label and start time, a colour bar, then the lesson, a
 * gap warning or an empty note, and a pin if the lesson is locked. The same row goes into a plain
 * view or a pressable one, depending on whether a handler is given. The cell keeps no state of its
 * own: `highlight` picks its colours, and the handlers get the period's index back, so one
 * callback can serve a whole day.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatTime12, type HhmmTime } from '../../../../core/dates';
import { useFontScale } from '../../../../core/text/useFontScale';
import { colors, radius, Text } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Ionicon } from '../../../../ui/icons';
import type { PlanEntry } from '../../records';
import { periodLabel } from '../../time';

/**
 * Each value is also the name of a style below, looked up by `styles[highlight]`, so a new value
 * needs a style of the same name.
 */
export type Highlight = 'none' | 'selected' | 'valid' | 'invalid';

interface Props {
  periodIndex: number;
  startTime: HhmmTime;
  entry?: PlanEntry;
  /** An idle period between two of the teacher's lessons. */
  isGap: boolean;
  /**
   * Read only when there is an entry.
   */
  subtitle: string;
  highlight: Highlight;
  /** Must be stable callbacks, or every cell re-renders. */
  onPress?: (periodIndex: number) => void;
  onLongPress?: (periodIndex: number) => void;
}

/** One period of a day. Memoized, so that only changed cells re-render. */
export const LessonCell = memo(function LessonCell(props: Props) {
  const { periodIndex, startTime, entry, isGap, subtitle, highlight, onPress, onLongPress } = props;
  // The time column grows with the font scale, so that larger text keeps its room: a scale of 1.5
  // makes it 87 wide.
  const timeWidth = 58 * useFontScale();
  const label = periodLabel(periodIndex);
  const time = formatTime12(startTime);
  // For the spoken label. An entry wins over `isGap`, in the same order as in the row below.
  const content = entry ? [entry.subjectName, subtitle].join(' ') : isGap ? 'فجوة' : 'فراغ';
  // Hints that don't apply are `undefined` or `false` here, and are filtered out before the rest
  // is joined.
  const hints = [entry?.isLocked && 'مثبّتة', highlight === 'valid' && 'يمكن نقل الحصة إلى هنا'];
  // The highlight comes last so that it can override the cell: `selected` widens the border from 1
  // to 2.
  const look = [styles.cell, styles[highlight]];
  const body = (
    <>
      <View style={{ width: timeWidth }}>
        <Text style={styles.period}>{label}</Text>
        <Text style={styles.start}>{time}</Text>
      </View>
      <View
        style={[styles.accent, { backgroundColor: entry ? (entry.subjectColor ?? colors.textFaint) : 'transparent' }]}
      />
      {entry ? (
        <View style={styles.lesson}>
          <Text style={styles.subject} numberOfLines={1}>
            {entry.subjectName}
          </Text>
          <Text style={styles.subtitle} numberOfLines={1}>
            {subtitle}
          </Text>
        </View>
      ) : isGap ? (
        <View style={styles.gap}>
          <Ionicon name="alert-circle-outline" size={16} color={colors.warning} />
          <Text style={styles.gapText}>فجوة</Text>
        </View>
      ) : (
        <Text style={styles.empty}>⬚ فراغ</Text>
      )}
      {entry?.isLocked && <Ionicon name="pin" size={16} color={colors.brandNavy} />}
    </>
  );
  // Without a handler the cell is no button. It is read out as one text, without hints or a
  // selected state.
  if (!onPress && !onLongPress) {
    return (
      <View style={look} accessible aria-label={`${label} ${time} ${content}`}>
        {body}
      </View>
    );
  }
  return (
    <Press
      aria-label={`${label} ${time} ${content}`}
      accessibilityHint={hints.filter(Boolean).join('، ')}
      aria-selected={highlight === 'selected' || undefined}
      onPress={onPress && (() => onPress(periodIndex))}
      onLongPress={onLongPress && (() => onLongPress(periodIndex))}
      pressedStyle={styles.pressed}
      style={look}
      testID={`period-${periodIndex}`}
    >
      {body}
    </Press>
  );
});

const styles = StyleSheet.create({
  cell: {
    minHeight: 54,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: radius.sm,
  },
  none: { backgroundColor: colors.white, borderColor: colors.border },
  selected: { backgroundColor: colors.primarySoft, borderColor: colors.brandNavy, borderWidth: 2 },
  valid: { backgroundColor: colors.successSoft, borderColor: colors.success },
  invalid: { backgroundColor: colors.sunken, borderColor: colors.border, opacity: 0.75 },
  pressed: { opacity: 0.7 },
  period: { fontSize: 13, fontWeight: '700', color: colors.text },
  start: { fontSize: 11, color: colors.textMuted },
  accent: { width: 4, alignSelf: 'stretch', borderRadius: 2 },
  lesson: { flex: 1, minWidth: 0 },
  subject: { fontSize: 14, fontWeight: '700', color: colors.text },
  subtitle: { fontSize: 12, color: colors.textMuted },
  gap: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  gapText: { fontSize: 13, color: colors.warning },
  empty: { flex: 1, fontSize: 13, color: colors.textFaint },
});
