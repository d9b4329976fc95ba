/*
 * Draws the lessons of a week as a board with a title and chalk lines between the days.
 * `boardDays` groups the entries, and each group goes to a `DayLine` together with the options
 * that this component only passes on. If no day is left to show, a note takes the board's place.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';

import { dateOf } from '../../core/dates';
import { useToday } from '../../core/useToday';
import type { DayOfWeek } from '../../core/weekdays';
import { EmptyNote, font, Text, theme } from '../../ui';
import { ChalkRule } from '../../ui/chalk';
import type { ClassScheduleEntry } from './records';
import { boardDays } from './week';
import { DayLine } from './parts/weekBoard/DayLine';

interface Props {
  entries: ClassScheduleEntry[];
  /** Makes every lesson a button. */
  onEntry?: (entry: ClassScheduleEntry) => void;
  /** Adds a button for a new lesson to each day, and shows days without lessons as well. */
  onAdd?: (day: DayOfWeek) => void;
  /**
   * Reaches `DayLine` unchanged through `line`, as `showCounts` and the two callbacks do.
   */
  showSection?: boolean;
  showCounts?: boolean;
  emptyText?: string;
}

/** The weekly timetable, with one row for each day. */
export function WeekBoard({ entries, emptyText = 'لا حصص في البرنامج بعد.', ...line }: Props) {
  const { ink, secondary } = theme();
  // The presence of `onAdd` decides whether empty days are kept, as they need a place for their
  // button.
  const days = boardDays(entries, Boolean(line.onAdd));
  // getDay counts from Sunday as 0, so the days of the board have to be numbered alike for today
  // to be marked.
  const today = dateOf(useToday()).getDay();
  // Stays below `useToday`, because a hook may not be skipped on some renders.
  if (days.length === 0) return <EmptyNote icon="calendar" text={emptyText} />;
  return (
    <View>
      <Text role="heading" style={[styles.title, font(700, 'display'), { color: ink }]}>
        البرنامج الأسبوعي
      </Text>
      <ChalkRule color={secondary} opacity={0.6} style={styles.underline} />
      {days.map(({ day, entries: lessons }, index) => (
        <Fragment key={day}>
          {index > 0 && <ChalkRule color={ink} opacity={0.18} />}
          <DayLine {...line} day={day} entries={lessons} isToday={day === today} />
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 17, textAlign: 'center' },
  underline: { alignSelf: 'center', width: 120, marginBottom: 8 },
});
