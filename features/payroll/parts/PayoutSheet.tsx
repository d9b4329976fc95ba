import { useRef, useState } from 'react';

import { getErrorStatus } from '../../../core/http/errors';
import { formatMoney, isAmount, parseAmount, toCents, type YearMonth } from '../../../core/money';
import { Button, FailureLine, showAppAlert, Text, TextField, TextLink, theme, typography } from '../../../ui';
import { AmountInput, Sheet } from '../../../ui/money';
import { CashMethodChips } from '../../cashBox/CashMethodChips';
import type { CashMethod } from '../../cashBox/records';
import { NotSent, useCarefulWrite } from '../../cashBox/useCarefulWrite';
import { useCreateTeacherAdvance, useCreateTeacherPayout, useFreshTeacherPayroll } from '../queries';
import type { TeacherPayrollMonth } from '../records';
import { netOf } from '../sessions';
import { hasSameAdvance } from '../twins';

interface Props {
  visible: boolean;
  data: TeacherPayrollMonth;
  /** Of the data. */
  month: YearMonth;
  onClose: () => void;
  onEditRate: () => void;
}

type Payment = { amount: number; left: number; isPart: boolean; method: CashMethod; note?: string };

/** Pays all that is due, which locks its sessions, or a part of it in advance. */
export function PayoutSheet({ visible, data, month, onClose, onEditRate }: Props) {
  const { teacher, currentRate, due } = data;
  const net = netOf(due);
  const [text, setText] = useState(() => String(net));
  const [method, setMethod] = useState<CashMethod>('CASH');
  const [note, setNote] = useState('');
  const amount = parseAmount(text);
  const isValid = isAmount(amount) && amount <= net;
  const left = isValid ? toCents(net - amount) : 0;
  // When its answer got lost, a part may be all that is left by now. As the whole it would be paid once more.
  const lostPart = useRef<number>(undefined);

  const readAnew = useFreshTeacherPayroll(teacher.id);
  const { mutateAsync: payAdvance } = useCreateTeacherAdvance();
  const { mutateAsync: payOut } = useCreateTeacherPayout(teacher.id);
  const { save, sending, failure } = useCarefulWrite<Payment>({
    teacherId: teacher.id,
    write: async (payment) => {
      const body = { method: payment.method, note: payment.note };
      if (payment.isPart) {
        return payAdvance({ teacherId: teacher.id, body: { ...body, amount: payment.amount } }).catch((failure) => {
          if (getErrorStatus(failure) === undefined) lostPart.current = payment.amount;
          throw failure;
        });
      }
      // The server pays whatever is due, which may be more by now than what was confirmed.
      const latest = netOf((await readAnew(month)).due);
      if (latest !== payment.amount) {
        setText(String(latest));
        throw new NotSent('تغيّر المستحقّ منذ فتحت هذه النافذة — راجع المبلغ الجديد ثم أكّد.');
      }
      return payOut(body);
    },
    hasTwin: async ({ isPart, ...advance }) => isPart && hasSameAdvance(teacher.id, advance),
    onDone: ({ isPart, ...payment }, wasThere) => {
      onClose();
      showAppAlert(
        isPart ? 'تمت الدفعة' : 'تم الصرف',
        `${isPart ? 'دُفع' : 'صُرف'} ${formatMoney(payment.amount)} لـ${teacher.fullName}، وسُجّل قيدٌ صادر في الصندوق.${isPart && !wasThere ? ` المتبقّي ${formatMoney(payment.left)}.` : ''}`,
      );
    },
  });

  const hint = () => {
    // Paid meanwhile, perhaps from here: the answer may have got lost.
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
        label={`سعر الجلسة ${currentRate === null ? 'غير محدد' : formatMoney(currentRate)} — تعديل السعر`}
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
        loading={sending}
        onPress={() => {
          const isPart = left > 0 || amount === lostPart.current;
          void save({ amount, left, isPart, method, note: note.trim() || undefined });
        }}
        testID="payout-confirm"
      />
    </Sheet>
  );
}
