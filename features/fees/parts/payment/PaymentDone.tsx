/*
 * Confirms a recorded payment and offers its receipt. The amount and the rest of the instalment
 * are plain numbers handed over by the caller, while the payment record supplies the receipt
 * number and is what the receipt is opened from. The rest decides whether the last line reports a
 * settled instalment or an open balance. Closing is left to the caller.
 */
import { StyleSheet, View } from 'react-native';

import { formatMoney } from '../../../../core/money';
import { alpha } from '../../../../core/theme/color';
import { readable, theme } from '../../../../core/theme/engine';
import { useAnnouncement } from '../../../../core/useAnnouncement';
import { Button, Card, ltr, Screen, Text } from '../../../../ui';
import { ChalkDisc } from '../../../../ui/chalk';
import { Ionicon, type IoniconName } from '../../../../ui/icons';
import { PAID_COLOR } from '../../../../ui/money';
import { useInheritedFocus } from '../../../../ui/overlays';
import type { Payment } from '../../records';
import { useReceipt } from '../useReceipt';

interface Props {
  payment: Payment;
  amount: number;
  /**
   * Without a name, or with an empty one, the line is left out. The double negation in the markup
   * matters: a bare empty string outside a Text would make React Native fail.
   */
  studentName?: string;
  /**
   * What is open after this payment, not before it. It has to be rounded already, because only an
   * exact 0 counts as settled; a remainder such as 0.000001 would be reported as an open balance.
   */
  leftOnInstallment: number;
  onClose: () => void;
}

/** Replaces the form after the payment. The figures are passed in, so that later refetches don't change them. */
export function PaymentDone({ payment, amount, studentName, leftOnInstallment: left, onClose }: Props) {
  const { ink } = theme();
  // The readable variant colours the tick and the amount. The disc behind the tick is tinted from
  // the plain colour at 20% opacity.
  const green = readable(PAID_COLOR);
  // Any value in preparedId puts the button into its loading state. This screen deals with a
  // single payment, so the id needn't be compared.
  const { open, preparedId } = useReceipt();
  // Passes the success on as an announcement too, with the same formatted amount that the page
  // shows.
  useAnnouncement(`تم تسجيل الدفعة: ${formatMoney(amount)}`);
  return (
    <Screen scroll edges={['left', 'right', 'bottom']} style={styles.page}>
      <ChalkDisc size={76} color={green} fill={alpha(PAID_COLOR, 0.2)} style={styles.mark}>
        <Ionicon name="checkmark" size={40} color={green} />
      </ChalkDisc>
      <Text role="heading" style={[styles.title, { color: ink }]} testID="payment-done">
        تم تسجيل الدفعة
      </Text>
      <Text style={[styles.amount, { color: green }]}>{formatMoney(amount)}</Text>
      {!!studentName && <Text style={[styles.name, { color: ink }]}>{studentName}</Text>}
      <Card style={styles.lines}>
        <DoneLine icon="receipt-outline" text={`إيصال رقم ${ltr(payment.receiptNumber)}`} />
        <DoneLine icon="cash-outline" text="دخل المبلغ الصندوق" />
        <DoneLine icon="notifications-outline" text="أُرسل إشعار لوليّ الأمر" />
        {left === 0 ? (
          <DoneLine icon="checkmark-circle-outline" text="سُدِّد القسط بالكامل" />
        ) : (
          <DoneLine icon="time-outline" text={`بقي على القسط ${formatMoney(left)}`} />
        )}
      </Card>
      <View ref={useInheritedFocus()} style={styles.buttons}>
        <Button
          label={preparedId ? '...جارٍ تحضير الإيصال' : 'فتح الإيصال ومشاركته'}
          loading={!!preparedId}
          onPress={() => void open(payment)}
          testID="payment-open-receipt"
        />
        <Button label="تم" variant="secondary" onPress={onClose} testID="payment-done-close" />
      </View>
    </Screen>
  );
}

/**
 * The text takes the width left beside the icon, so a long line wraps instead of running out of
 * the card.
 */
function DoneLine({ icon, text }: { icon: IoniconName; text: string }) {
  const { ink, primaryText } = theme();
  return (
    <View style={styles.line}>
      <Ionicon name={icon} size={18} color={primaryText} />
      <Text style={[styles.text, { color: ink }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'center' },
  mark: { alignSelf: 'center' },
  title: { fontSize: 20, fontWeight: '700', textAlign: 'center' },
  amount: { fontSize: 30, fontWeight: '700', textAlign: 'center' },
  name: { fontSize: 15, textAlign: 'center' },
  lines: { gap: 12 },
  buttons: { gap: 14 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { flex: 1, fontSize: 14 },
});
