import { StyleSheet, View } from 'react-native';

import { todayYMD, toYMD, type YmdDate } from '../../core/dates';
import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { DAY_NAMES_AR, DAYS_FROM_SATURDAY } from '../../core/weekdays';
import { Press } from '../board';
import { ChalkCircle, useLayoutSize } from '../chalk';
import { useFocusHeir } from '../overlays';
import { arrowKeys, tabStop } from './arrowKeys';
import { dayOf, formatChalkDate, isOutOfRange, weeksOf, type DateRange, type Month } from './calendarDays';

/** Without the article, which leaves room for seven of them. */
const SHORT_DAY_NAMES = DAYS_FROM_SATURDAY.map((day) => DAY_NAMES_AR[day].replace(/^ال/, ''));

const HEADER_HEIGHT = 28;
const DAY_HEIGHT = 44;

interface Props {
  shown: Month;
  value?: string | null;
  range: DateRange;
  onPick: (day: YmdDate) => void;
}

export function MonthGrid({ shown, value, range, onPick }: Props) {
  const { ink3 } = theme();
  const today = todayYMD();
  const selected = dayOf(value);
  const firstOfMonth = toYMD(shown.year, shown.month, 1);
  const inMonth = (day?: YmdDate) => day?.slice(0, 7) === firstOfMonth.slice(0, 7);
  const entry = [selected, today].find(inMonth) ?? firstOfMonth;

  return (
    <View ref={useFocusHeir()} {...arrowKeys(7)}>
      <View style={styles.week}>
        {SHORT_DAY_NAMES.map((name) => (
          <Text key={name} numberOfLines={1} style={[styles.weekday, { color: ink3 }]}>
            {name}
          </Text>
        ))}
      </View>
      {weeksOf(shown).map((week, row) => (
        <View key={row} style={styles.week}>
          {week.map((number, column) => {
            if (!number) return <View key={column} style={styles.cell} />;
            const day = toYMD(shown.year, shown.month, number);
            return (
              <DayCell
                key={column}
                day={day}
                number={number}
                selected={day === selected}
                today={day === today}
                disabled={isOutOfRange(day, range)}
                entry={day === entry}
                onPick={onPick}
              />
            );
          })}
        </View>
      ))}
    </View>
  );
}

interface DayProps {
  day: YmdDate;
  number: number;
  selected: boolean;
  today: boolean;
  disabled: boolean;
  entry: boolean;
  onPick: (day: YmdDate) => void;
}

function DayCell({ day, number, selected, today, disabled, entry, onPick }: DayProps) {
  const { ink, ink3, primary } = theme();
  return (
    <Press
      aria-label={formatChalkDate(day)}
      aria-selected={selected}
      disabled={disabled}
      onPress={() => onPick(day)}
      style={styles.cell}
      pressedStyle={{ opacity: 0.7 }}
      testID={`cal-day-${day}`}
      {...tabStop(entry)}
    >
      {selected && <Circle seed={number} />}
      {today && !selected && <View style={[styles.todayBar, { backgroundColor: primary }]} />}
      <Text
        numberOfLines={1}
        style={[
          styles.number,
          (selected || today) && font(700, 'display'),
          disabled ? { color: ink3, opacity: 0.35 } : { color: ink },
        ]}
      >
        {number}
      </Text>
    </Press>
  );
}

/** As wide as the cell leaves room for. */
function Circle({ seed }: { seed: number }) {
  const [cell, measured] = useLayoutSize();
  const { secondary, secondarySoft } = theme();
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

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  week: { flexDirection: 'row' },
  weekday: { flex: 1, fontSize: 11.5, lineHeight: 18, height: HEADER_HEIGHT, textAlign: 'center' },
  cell: { flex: 1, height: DAY_HEIGHT, ...centred },
  behindNumber: { ...StyleSheet.absoluteFill, ...centred },
  number: { fontSize: 15.5 },
  todayBar: {
    position: 'absolute',
    bottom: 6,
    width: 14,
    height: 2.5,
    borderRadius: 2,
    transform: [{ rotate: '-4deg' }],
  },
});
