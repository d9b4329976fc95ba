/*
 * Frames the month grid with its navigation above and the colour legend below. It keeps no state:
 * the buttons and the grid call the setters of the CalendarView, and the new month, day and events
 * come back as props.
 */
import { StyleSheet, View } from 'react-native';

import { stepMonths } from '../../../core/dates';
import { font, Glass, Icon, IconButton, Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { monthLabel } from '../rules';
import { m11Strings } from '../texts';
import { TypeLegend } from './EventTags';
import { MonthGrid } from './MonthGrid';
import type { CalendarView } from './useCalendarView';

/** The month grid with buttons for the previous and next month and for today. */
export function MonthCard({ month, setMonth, day, setDay, ofMonth, showToday }: CalendarView) {
  const { ink, primaryText } = theme();
  // The right chevron goes back and the left one forward, because Arabic reads from right to left.
  // The title is a live region, so screen readers announce the new month after a step although the
  // focus stays on the button.
  return (
    <Glass padded style={styles.card}>
      <View style={styles.row}>
        <IconButton icon="chevR" accessibilityLabel="الشهر السابق" onPress={() => setMonth(stepMonths(month, -1))} />
        <Text role="heading" aria-live="polite" style={[styles.month, font(700, 'display'), { color: ink }]}>
          {monthLabel(month)}
        </Text>
        <IconButton icon="chevL" accessibilityLabel="الشهر التالي" onPress={() => setMonth(stepMonths(month, 1))} />
      </View>
      <MonthGrid yearMonth={month} events={ofMonth} selectedYMD={day} onSelectDay={setDay} />
      <View style={styles.row}>
        <TypeLegend />
        <Press testID="calendar-today" hitSlop={10} onPress={showToday} style={styles.today}>
          <Icon name="calendar" size={14} color={primaryText} />
          <Text style={[styles.link, { color: primaryText }]}>{m11Strings.calendar.today}</Text>
        </Press>
      </View>
    </Glass>
  );
}

/**
 * `flexShrink` lets a long month name give way instead of pushing the buttons out of the row.
 */
const styles = StyleSheet.create({
  card: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  month: { flexShrink: 1, fontSize: 18, lineHeight: 28 },
  today: { flexDirection: 'row', alignItems: 'center', gap: 5, minHeight: 32 },
  link: { fontSize: 13, fontWeight: '600' },
});
