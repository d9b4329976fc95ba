/*
 * Draws the welcome board: a greeting, today's date, the average as a chalk fraction over 100 and
 * the monthly trend. The dashboard supplies the average, the raw trend and the current time; only
 * the user's name is read from the session. The raw trend is reduced to monthly averages once, and
 * Trend uses that list for both the line and the change. The date box and the fraction measure
 * their own layout first, because the chalk shapes need sizes in numbers.
 */
import { StyleSheet, View } from 'react-native';

import { figureText } from '../../core/figures';
import { useAuth } from '../../core/session/operations';
import { WEEKDAYS } from '../../core/weekdays';
import type { AdminOverview } from '../../features/reports/records';
import { BoardFrame, ChalkArrow, ChalkTrend, font, LEVANT_MONTHS, readable, Text, theme } from '../../ui';
import { ChalkCanvas, ChalkFrame, ChalkStroke, roughSegmentPath, useLayoutSize } from '../../ui/chalk';
import { monthlyChange, monthlySchoolAverage } from './dashboard';

interface Props {
  /**
   * Null or undefined while there is no average to show.
   */
  average?: number | null;
  trend: AdminOverview['performanceTrend'];
  /** Says what the average covers. */
  label: string;
  now: Date;
}

export function AdminWelcome({ average, trend, label, now }: Props) {
  const { ink, ink2 } = theme();
  // Trimming first matters, as a leading space would make the first piece empty. The name ' A  B '
  // gives 'A'. With no user the chain yields undefined and a blank name yields an empty piece;
  // both are falsy and lead to the general greeting.
  const firstName = useAuth().user?.fullName.trim().split(/\s+/)[0];
  return (
    <BoardFrame testID="admin-welcome" boardStyle={styles.board}>
      <View style={styles.line}>
        <View style={styles.greeting}>
          <Text style={[styles.hello, font(700, 'display'), { color: ink }]}>
            {firstName ? `أهلاً، ${firstName}` : 'أهلاً بك'}
          </Text>
          <Text style={[styles.small, { color: ink2 }]}>هذا لوح معهدك اليوم</Text>
        </View>
        <DateBox date={now} />
      </View>
      <Text style={[styles.small, { color: ink2 }]}>{`${label}:`}</Text>
      <View style={styles.line}>
        <Fraction value={figureText(average)} />
        <Trend averages={monthlySchoolAverage(trend)} />
      </View>
    </BoardFrame>
  );
}

/**
 * Shows weekday, day and month in a chalk frame, exposed to screen readers as one image with a
 * single label so the three parts are not read separately.
 */
function DateBox({ date }: { date: Date }) {
  const { ink, ink2, secondaryText } = theme();
  // There is no size until the first layout, so the text appears first and the frame is added in
  // the render that follows.
  const [size, measured] = useLayoutSize();
  // JavaScript counts weekdays from 0 for Sunday and months from 0 for January, so both tables
  // must be in that order.
  const [weekday, day, month] = [WEEKDAYS[date.getDay()], date.getDate(), LEVANT_MONTHS[date.getMonth()]];
  return (
    <View accessible role="img" aria-label={`${weekday} ${day} ${month}`} {...measured} style={styles.date}>
      {size && <ChalkFrame w={size.w} h={size.h} color={ink} radius={8} />}
      <Text style={[styles.datePart, { color: ink2 }]}>{weekday}</Text>
      <Text style={[styles.day, font(700, 'display'), { color: secondaryText }]}>{day}</Text>
      <Text style={[styles.datePart, { color: ink2 }]}>{month}</Text>
    </View>
  );
}

/**
 * Writes the value above a doubled chalk line with 100 beneath. The label for screen readers
 * recognises a missing average by the dash, so that character has to stay the one figureText
 * returns.
 */
function Fraction({ value }: { value: string }) {
  const { ink, ink2, secondary } = theme();
  const [size, measured] = useLayoutSize();
  // The line reaches past the number by 16 in total. A number measured at 60 gives a width of 76,
  // with strokes from 1 to 75 and from 4 to 72; before the first layout the width is just 16.
  const width = (size?.w ?? 0) + 16;
  return (
    <View accessible role="img" aria-label={value === '—' ? 'لا معدّل بعد' : `${value} من 100`} style={styles.fraction}>
      <View {...measured}>
        <Text style={[styles.average, font(700, 'display'), { color: ink }]}>{value}</Text>
      </View>
      <View style={{ width, height: 9 }}>
        <ChalkCanvas w={width} h={9}>
          <ChalkStroke d={roughSegmentPath(1, 2, width - 1, 2, width)} color={secondary} opacity={0.95} width={2.4} />
          <ChalkStroke
            d={roughSegmentPath(4, 7, width - 4, 7, width + 5)}
            color={secondary}
            opacity={0.6}
            width={1.6}
          />
        </ChalkCanvas>
      </View>
      <Text style={[styles.whole, font(600, 'display'), { color: ink2 }]}>100</Text>
    </View>
  );
}

/**
 * Needs at least two months, since one point makes no line; with fewer the fraction stands alone.
 */
function Trend({ averages }: { averages: number[] }) {
  const { primary, success, danger, ink2 } = theme();
  if (averages.length < 2) return null;
  const change = monthlyChange(averages);
  // When there is no change this settles on the danger colour, which has no effect because the
  // arrow and its text are then not drawn.
  const color = readable(change?.up ? success : danger);
  return (
    <View style={styles.trend}>
      <ChalkTrend values={averages} color={primary} width={124} height={48} />
      {change && (
        <View style={styles.change}>
          <ChalkArrow up={change.up} color={color} />
          <Text style={[styles.changeText, { color }]}>{change.text}</Text>
          <Text style={[styles.small, { color: ink2 }]}>عن الشهر الماضي</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  board: { gap: 10, padding: 16 },
  // Wraps on narrow phones with enlarged text.
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  greeting: { flexShrink: 1, gap: 2 },
  hello: { fontSize: 22 },
  small: { fontSize: 12.5 },
  date: { minWidth: 78, alignItems: 'center', paddingHorizontal: 10, paddingVertical: 6 },
  datePart: { fontSize: 11.5 },
  day: { fontSize: 24 },
  fraction: { alignItems: 'center', gap: 2 },
  average: { fontSize: 38 },
  whole: { fontSize: 18 },
  trend: { alignItems: 'center', gap: 6 },
  change: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  changeText: { fontSize: 14, fontWeight: '700' },
});
