import { StyleSheet, View } from 'react-native';

import { formatChalkDate, type YmdDate } from '../../core/dates';
import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { Press } from '../board';
import { describeWeeks, type Day } from './calendarDays';
import { DayMark } from './DayMark';
import {
  DAY_HEIGHT,
  DAY_TEXT,
  HEADER_HEIGHT,
  SHORT_DAY_NAMES,
  WEEKDAY_TEXT,
  type MonthGridProps,
} from './monthGridParts';

export function MonthGrid({ shown, value, range, onPick }: MonthGridProps) {
  const { ink3 } = theme();
  return (
    <View>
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
    >
      <DayMark {...day} />
      <Text
        numberOfLines={1}
        style={[
          DAY_TEXT,
          (day.selected || day.today) && font(700, 'display'),
          day.disabled ? { color: ink3, opacity: 0.35 } : { color: ink },
        ]}
      >
        {day.number}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  week: { flexDirection: 'row' },
  weekday: { flex: 1, ...WEEKDAY_TEXT, height: HEADER_HEIGHT, textAlign: 'center' },
  cell: { flex: 1, height: DAY_HEIGHT, alignItems: 'center', justifyContent: 'center' },
});
