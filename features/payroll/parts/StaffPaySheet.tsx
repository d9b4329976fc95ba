/*
 * Collects the month, amount, cash method and note for one employee's salary payment and sends
 * them. The month determines the expected salary, which prefills the amount and is then compared
 * with what was typed. From that comparison follow the warning, the placeholder and whether the
 * note is compulsory. After a successful request the user gets a confirmation, unless they have
 * moved on, and the sheet closes.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { formatMoney, isAmount, money, type MoneyAmount, parseAmount, type YearMonth } from '../../../core/money';
import { useAttempt } from '../../../core/useAttempt';
import { usePlace } from '../../../core/usePlace';
import { Button, FailureLine, Notice, Text, TextField, theme, typography } from '../../../ui';
import { AmountInput, Sheet } from '../../../ui/money';
import { CashMethodChips } from '../../cashBox/CashMethodChips';
import type { CashMethod } from '../../cashBox/records';
import { currentMonth, monthLabel } from '../months';
import { useCreateStaffPayout } from '../queries';
import { MonthSwitcher } from './MonthSwitcher';

interface Props {
  visible: boolean;
  member: { userId: string; fullName: string };
  /**
   * Gives null for a month without a salary. The amount then starts empty and can still be typed
   * by hand.
   */
  salaryFor: (month: YearMonth) => MoneyAmount | null;
  paidMonths?: readonly YearMonth[];
  initialMonth?: YearMonth;
  allowMonthChange?: boolean;
  onClose: () => void;
}

/** Pays one month's salary. An amount that differs from the salary needs a reason. */
export function StaffPaySheet(props: Props) {
  const { visible, member, salaryFor, paidMonths = [], initialMonth, allowMonthChange = false, onClose } = props;
  const { userId, fullName } = member;
  // Keeps null apart from 0: null means there is nothing to compare with, while 0 is a salary like
  // any other.
  const salaryOf = (of: YearMonth) => {
    const amount = salaryFor(of);
    return amount == null ? null : money(amount);
  };
  const [month, setMonth] = useState(() => initialMonth ?? currentMonth());
  // Reads month, so it has to stay below that state. The fallback gives an empty field where
  // String would otherwise write the word null.
  const [text, setText] = useState(() => String(salaryOf(month) ?? ''));
  const [method, setMethod] = useState<CashMethod>('CASH');
  const [note, setNote] = useState('');

  const salary = salaryOf(month);
  const amount = parseAmount(text);
  const isValid = isAmount(amount);
  // The tolerance keeps tiny fraction errors from demanding a reason. Paying 375000 against a
  // salary of 750000 differs, and so needs a note; without a salary the note stays optional.
  const differs = salary !== null && isValid && Math.abs(amount - salary) >= 0.01;
  const isPaid = paidMonths.includes(month);
  // Spaces alone don't count as a reason.
  const lacksReason = differs && !note.trim();
  const { mutateAsync } = useCreateStaffPayout(userId, fullName);
  const rememberPlace = usePlace();
  const [pay, paying, failure] = useAttempt(async () => {
    // Taken before the wait, so that afterwards it can tell whether the user is still where the
    // payment was started.
    const place = rememberPlace();
    await mutateAsync({ month, amount, method, note: note.trim() || undefined });
    if (!place.isLeft()) {
      place.tell(
        'تم الصرف',
        `صُرف ${formatMoney(amount)} لـ${fullName} راتب ${monthLabel(month)}، وسُجّل قيدٌ صادر في الصندوق.`,
      );
    }
    // Reached after a successful request even if the user has left, because only the message
    // depends on the place. A rejected request throws earlier and leaves the sheet open.
    onClose();
  });

  // A month already paid or still ahead can be looked at but not confirmed. The comparison works
  // on the year-first form of a month, where 2025-10 is greater than 2025-09.
  return (
    <Sheet visible={visible} title={`صرف راتب ${monthLabel(month)}`} onClose={onClose}>
      {allowMonthChange && (
        <MonthSwitcher
          month={month}
          onChange={(next) => {
            setMonth(next);
            // Overwrites a typed amount, since it belonged to the month before and another month
            // may have another salary. The method and the note stay.
            setText(String(salaryOf(next) ?? ''));
          }}
        />
      )}
      {isPaid && (
        <Notice tone="warning">{`صُرف راتب ${monthLabel(month)} مسبقاً — اختر شهراً آخر، أو اعكس الصرف أولاً.`}</Notice>
      )}
      <Text style={[styles.line, { color: theme().ink2 }]}>
        {salary === null
          ? `${fullName} — لا راتب محدَّد. اكتب المبلغ، أو حدّد راتبه أولاً من ملفّه.`
          : `${fullName} — راتبه المحدَّد ${formatMoney(salary)}. يُكتب قيدٌ صادر «رواتب وأجور» في الصندوق، ويصل الموظفَ إشعار.`}
      </Text>
      <AmountInput
        label="المبلغ المصروف"
        value={text}
        onChangeText={setText}
        invalid={!isValid}
        testID="staff-pay-amount"
      />
      {differs && (
        <Notice tone="warning">
          {`المبلغ يخالف الراتب (${formatMoney(salary)}) — اكتب السبب: نصف شهر، خصم، مكافأة…`}
        </Notice>
      )}
      <CashMethodChips value={method} onChange={setMethod} testID="staff-pay-method" />
      <TextField
        multiline
        placeholder={differs ? 'سبب اختلاف المبلغ (إجباري)' : 'ملاحظة (اختيارية)'}
        aria-invalid={lacksReason || undefined}
        value={note}
        onChangeText={setNote}
        testID="staff-pay-note"
      />
      <FailureLine text={failure} />
      <Button
        label={isValid ? `صرف ${formatMoney(amount)}` : 'تأكيد الصرف'}
        disabled={!isValid || lacksReason || isPaid || month > currentMonth()}
        loading={paying}
        onPress={() => void pay()}
        testID="staff-pay-confirm"
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({ line: { ...typography.caption, lineHeight: 20 } });
