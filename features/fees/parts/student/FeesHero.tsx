/*
 * Sums up what a student still owes, with the paid share drawn as a ring. All figures come from
 * the summary; until it arrives the texts show dashes and the ring stays at 0.
 */
import { StyleSheet, View } from 'react-native';

import { formatFigure, formatMoney, money } from '../../../../core/money';
import { alpha } from '../../../../core/theme/color';
import { Hero, HeroText, ltr, Ring, Text, theme } from '../../../../ui';
import { LargeAmount } from '../../../../ui/money';
import type { StudentFinanceSummary } from '../../records';

/** The student's remaining balance, with dashes until it is loaded. */
export function FeesHero({ summary }: { summary?: StudentFinanceSummary }) {
  const { onPrimary } = theme();
  const due = money(summary?.totalDue);
  // With 1200 due and 300 paid the share is 25. The check on the due sum avoids dividing by zero
  // for a student without fees, whose ring then shows 0%.
  const share = due > 0 ? (money(summary?.totalPaid) / due) * 100 : 0;
  // Takes a function instead of a value, so that no field is read from the summary before it
  // exists.
  const figure = (amount: (summary: StudentFinanceSummary) => string) => (summary ? amount(summary) : '—');
  return (
    <Hero>
      <View style={styles.row}>
        <View style={styles.fill}>
          <HeroText style={styles.label}>المتبقّي من الرسوم</HeroText>
          <LargeAmount
            figure={figure(({ totalRemaining }) => formatFigure(totalRemaining))}
            size={32}
            color={onPrimary}
          />
          <HeroText style={styles.line}>
            {`من أصل ${figure(({ totalDue }) => formatMoney(totalDue))} · المدفوع ${figure(({ totalPaid }) => formatMoney(totalPaid))}`}
          </HeroText>
        </View>
        <Ring pct={share} size={74} color={onPrimary} track={alpha(onPrimary, 0.25)}>
          <Text maxFontSizeMultiplier={1} style={[styles.share, { color: onPrimary }]}>
            {summary ? ltr(`${Math.round(share)}%`) : '—'}
          </Text>
        </Ring>
      </View>
    </Hero>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  fill: { flex: 1, minWidth: 0 },
  label: { fontSize: 13 },
  line: { fontSize: 12.5 },
  share: { fontSize: 15, fontWeight: '700' },
});
