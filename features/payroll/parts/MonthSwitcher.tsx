/*
 * Shows a payroll month between two arrows and reports the neighbouring month through onChange;
 * the month itself is kept by the caller. Going back has no limit here, while going forward ends
 * at the current UTC month.
 */
import { StyleSheet, View } from 'react-native';

import type { YearMonth } from '../../../core/money';
import { font, Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { Ionicon } from '../../../ui/icons';
import { currentMonth, monthLabel, shiftMonth } from '../months';

type Props = { month: YearMonth; onChange: (month: YearMonth) => void };

/** Switches between payroll months, up to the current one. */
export function MonthSwitcher({ month, onChange }: Props) {
  const { primaryText, ink3, glass, glassLine } = theme();
  // Comparing text is enough because a month is a year and a two-digit month, so '2026-12' sorts
  // before '2027-01'. With >= a month past the current one is blocked as well. The current month
  // is read on each render, so the next one opens at the first render after midnight UTC.
  const isLast = month >= currentMonth();
  return (
    <View style={[styles.pill, { backgroundColor: glass, borderColor: glassLine }]}>
      <Press
        aria-label="الشهر السابق"
        hitSlop={8}
        onPress={() => onChange(shiftMonth(month, -1))}
        style={styles.arrow}
        testID="month-prev"
      >
        <Ionicon name="chevron-forward" size={20} color={primaryText} />
      </Press>
      <Text
        aria-live="polite"
        style={[styles.label, font(700, 'display'), { color: primaryText }]}
        testID="month-label"
      >
        {monthLabel(month)}
      </Text>
      <Press
        aria-label="الشهر التالي"
        hitSlop={8}
        disabled={isLast}
        onPress={() => onChange(shiftMonth(month, 1))}
        style={styles.arrow}
        testID="month-next"
      >
        <Ionicon name="chevron-back" size={20} color={isLast ? ink3 : primaryText} />
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: { flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderRadius: 999 },
  arrow: { width: 48, height: 44, alignItems: 'center', justifyContent: 'center' },
  label: { flex: 1, fontSize: 16, textAlign: 'center' },
});
