import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { formatMoney } from '../../../../core/money';
import { Button, Text, theme } from '../../../../ui';
import { ReversalDialog } from '../../../../ui/money';
import { useReversePayment } from '../../queries';
import type { Payment } from '../../records';

/** The button and dialog that reverse a payment. The reason is required and stays on record. */
export function PaymentReversal({ payment }: { payment: Payment }) {
  const [isOpen, setOpen] = useState(false);
  const { studentId, student } = payment.installment.studentFeePlan;
  const { mutateAsync } = useReversePayment(studentId, student.fullName);
  const isDone = payment.status === 'REVERSED';
  return (
    <>
      {!isDone && (
        <>
          <Button label="إلغاء هذه الدفعة" variant="danger" onPress={() => setOpen(true)} testID="payment-reverse" />
          <Text style={[styles.note, { color: theme().ink2 }]}>
            لا تُحذف الدفعة — تبقى في السجل بحالة «ملغاة» مع سببها ومن ألغاها، ويُعاد حساب حالة القسط.
          </Text>
        </>
      )}
      <ReversalDialog
        // The dialog also closes when the answer was lost but the refetched payment turns out to be reversed.
        visible={isOpen && !isDone}
        title="إلغاء الدفعة"
        text={`سيُعاد حساب حالة القسط بعد خصم ${formatMoney(payment.amount)}. السبب إجباري ويبقى في سجل التدقيق للأبد.`}
        placeholder="سبب الإلغاء — مثال: قُيِّدت على الطالب الخطأ"
        confirmLabel="تأكيد الإلغاء"
        busyLabel="...جارٍ الإلغاء"
        reverse={(reason) => mutateAsync({ id: payment.id, reason })}
        onClose={() => setOpen(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({ note: { fontSize: 12.5, lineHeight: 19 } });
