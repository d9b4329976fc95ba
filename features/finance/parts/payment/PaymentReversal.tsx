/*
 * Offers to reverse a payment and carries it out once a reason is confirmed. The button opens
 * ReasonDialog, whose confirmation runs the mutation through useOneAtATime; success closes the
 * dialog and empties the reason, while failure leaves both for another try. Once the payment
 * itself reads REVERSED, neither button nor dialog is shown.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { getErrorMessage } from '../../../../core/http/errors';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { Button, Text, theme } from '../../../../ui';
import { useReversePayment } from '../../queries';
import type { Payment } from '../../records';
import { moneyText } from '../../rules';
import { ReasonDialog } from '../ReasonDialog';

/** Takes a payment back, with a written reason that stays. */
export function PaymentReversal({ payment }: { payment: Payment }) {
  const [isOpen, setOpen] = useState(false);
  // Cancelling only hides the dialog, so a reason half written is there again at the next opening.
  const [reason, setReason] = useState('');
  // The student is reached through the installment and its plan, so the payment must be passed
  // with these nested records.
  const { mutateAsync, error } = useReversePayment(payment.installment.studentFeePlan.studentId);
  const [reverse, reversing] = useOneAtATime(async () => {
    // The rejection ends here because the hook's error already brings the failure to the dialog;
    // without the second handler it would travel on into useOneAtATime.
    await mutateAsync({ id: payment.id, reason: reason.trim() }).then(
      () => {
        setOpen(false);
        setReason('');
      },
      () => undefined,
    );
  });
  // Taken from the record and not from the mutation's success, so a reversal learnt of in any
  // other way counts as well.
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
      <ReasonDialog
        // Also when the answer got lost: the payment then reads reversed all the same.
        visible={isOpen && !isDone}
        title="إلغاء الدفعة"
        text={`سيُعاد حساب حالة القسط بعد خصم ${moneyText(payment.amount)}. السبب إجباري ويبقى في سجل التدقيق للأبد.`}
        placeholder="سبب الإلغاء — مثال: قُيِّدت على الطالب الخطأ"
        reason={reason}
        onChangeReason={setReason}
        failure={error && !reversing ? getErrorMessage(error) : undefined}
        confirmLabel="تأكيد الإلغاء"
        busyLabel="...جارٍ الإلغاء"
        busy={reversing}
        onConfirm={reverse}
        onClose={() => setOpen(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({ note: { fontSize: 12.5, lineHeight: 19 } });
