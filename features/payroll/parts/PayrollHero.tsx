/*
 * Renders the headline card for one teacher's month: the total, the number of sessions with an
 * optional unit price, and a bar for the share already paid. It keeps no state and takes its
 * figures from the given summary, so the amount is displayed and not recomputed. The one
 * calculation with the rate only tests whether a single price explains the amount.
 */
import { StyleSheet, View } from 'react-native';

import { CURRENCY, formatFigure, formatMoney } from '../../../core/money';
import { toHundredths } from '../../../core/rounding';
import { alpha } from '../../../core/theme/color';
import { Hero, HeroChip, HeroText, ProgressBar, theme } from '../../../ui';
import { Amount, useColumnWidth } from '../../../ui/money';
import type { TeacherPayrollMonth } from '../records';

/** The month's pay, how it is calculated and how much of it is paid. */
export function PayrollHero({ data, isOwn }: { data: TeacherPayrollMonth; isOwn: boolean }) {
  const { onPrimary } = theme();
  const { summary, currentRate } = data;
  const { amount, paidAmount, unpaidAmount, sessions } = summary;
  // The summary keeps extra sessions apart from counted ones, so both are added: 18 counted and 2
  // extra read as 20 sessions, with a note that 2 of them are extra.
  const count = sessions.counted + sessions.extra;
  // Without a current rate the check below multiplies by 0, so this fallback wording shows up only
  // when the amount is 0 as well.
  const rate = currentRate == null ? 'بلا سعر جلسة' : formatMoney(currentRate);
  // Earlier lessons keep the price of their day, and then no single price gives the amount.
  const price = toHundredths(count * (currentRate ?? 0)) === amount ? ` × ${rate}` : '';
  const extra = sessions.extra > 0 ? ` · منها ${sessions.extra} إضافية` : '';
  // A month with an amount of 0 gets an empty bar instead of a division by zero; 25000 paid of
  // 100000 gives 25 percent.
  return (
    <Hero>
      <View style={styles.chips}>
        <HeroChip icon="wallet">{isOwn ? 'راتبك لهذا الشهر' : 'راتب الشهر'}</HeroChip>
        <HeroChip>{unpaidAmount > 0 ? 'قيد الاحتساب' : 'مصروف'}</HeroChip>
      </View>
      <Amount
        text={`${formatFigure(amount)} ${CURRENCY}`}
        size={38}
        room={useColumnWidth() - 40}
        color={onPrimary}
        testID="payroll-amount"
      />
      <HeroText style={styles.line}>{`${count} جلسة${price}${extra}`}</HeroText>
      <ProgressBar
        pct={amount > 0 ? (paidAmount / amount) * 100 : 0}
        color={onPrimary}
        track={alpha('#ffffff', 0.2)}
        style={styles.bar}
      />
      <View style={styles.foot}>
        <HeroText style={styles.line}>{`صُرف ${formatMoney(paidAmount)}`}</HeroText>
        <HeroText style={styles.line}>{`لم يُصرف ${formatMoney(unpaidAmount)}`}</HeroText>
      </View>
    </Hero>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginBottom: 8 },
  line: { fontSize: 13 },
  bar: { marginVertical: 10 },
  foot: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 12 },
});
