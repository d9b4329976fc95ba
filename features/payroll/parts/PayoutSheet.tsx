import { useState } from 'react';

import { formatMoney, isAmount, parseAmount, type YearMonth } from '../../../core/money';
import { toHundredths } from '../../../core/rounding';
import { useAttempt } from '../../../core/useAttempt';
import { usePlace } from '../../../core/usePlace';
import { Button, FailureLine, Text, TextField, TextLink, theme, typography } from '../../../ui';
import { AmountInput, Sheet } from '../../../ui/money';
import { CashMethodChips } from '../../cashBox/CashMethodChips';
import type { CashMethod } from '../../cashBox/records';
import { owedTo, useCreateTeacherAdvance, useCreateTeacherPayout } from '../queries';
import type { TeacherPayrollMonth } from '../records';
import { netOf } from '../sessions';

interface Props {
  visible: boolean;
  data: TeacherPayrollMonth;
  month: YearMonth;
  onClose: () => void;
  onEditRate: () => void;
}

/** Pays the full amount due, which locks its sessions, or a part of it as an advance. */
export function PayoutSheet({ visible, data, month, onClose, onEditRate }: Props) {
  const { teacher, currentRate, due } = data;
  const net = netOf(due);
  // Undefined until something is typed: the field then follows the amount due.
  const [typed, setText] = useState<string>();
  const text = typed ?? String(net);
  const [method, setMethod] = useState<CashMethod>('CASH');
  const [note, setNote] = useState('');
  const amount = parseAmount(text);
  const isValid = isAmount(amount) && amount <= net;
  const left = isValid ? toHundredths(net - amount) : 0;

  const { mutateAsync: payAdvance, unsettled } = useCreateTeacherAdvance();
  const { mutateAsync: payOut } = useCreateTeacherPayout(teacher.id, teacher.fullName);
  const rememberPlace = usePlace();
  // An advance whose answer was lost may have been saved, and its amount may now equal the rest due. Repeating it must
  // stay an advance and not become a payout.
  const isPart = left > 0 || amount === unsettled?.body.amount;
  const [pay, paying, failure] = useAttempt(async () => {
    const body = { amount, method, note: note.trim() || undefined };
    const place = rememberPlace();
    try {
      await (isPart ? payAdvance({ teacherId: teacher.id, fullName: teacher.fullName, body }) : payOut(body));
    } catch (error) {
      if (!isPart) setText(undefined);
      throw error;
    }
    // The form can't say: after a lost answer it showed a sum from which this payment was deducted already.
    const stillOwed = isPart ? owedTo(teacher.id, month) : 0;
    if (!place.isLeft()) {
      place.tell(
        isPart ? 'تمت الدفعة' : 'تم الصرف',
        `${isPart ? 'دُفع' : 'صُرف'} ${formatMoney(amount)} لـ${teacher.fullName}، وسُجّل قيدٌ صادر في الصندوق.${stillOwed > 0 ? ` المتبقّي ${formatMoney(stillOwed)}.` : ''}`,
      );
    }
    onClose();
  });

  const hint = () => {
    // Another device may have paid meanwhile, or this one, if the answer was lost.
    if (due.sessions === 0) return 'لم يبقَ شيء مستحقّ — تجد ما صُرف في «سجلّ الصرف».';
    if (text && !isValid) return `المبلغ بين 1 و${formatMoney(net)} (كامل الصافي المستحق).`;
    return left > 0
      ? `دفعة جزئية — يبقى ${formatMoney(left)} مستحقاً ولا تُقفل الجلسات.`
      : 'صرف كامل المستحق — تُقفل الجلسات. عدّل المبلغ لدفع جزء منه فقط.';
  };
  const advanced = Math.min(due.advanceOutstanding ?? 0, due.amount);
  const quiet = [typography.caption, { color: theme().ink2 }];
  return (
    <Sheet visible={visible} title="صرف المستحقّ" onClose={onClose}>
      <AmountInput
        label="المبلغ"
        hidesLabel
        value={text}
        onChangeText={setText}
        invalid={!isValid}
        testID="payout-amount"
      />
      <Text aria-live="polite" style={quiet}>
        {hint()}
      </Text>
      <TextLink
        label={`سعر الجلسة ${currentRate == null ? 'غير محدد' : formatMoney(currentRate)} — تعديل السعر`}
        onPress={onEditRate}
        testID="payout-edit-rate"
      />
      {advanced > 0 && (
        <Text style={quiet}>
          {`المستحقّ ${formatMoney(due.amount)} − مدفوع سابقاً ${formatMoney(advanced)} = الصافي أعلاه.`}
        </Text>
      )}
      <Text style={quiet}>
        {`${teacher.fullName} — ${due.sessions} جلسة محتسبة حتى اليوم. تُقفل الجلسات فلا تُصرف مرّتين، ويُكتب قيدٌ صادر «رواتب وأجور» في الصندوق، ويصل الأستاذَ إشعار.`}
      </Text>
      <CashMethodChips value={method} onChange={setMethod} testID="payout-method" />
      <TextField multiline placeholder="ملاحظة (اختيارية)" value={note} onChangeText={setNote} testID="payout-note" />
      <FailureLine text={failure} />
      <Button
        label={left > 0 ? 'تأكيد الدفعة' : 'تأكيد الصرف'}
        disabled={!isValid}
        loading={paying}
        onPress={() => void pay()}
        testID="payout-confirm"
      />
    </Sheet>
  );
}
