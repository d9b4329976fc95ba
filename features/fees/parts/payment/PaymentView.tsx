/*
 * Shows one payment in full: head, student and instalment, payment details, receipt and reversal.
 * Whether the payment is reversed steers the page, as that adds a notice with date and reason and
 * puts an explanation in place of the receipt button. The role of the signed-in user decides
 * whether the reversal part is rendered. Nothing is loaded here, so the page follows whatever
 * payment record the caller passes in.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../../../core/dates';
import { formatMoney } from '../../../../core/money';
import { useAuth } from '../../../../core/session/operations';
import { Button, Card, ltr, Notice, SectionLabel, Text, theme } from '../../../../ui';
import { Icon } from '../../../../ui/icons';
import { DetailRow } from '../../../../ui/money';
import { systemAlert } from '../../../../ui/overlays';
import { cashMethodLabel } from '../../../cashBox/words';
import type { Payment } from '../../records';
import { PaymentStatusPill } from '../StatusPill';
import { useReceipt } from '../useReceipt';
import { PaymentReversal } from './PaymentReversal';

export function PaymentView({ payment }: { payment: Payment }) {
  // Undefined while there is no user, and then the reversal part stays out, since only the two
  // roles named below bring it in.
  const role = useAuth().user?.role;
  // Unlike the screen shown right after paying, this one hands systemAlert to the receipt hook.
  const { open, preparedId } = useReceipt(systemAlert);
  // This amount is the price of the instalment, shown among its details. The sum actually paid is
  // payment.amount, which appears in the head; the two differ for a partial payment, for example
  // 200 paid on an instalment of 500.
  const { sequence, amount, studentFeePlan } = payment.installment;
  const { student, feePlan } = studentFeePlan;
  // The notice copes with incomplete records: without a reversal date that part of the sentence is
  // dropped, and a missing or empty reason becomes a dash. PaymentReversal is still rendered for a
  // reversed payment, but hides its button by itself.
  const isReversed = payment.status === 'REVERSED';
  return (
    <>
      <PaymentHead payment={payment} />
      {isReversed && (
        <Notice tone="danger">
          {`أُلغيت هذه الدفعة${payment.reversedAt ? ` في ${formatDate(payment.reversedAt)}` : ''}. السبب: ${payment.reversalReason || '—'}`}
        </Notice>
      )}
      <Details title="الطالب والقسط">
        <DetailRow label="الطالب" value={student.fullName} />
        <DetailRow label="الرقم الأكاديمي" value={student.academicNumber} mono />
        <DetailRow label="خطة الرسوم" value={feePlan.name} />
        <DetailRow label="القسط" value={`${sequence} من ${feePlan.installmentsCount}`} />
        <DetailRow label="قيمة القسط" value={formatMoney(amount)} />
      </Details>
      <Details title="تفاصيل الدفع">
        <DetailRow label="تاريخ الدفع" value={formatDate(payment.paidAt)} />
        <DetailRow label="طريقة الدفع" value={cashMethodLabel(payment.method)} />
      </Details>
      {isReversed ? (
        <Notice>لا يُصدَر إيصال لدفعة مُلغاة — الأثر الرسمي لها هو سجل الإلغاء نفسه.</Notice>
      ) : (
        <Button
          label={preparedId ? '...جارٍ التحضير' : 'الإيصال — فتح ومشاركة'}
          variant="secondary"
          icon="receipt"
          loading={!!preparedId}
          onPress={() => void open(payment)}
          testID="payment-receipt"
        />
      )}
      {(role === 'ADMIN' || role === 'ACCOUNTANT') && <PaymentReversal payment={payment} />}
    </>
  );
}

/**
 * The sum is struck through and greyed once the payment is reversed, the same treatment as in the
 * payment log, so that it doesn't read as money received.
 */
function PaymentHead({ payment }: { payment: Payment }) {
  const { ink2, ink3, primaryText } = theme();
  const isReversed = payment.status === 'REVERSED';
  return (
    <Card style={styles.head}>
      <View>
        <PaymentStatusPill status={payment.status} />
      </View>
      <Text style={[styles.amount, isReversed ? [styles.struck, { color: ink3 }] : { color: primaryText }]}>
        {formatMoney(payment.amount)}
      </Text>
      <View style={styles.receipt}>
        <Icon name="receipt" size={16} color={ink2} />
        <Text style={{ color: ink2 }}>{ltr(payment.receiptNumber)}</Text>
      </View>
    </Card>
  );
}

const Details = ({ title, children }: { title: string; children: ReactNode }) => (
  <>
    <SectionLabel>{title}</SectionLabel>
    <Card>{children}</Card>
  </>
);

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: 8 },
  amount: { fontSize: 30, fontWeight: '800' },
  struck: { textDecorationLine: 'line-through' },
  receipt: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
