/*
 * Draws a month for picking a date: a row of weekday names, then the weeks that describeWeeks
 * works out from the month shown, the value and the range. Each day arrives with its number and
 * flags, so a cell only turns these into a look and passes a press on to onPick. The outer view
 * holds the inherited focus ref and the arrow keys, set for rows of 7.
 */
import { StyleSheet, View } from 'react-native';

import { formatChalkDate, type Month, type YmdDate } from '../../core/dates';
import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { DAY_NAMES_AR, DAYS_FROM_SATURDAY } from '../../core/weekdays';
import { FINGERTIP, Press } from '../board';
import { useInheritedFocus } from '../overlays';
import { arrowKeys, tabStop } from '../../core/platform/arrowKeys';
import { type DateLimits, type Day, describeWeeks } from './calendarDays';
import { DayMark } from './DayMark';

interface Props {
  shown: Month;
  value?: string | null;
  range: DateLimits;
  onPick: (day: YmdDate) => void;
}

/** Without the article, so that seven of them fit side by side. */
const SHORT_DAY_NAMES = DAYS_FROM_SATURDAY.map((day) => DAY_NAMES_AR[day].replace(/^ال/, ''));

export function MonthGrid({ shown, value, range, onPick }: Props) {
  const { ink3 } = theme();
  // A place without a day still gets an empty cell of the same style; without it the flex row
  // would stretch the remaining days out of line with their weekday names.
  return (
    <View ref={useInheritedFocus()} {...arrowKeys(7)}>
      <View style={styles.week}>
        {SHORT_DAY_NAMES.map((name) => (
          <Text key={name} numberOfLines={1} style={[styles.weekday, { color: ink3 }]}>
            {name}
          </Text>
        ))}
      </View>
      {describeWeeks(shown, value, range).map((week, row) => (
        <View key={row} style={styles.week}>
          {week.map((day, column) =>
            day ? <DayCell key={column} {...day} onPick={onPick} /> : <View key={column} style={styles.cell} />,
          )}
        </View>
      ))}
    </View>
  );
}

/**
 * The fields of the day come in spread and are gathered again without onPick, so DayMark can be
 * given the day alone.
 */
function DayCell({ onPick, ...day }: Day & { onPick: (day: YmdDate) => void }) {
  const { ink, ink3 } = theme();
  return (
    <Press
      aria-label={formatChalkDate(day.day)}
      aria-selected={day.selected}
      disabled={day.disabled}
      onPress={() => onPick(day.day)}
      style={styles.cell}
      pressedStyle={{ opacity: 0.7 }}
      testID={`cal-day-${day.day}`}
      {...tabStop(day.entry)}
    >
      <DayMark {...day} />
      <Text
        numberOfLines={1}
        style={[
          styles.day,
          (day.selected || day.today) && font(700, 'display'),
          day.disabled ? { color: ink3, opacity: 0.35 } : { color: ink },
        ]}
      >
        {day.number}
      </Text>
    </Press>
  );
}

/**
 * The equal flex of names and cells is what keeps both in the same seven columns.
 */
const styles = StyleSheet.create({
  week: { flexDirection: 'row' },
  weekday: { flex: 1, height: 28, fontSize: 11.5, lineHeight: 18, textAlign: 'center' },
  day: { fontSize: 15.5 },
  cell: { flex: 1, height: FINGERTIP, alignItems: 'center', justifyContent: 'center' },
});
