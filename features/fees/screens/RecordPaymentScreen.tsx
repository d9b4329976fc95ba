/*
 * Takes a payment for one instalment and shows the receipt once it is recorded. The instalment
 * comes from the student's list, its remaining amount prefills the field, and the typed text is
 * read against that same remaining amount to give the hint, the button's label and the value sent.
 * Once the write has returned a payment, the done view replaces the form, using what was sent
 * rather than what the list says by then.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatMoney, PAYMENT_METHODS, type PaymentMethod, remainingOf } from '../../../core/money';
import { useAttempt } from '../../../core/useAttempt';
import { takeBack } from '../../../core/writes/news';
import { Card, InitialsAvatar, Notice, Screen, Text, theme, typography } from '../../../ui';
import { FormPage } from '../../../ui/formkit';
import type { IoniconName } from '../../../ui/icons';
import { Loaded } from '../../../ui/lists';
import { MethodChips } from '../../../ui/money';
import { CASH_METHOD_LABELS } from '../../cashBox/words';
import { AmountCard } from '../parts/payment/AmountCard';
import { InstallmentFigures } from '../parts/payment/InstallmentFigures';
import { PaymentDone } from '../parts/payment/PaymentDone';
import { readPayment } from '../paymentAmount';
import { useStudentInstallments } from '../queries';
import type { FeeRoutes } from '../routes';
import { leftAfter, useRecordPayment } from '../useRecordPayment';

/**
 * Record makes every payment method need an icon, so a new method fails to compile here instead of
 * showing a blank chip.
 */
const METHOD_ICONS: Record<PaymentMethod, IoniconName> = {
  CASH: 'cash-outline',
  BANK_TRANSFER: 'business-outline',
  CARD: 'card-outline',
  OTHER: 'ellipsis-horizontal',
};
const METHODS = PAYMENT_METHODS.map((key) => ({ key, label: CASH_METHOD_LABELS[key], icon: METHOD_ICONS[key] }));

/** Records a full or partial payment for one instalment. */
export function RecordPaymentScreen({ navigation, route }: NativeStackScreenProps<FeeRoutes, 'RecordPayment'>) {
  const { installmentId, studentId, studentName } = route.params;
  const installments = useStudentInstallments(studentId);
  const { mutateAsync: record, unsettled, data: recorded, variables: sent } = useRecordPayment(studentId, studentName);
  // While it is unknown whether the payment was saved, the form keeps showing what was sent.
  const installment = unsettled?.installment ?? installments.data?.find(({ id }) => id === installmentId);
  // Zero until the instalment is found, which also holds back the prefilling below.
  const remaining = installment ? remainingOf(installment.amount, installment.paidAmount) : 0;

  const [method, setMethod] = useState<PaymentMethod>('CASH');
  // Prefilled only once, so that refetches never change the amount and a cleared field stays empty.
  const [text, setText] = useState<string>();
  // Setting state during render makes React render again at once, before the empty field is shown.
  // The check for undefined ends the loop: with 500 due and 200 paid, text becomes '300' and this
  // line is skipped from then on, even for an empty string.
  if (text === undefined && remaining > 0) setText(String(remaining));
  const payment = readPayment(text ?? '', remaining);
  // The same conditions disable the button; checking them here also narrows the types and keeps an
  // invalid amount from being sent.
  const [submit, sending, failure] = useAttempt(async () => {
    if (installment && payment.isValid) await record({ installment, amount: payment.amount, method });
  });

  // What is left is worked out from the instalment as it was sent: 300 remaining less a payment of
  // 100 leaves 200. The cached list may already include this payment, so subtracting from it would
  // count the payment twice.
  if (recorded && sent) {
    return (
      <PaymentDone
        payment={recorded}
        amount={sent.amount}
        studentName={studentName}
        leftOnInstallment={leftAfter(sent)}
        onClose={() => {
          takeBack(recorded);
          navigation.goBack();
        }}
      />
    );
  }

  // If the read failed and there is no instalment, it isn't called missing. The card then passes
  // Loaded no data, only the error and the refetch, even if an older list is cached.
  const { data, error: readFailure, isFetching, refetch } = installments;
  // The cached list may predate the plan, so the instalment counts as missing only after a refetch.
  const isMissing = !installment && !!data && !isFetching && !readFailure;
  // While the list is still loading there is no hint, though the button stays disabled because
  // there is no instalment yet.
  const hint = isMissing ? 'تعذّر العثور على القسط.' : installment && payment.hint;
  // The plan's size is counted by matching this name and leaving out cancelled instalments.
  // Sequences 1, 2, 3 from one year and 1, 2, 3 from another give a size of 3, not 6.
  const planName = installment?.studentFeePlan.feePlan.name;
  // A set, because plans of other years may have the same name.
  const sequences = data
    ?.filter(({ status, studentFeePlan }) => status !== 'CANCELLED' && studentFeePlan.feePlan.name === planName)
    .map(({ sequence }) => sequence);
  return (
    <Screen padded={false} edges={['left', 'right']}>
      <FormPage
        hint={hint}
        failure={failure}
        submitLabel={
          sending ? '...جارٍ التسجيل' : payment.isValid ? `تسجيل دفعة ${formatMoney(payment.amount)}` : 'تسجيل الدفعة'
        }
        onSubmit={submit}
        disabled={!installment || !payment.isValid || sending}
        sending={sending}
        submitTestID="payment-submit"
      >
        <Card style={styles.card}>
          {!!studentName && (
            <View style={styles.student}>
              <InitialsAvatar name={studentName} size={38} />
              <Text numberOfLines={1} style={[styles.name, { color: theme().ink }]}>
                {studentName}
              </Text>
            </View>
          )}
          {installment ? (
            <InstallmentFigures installment={installment} planSize={new Set(sequences).size} />
          ) : isMissing ? (
            <Text style={[typography.body, { color: theme().ink2 }]}>تعذّر العثور على القسط.</Text>
          ) : (
            <Loaded query={{ data: undefined, error: readFailure, refetch }} />
          )}
        </Card>
        <AmountCard text={text ?? ''} onChangeText={setText} read={payment} remaining={remaining} />
        <Card style={{ gap: 12 }}>
          <Text style={[typography.subtitle, { color: theme().ink }]}>طريقة الدفع</Text>
          <MethodChips methods={METHODS} value={method} onChange={setMethod} testID="payment-method" />
        </Card>
        <Notice>
          بعد التأكيد: يصدر إيصالٌ برقم فريد، ويدخل المبلغ الصندوق، ويصل وليَّ الأمر إشعار. الدفعة لا تُحذف — تُلغى بسبب
          مكتوب إن كانت خطأً.
        </Notice>
      </FormPage>
    </Screen>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8 },
  student: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontSize: 16, fontWeight: '700' },
});
