/*
 * Shows where a teacher stands: what is due now, at what rates, and what was paid before as
 * advances or payouts. Everything is drawn from data, and nothing is stored here. Presses leave
 * through actions, and each part hides its control when its callback is undefined, so leaving out
 * actions makes the tab read-only.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../../core/dates';
import { formatMoney, SIGNS } from '../../../core/money';
import { readable, theme } from '../../../core/theme/engine';
import { Button, Card, EmptyNote, Notice, SectionLabel, Text, TextLink, typography } from '../../../ui';
import { Ionicon } from '../../../ui/icons';
import { Amount, OVERDUE_COLOR, useColumnWidth } from '../../../ui/money';
import type { TeacherAdvance, TeacherPayout, TeacherPayrollMonth } from '../records';
import { netOf } from '../sessions';
import { AdvanceCard, PayoutCard } from './PaidCards';

/** Either all of these are given, or none for people who may only read. */
export interface MoneyActions {
  onPay: () => void;
  onEditRate: () => void;
  onReverseAdvance: (advance: TeacherAdvance) => void;
  onReversePayout: (payout: TeacherPayout) => void;
}

interface Props {
  data: TeacherPayrollMonth;
  /**
   * Only changes the wording above the amount due; the controls depend on actions alone.
   */
  isOwn: boolean;
  actions?: MoneyActions;
}

/** The amount due, the rates, and all advances and payouts. */
export function MoneyTab({ data, isOwn, actions }: Props) {
  // payouts must be a list, and an empty one shows a note. advances may be missing and then counts
  // as empty, which leaves out its heading too.
  const { payouts } = data;
  const advances = data.advances ?? [];
  return (
    <>
      <DueCard data={data} isOwn={isOwn} onPay={actions?.onPay} />
      <RateCard data={data} onEdit={actions?.onEditRate} />
      {advances.length > 0 && <SectionLabel>دفعات من اليوميّة</SectionLabel>}
      {advances.map((advance) => (
        <AdvanceCard key={advance.id} advance={advance} onReverse={actions?.onReverseAdvance} />
      ))}
      <SectionLabel>سجلّ الصرف</SectionLabel>
      {payouts.length === 0 && (
        <Card>
          <EmptyNote icon="receipt" text="لم يُصرف لهذا الأستاذ شيء بعد." />
        </Card>
      )}
      {payouts.map((payout) => (
        <PayoutCard key={payout.id} payout={payout} onReverse={actions?.onReversePayout} />
      ))}
    </>
  );
}

const Line = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.line}>
    <Text style={[typography.caption, { color: theme().ink2 }]}>{label}</Text>
    {children}
  </View>
);

/**
 * The pay button works only if at least one session is counted and none lacks a rate. With 12 in
 * sessions and 1 in unpricedSessions it's disabled, and the notice explains that a rate has to be
 * set first. Without onPay the button is left out, but the notice stays.
 */
function DueCard({ data: { due }, isOwn, onPay }: { data: TeacherPayrollMonth; isOwn: boolean; onPay?: () => void }) {
  const { ink2, primaryText } = theme();
  // A missing advanceOutstanding counts as 0, and the lines for the earlier payments and the net
  // are then left out. Above 0 both appear, with the net taken from netOf.
  const { amount, advanceOutstanding = 0, sessions, unpricedSessions, firstUnpricedDate } = due;
  // Stays empty without a date, so the notice reads on without brackets.
  const since = firstUnpricedDate ? ` (أولها ${formatDate(firstUnpricedDate)})` : '';
  return (
    <Card style={styles.card}>
      <View style={styles.title}>
        <Ionicon name="wallet-outline" size={18} color={primaryText} />
        <Text style={{ color: ink2 }}>{isOwn ? 'مستحقّ لك ولم يُصرف بعد' : 'المستحقّ للصرف حتى اليوم'}</Text>
      </View>
      <Amount text={formatMoney(amount)} size={28} room={useColumnWidth() - 32} testID="payroll-due" />
      <Text style={[typography.caption, { color: ink2 }]}>{`${sessions} جلسة محتسبة غير مصروفة، من كل الأشهر`}</Text>
      {advanceOutstanding > 0 && (
        <>
          <Line label="مدفوع سابقاً من اليوميّة">
            <Amount text={`${SIGNS.out}${formatMoney(advanceOutstanding)}`} size={14} color={readable(OVERDUE_COLOR)} />
          </Line>
          <Line label="الصافي المتبقّي">
            <Amount text={formatMoney(netOf(due))} size={14} />
          </Line>
        </>
      )}
      {unpricedSessions > 0 && (
        <Notice tone="warning">
          {`${unpricedSessions} جلسة بلا سعر ساري${since} — لا يُصرف قبل تحديد سعرٍ يسري من ذلك التاريخ.`}
        </Notice>
      )}
      {onPay && (
        <Button
          label="صرف المستحقّ"
          disabled={sessions === 0 || unpricedSessions > 0}
          onPress={onPay}
          testID="payroll-pay"
        />
      )}
    </Card>
  );
}

/**
 * Only the first entries are shown, in the order in which they came: of 6 rates the last 2 are
 * left out. Nothing is sorted here, so the newest ones appear only if the data begins with them.
 */
const MOST_RATES = 4;

function RateCard({ data: { currentRate, rates }, onEdit }: { data: TeacherPayrollMonth; onEdit?: () => void }) {
  // A rate of 0 counts as set: it's shown as an amount, and the link offers a new rate. Only null
  // and undefined lead to the text for a missing rate.
  const hasRate = currentRate != null;
  return (
    <Card style={styles.card}>
      <View style={styles.line}>
        <Text style={[typography.subtitle, { color: theme().ink }]}>سعر الجلسة</Text>
        {onEdit && (
          <TextLink label={hasRate ? 'سعر جديد' : 'تحديد السعر'} onPress={onEdit} testID="payroll-edit-rate" />
        )}
      </View>
      {hasRate ? (
        <Amount text={formatMoney(currentRate)} size={20} />
      ) : (
        <Text style={{ color: theme().ink2 }}>لم يُحدَّد بعد</Text>
      )}
      {rates.slice(0, MOST_RATES).map(({ id, effectiveFrom, sessionRate }) => (
        <Line key={id} label={`من ${formatDate(effectiveFrom)}`}>
          <Amount text={formatMoney(sessionRate)} size={13.5} />
        </Line>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
});
