/*
 * Draws the attendance of each day of the week as a column, with the rate above it and the day's
 * name and lateness below a chalk line. `dayShares` computes the rates once per day, and both rows
 * of the chart and the spoken labels read that result. A day without records stays in the chart
 * with a dash.
 */
import { StyleSheet, View } from 'react-native';

import { dateOf } from '../../core/dates';
import { ltr } from '../../core/text/arabic';
import { dayName } from '../../core/weekdays';
import type { AdminOverview } from '../../features/reports/records';
import { BoardSection, HatchColumn, Text, theme } from '../../ui';
import { ChalkRule } from '../../ui/chalk';
import { dayShares } from './dashboard';

/**
 * Spoken form of a day's rates. Lateness is left out when it is 0.
 */
const sharesText = (shares: ReturnType<typeof dayShares>) =>
  shares ? `${shares.attended}%${shares.late ? `، تأخّر ${shares.late}%` : ''}` : 'لا سجلات';

/**
 * Expects one entry per date, because the date is the key in both rows.
 */
export function WeekAttendance({ days }: { days: AdminOverview['weeklyAttendance'] }) {
  const { ink, ink2, ink3, primary, primaryText, secondaryText } = theme();
  // Late students count as attending: 6 present, 2 late and 2 absent give 80% attended, of which
  // 20 points are late. `shares` is null for a day without records.
  const columns = days.map((day) => ({
    date: day.date,
    name: dayName(dateOf(day.date).getDay()),
    shares: dayShares(day),
  }));
  // One recorded day is enough for the chart, even at 0%, since `shares` is then an object. The
  // names stand in a second row with the same day style, which keeps them under their columns.
  // That row is hidden from screen readers because the labels of the first row already say it.
  return (
    <BoardSection title="الحضور بحسب أيام الأسبوع" icon="calendar" testID="section-week">
      {columns.some(({ shares }) => shares) ? (
        <>
          <View style={styles.row}>
            {columns.map(({ date, name, shares }) => (
              <View key={date} accessible role="img" aria-label={`${name}: ${sharesText(shares)}`} style={styles.day}>
                <Text style={[styles.rate, { color: shares ? primaryText : ink3 }]}>
                  {shares ? `${shares.attended}%` : '—'}
                </Text>
                <HatchColumn pct={shares?.attended} color={primary} track={ink} width={34} height={96} />
              </View>
            ))}
          </View>
          <ChalkRule color={ink} />
          <View aria-hidden style={styles.row}>
            {columns.map(({ date, name, shares }) => (
              <View key={date} style={styles.day}>
                <Text style={[styles.name, { color: ink2 }]} numberOfLines={1} adjustsFontSizeToFit>
                  {name}
                </Text>
                {!!shares?.late && (
                  <Text style={[styles.late, { color: secondaryText }]}>{`تأخّر ${ltr(`${shares.late}%`)}`}</Text>
                )}
              </View>
            ))}
          </View>
        </>
      ) : (
        <Text style={[styles.none, { color: ink3 }]}>لا سجلات حضور لهذا الأسبوع.</Text>
      )}
    </BoardSection>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  day: { flex: 1, alignItems: 'center', gap: 4, paddingVertical: 3 },
  rate: { fontSize: 12, fontWeight: '700' },
  name: { fontSize: 9.5, fontWeight: '600' },
  // On narrow phones, the padding breaks the text before it touches the next day's.
  late: { paddingHorizontal: 2, fontSize: 10, textAlign: 'center' },
  none: { fontSize: 13, textAlign: 'center', paddingVertical: 12 },
});
