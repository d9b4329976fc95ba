/*
 * Draws a month as a row of weekday names and rows of pressable days, with coloured dots and a
 * count of the entries beyond them. The caller prepares the weeks with their labels, flags and
 * colours; here a day only gets its number and its look. A press travels back through onPick with
 * the date of that day. One day of the whole grid is the tab stop, and arrowKeys is given 7, the
 * days in a row.
 */
import { StyleSheet, View } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import type { YmdDate } from '../../core/dates';
import { ltr, Press } from '../board';
import { arrowKeys, tabStop } from '../../core/platform/arrowKeys';

export interface MarkedDay {
  day: YmdDate;
  /** What a screen reader says of the day. */
  label: string;
  /** Belongs to a neighbouring month, and is shown faintly and disabled. */
  outside: boolean;
  selected: boolean;
  today: boolean;
  /** Tinted, for days on which the school rests. */
  restDay: boolean;
  /** The colours of the dots under its number. */
  dots: readonly string[];
  /** How many more there are than dots. */
  more: number;
}

interface Props {
  weekdays: readonly string[];
  /**
   * Each week follows the order of weekdays and none may be empty, since the date of its first day
   * is the key of its row.
   */
  weeks: readonly (readonly MarkedDay[])[];
  onPick: (day: YmdDate) => void;
}

const REST_DAY_TINT = 'rgba(128,128,128,0.10)';
const CELL_HEIGHT = 48;
const DOT_SIZE = 5;

/**
 * Reads the date from its ninth character on: '2024-03-07' gives '07', and Number drops the zero
 * to leave 7.
 */
const numberOf = ({ day }: MarkedDay) => Number(day.slice(8));

/** A month calendar with dots for the entries of each day. */
export function MarkedMonth({ weekdays, weeks, onPick }: Props) {
  const { ink3 } = theme();
  const days = weeks.flat();
  // The selected day takes the tab stop, or else the first day of the month itself: in a grid that
  // starts with the 30th and 31st of the month before, that is the 1st.
  const entry = days.find(({ selected }) => selected) ?? days.find(({ outside }) => !outside);
  return (
    <View style={styles.grid} {...arrowKeys(7)}>
      <View style={styles.week}>
        {weekdays.map((name) => (
          <Text key={name} numberOfLines={1} style={[styles.weekday, { color: ink3 }]}>
            {name}
          </Text>
        ))}
      </View>
      {weeks.map((week) => (
        <View key={week[0]!.day} style={styles.week}>
          {week.map((day) => (
            <DayCell key={day.day} day={day} isEntry={day === entry} onPick={onPick} />
          ))}
        </View>
      ))}
    </View>
  );
}

interface CellProps {
  day: MarkedDay;
  /** Roving tabindex: whether this day is the grid's tab stop. */
  isEntry: boolean;
  onPick: (day: YmdDate) => void;
}

function DayCell({ day, isEntry, onPick }: CellProps) {
  const { ink, ink3, primary, primarySoft, primaryText, onPrimary } = theme();
  // Outside is asked first, so a day of a neighbouring month keeps the faint ink even when it is
  // selected.
  const color = day.outside ? ink3 : day.selected ? onPrimary : ink;
  // Later styles win, so selection covers the tint of a rest day and hides the border of today.
  // Every cell has that border, transparent by default, so colouring it moves nothing.
  return (
    <Press
      aria-label={day.label}
      aria-selected={day.selected}
      disabled={day.outside}
      onPress={() => onPick(day.day)}
      pressedStyle={day.selected ? null : { backgroundColor: primarySoft }}
      style={[
        styles.cell,
        day.restDay && { backgroundColor: REST_DAY_TINT },
        day.today && { borderColor: primaryText },
        day.selected && { backgroundColor: primary, borderColor: 'transparent' },
        day.outside && styles.outside,
      ]}
      testID={`day-${day.day}`}
      {...tabStop(isEntry)}
    >
      <Text style={[styles.number, (day.selected || day.today) && font(700, 'display'), { color }]}>
        {numberOf(day)}
      </Text>
      <View style={styles.dots}>
        {day.dots.map((dot, index) => (
          <View key={index} style={[styles.dot, { backgroundColor: day.selected ? onPrimary : dot }]} />
        ))}
        {day.more > 0 && (
          <Text testID={`more-${day.day}`} style={[styles.more, { color }]}>
            {ltr(`+${day.more}`)}
          </Text>
        )}
      </View>
    </Press>
  );
}

/**
 * The row of dots has a fixed height, which keeps the numbers level whether or not a day has
 * entries.
 */
const styles = StyleSheet.create({
  grid: { gap: 2 },
  week: { flexDirection: 'row', gap: 2 },
  weekday: { flex: 1, fontSize: 11.5, lineHeight: 18, textAlign: 'center' },
  cell: {
    flex: 1,
    height: CELL_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    borderWidth: 1.5,
    borderRadius: 10,
    borderColor: 'transparent',
  },
  outside: { opacity: 0.5 },
  number: { fontSize: 14, lineHeight: 20 },
  dots: { flexDirection: 'row', alignItems: 'center', gap: 2, height: 10 },
  dot: { width: DOT_SIZE, height: DOT_SIZE, borderRadius: DOT_SIZE / 2 },
  more: { fontSize: 9, lineHeight: 10 },
});
