/*
 * Turns advances and payouts into the same kind of card: amount and status on top, details below,
 * then the reason and a link to reverse it. AdvanceCard and PayoutCard work out the status text
 * and whether a reversal is offered, and PaidCard draws the result. A reversed record stays
 * visible with its amount struck through, but no longer has the link.
 */
import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../../core/dates';
import { formatMoney } from '../../../core/money';
import { toHundredths } from '../../../core/rounding';
import { readable, theme } from '../../../core/theme/engine';
import { Card, Text } from '../../../ui';
import { Press } from '../../../ui/board';
import { Amount, OVERDUE_COLOR, PAID_COLOR } from '../../../ui/money';
import type { TeacherAdvance, TeacherPayout } from '../records';

interface AdvanceProps {
  advance: TeacherAdvance;
  /** Undefined for people who may only read. */
  onReverse?: (advance: TeacherAdvance) => void;
}

/** An advance payment on the salary. */
export function AdvanceCard({ advance, onReverse }: AdvanceProps) {
  // The status is picked in order: reversed, then fully deducted, then paid. An advance of 100
  // with 40 applied still reads as paid, yet its link is gone, because a reversal is offered only
  // while nothing has been applied. With 100 applied it reads as deducted.
  const { id, amount, appliedAmount, status, paidAt, paidByName, note, reversalReason } = advance;
  const isReversed = status === 'REVERSED';
  return (
    <PaidCard
      amount={amount}
      isReversed={isReversed}
      status={isReversed ? 'معكوسة' : appliedAmount >= amount ? 'مخصومة' : 'مدفوعة'}
      reason={reversalReason}
      reverse={
        onReverse &&
        !isReversed &&
        appliedAmount === 0 && { label: 'عكس هذه الدفعة', onPress: () => onReverse(advance) }
      }
      testID={`payroll-advance-${id}`}
    >
      <Detail>{[formatDate(paidAt), paidByName].filter(Boolean).join(' · ')}</Detail>
      {note && <Detail>{note}</Detail>}
    </PaidCard>
  );
}

interface PayoutProps {
  payout: TeacherPayout;
  /** Undefined for people who may only read. */
  onReverse?: (payout: TeacherPayout) => void;
}

/** A payout of everything that was due. Its sessions are locked. */
export function PayoutCard({ payout, onReverse }: PayoutProps) {
  // advancesApplied is the part handed over earlier, so the cash that left with this payout is the
  // difference: 500 with 120 applied gives 380, rounded because subtracting decimals can leave a
  // tiny remainder. breakdown is written out only if it has more than one entry, such as 8
  // sessions at one rate and 2 at another.
  const { id, amount, status, sessionsCount, upTo, paidAt, paidByName, advancesApplied = 0, breakdown } = payout;
  const isReversed = status === 'REVERSED';
  return (
    <PaidCard
      amount={amount}
      isReversed={isReversed}
      status={isReversed ? 'معكوس' : 'مصروف'}
      reason={payout.reversalReason}
      reverse={onReverse && !isReversed && { label: 'عكس هذا الصرف', onPress: () => onReverse(payout) }}
      testID={`payroll-payout-${id}`}
    >
      <Detail>{`${sessionsCount} جلسة حتى ${formatDate(upTo)} · ${formatDate(paidAt)}`}</Detail>
      {paidByName && <Detail>{`صرفه ${paidByName}`}</Detail>}
      {advancesApplied > 0 && (
        <Detail>
          {`منه ${formatMoney(advancesApplied)} دُفع سابقاً — الخارج من الصندوق ${formatMoney(toHundredths(amount - advancesApplied))}`}
        </Detail>
      )}
      {breakdown.length > 1 && (
        <Detail>{breakdown.map(({ sessions, rate }) => `${sessions} × ${formatMoney(rate)}`).join(' + ')}</Detail>
      )}
    </PaidCard>
  );
}

const Detail = ({ children }: { children: string }) => (
  <Text style={[styles.detail, { color: theme().ink2 }]}>{children}</Text>
);

interface PaidProps {
  amount: number;
  isReversed: boolean;
  status: string;
  /**
   * Shown only on a reversed record, even if it's given for another one.
   */
  reason?: string;
  /**
   * The callers build this with &&, so it may be undefined or false; both leave out the link.
   */
  reverse?: { label: string; onPress: () => void } | false;
  children: ReactNode;
  /**
   * Also names the link, with -reverse added at the end.
   */
  testID: string;
}

function PaidCard({ amount, isReversed, status, reason, reverse, children, testID }: PaidProps) {
  const red = readable(OVERDUE_COLOR);
  return (
    <Card style={styles.card} testID={testID}>
      <View style={styles.head}>
        <Amount text={formatMoney(amount)} size={17} struck={isReversed} />
        <Text style={[styles.status, { color: isReversed ? red : readable(PAID_COLOR) }]}>{status}</Text>
      </View>
      {children}
      {isReversed && reason && <Text style={[styles.detail, { color: red }]}>{`السبب: ${reason}`}</Text>}
      {reverse && <ReverseLink {...reverse} testID={`${testID}-reverse`} />}
    </Card>
  );
}

export const ReverseLink = ({ label, onPress, testID }: { label: string; onPress: () => void; testID: string }) => (
  <Press role="link" onPress={onPress} style={styles.link} testID={testID}>
    <Text style={[styles.status, { color: readable(OVERDUE_COLOR) }]}>{label}</Text>
  </Press>
);

/**
 * link keeps a height of 44 so that its small text is easy to press, and alignSelf stops the
 * pressable area from filling the width of the card.
 */
const styles = StyleSheet.create({
  card: { gap: 4 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  status: { fontSize: 13, fontWeight: '700' },
  detail: { fontSize: 12.5, lineHeight: 19 },
  link: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' },
});
