/*
 * Collects an employee's first or changed monthly salary, the month it starts and an optional
 * note, then saves them. Whether a salary exists already decides the title, the explanation, the
 * prefilled amount and the preselected month. After a successful save a confirmation appears if
 * the user is still in the same place, and the sheet closes either way.
 */
import { useState } from 'react';

import { formatMoney, isAmount, money, type MoneyAmount, parseAmount, type YearMonth } from '../../../core/money';
import { useAttempt } from '../../../core/useAttempt';
import { usePlace } from '../../../core/usePlace';
import { Button, FailureLine, Text, TextField, theme, typography } from '../../../ui';
import { ChoiceChips } from '../../../ui/formkit';
import { AmountInput, Sheet } from '../../../ui/money';
import { monthLabel, shiftMonth } from '../months';
import { useSetStaffSalary } from '../queries';

interface Props {
  visible: boolean;
  member: { userId: string; fullName: string };
  currentSalary: MoneyAmount | null;
  /** The earliest month that can be chosen. */
  month: YearMonth;
  onClose: () => void;
}

/** Sets the monthly salary from a month on. Earlier months keep theirs. */
export function StaffSalarySheet({ visible, member, currentSalary, month, onClose }: Props) {
  const { userId, fullName } = member;
  // A salary of 0 counts as existing; only a missing one makes this a first salary.
  const isNew = currentSalary == null;
  // From when the sheet was opened: another month may begin meanwhile.
  const [months] = useState([month, shiftMonth(month, 1)] as const);
  // A first salary starts with an empty, focused field, and an existing one with its current
  // figure ready to edit.
  const [text, setText] = useState(() => (isNew ? '' : String(money(currentSalary))));
  // A first salary begins with the earliest month, a change with the one after, so the pay of the
  // earlier month isn't altered unless chosen. If the sheet opens with 2025-03, a change
  // preselects 2025-04.
  const [from, setFrom] = useState<YearMonth>(isNew ? months[0] : months[1]);
  const [note, setNote] = useState('');
  const monthlyAmount = parseAmount(text);
  const isValid = isAmount(monthlyAmount);
  const { mutateAsync } = useSetStaffSalary(userId, fullName);
  const rememberPlace = usePlace();
  const [save, saving, failure] = useAttempt(async () => {
    // Has to come before the request: it marks where the user was, for the check after the wait.
    const place = rememberPlace();
    // The start is sent as the first day of the chosen month, so 2025-04 becomes 2025-04-01. A
    // blank note goes out as undefined, not as empty text.
    await mutateAsync({ monthlyAmount, effectiveFrom: `${from}-01`, note: note.trim() || undefined });
    if (!place.isLeft()) {
      place.tell(
        'تم حفظ الراتب',
        `راتب ${fullName} ${formatMoney(monthlyAmount)} شهرياً من ${monthLabel(from)}. سيظهر زرّ «صرف» عليه في لوحة الرواتب.`,
      );
    }
    // Skipped when the request rejects, so the entered values remain for another try.
    onClose();
  });
  const quiet = [typography.caption, { color: theme().ink2 }];
  // The save button depends on the amount alone, since the month always has a value and the note
  // is optional. Both month options come from the pair held in state, so the selected one can't
  // vanish from the choices.
  return (
    <Sheet visible={visible} title={isNew ? 'تحديد الراتب' : 'تعديل الراتب'} onClose={onClose}>
      <Text style={quiet}>
        {isNew
          ? `اكتب الراتب الشهري لـ${fullName}. يُقترح تلقائياً عند الصرف كل شهر.`
          : `راتب ${fullName} الحالي ${formatMoney(currentSalary)}. الجديد يسري من الشهر الذي تختاره، وما قبله يبقى كما هو.`}
      </Text>
      <AmountInput
        label="الراتب الشهري"
        placeholder="مثال: 750000"
        autoFocus={isNew}
        value={text}
        onChangeText={setText}
        invalid={!isValid}
        testID="salary-amount"
      />
      <Text style={quiet}>يبدأ من</Text>
      <ChoiceChips
        label="يبدأ من"
        options={months.map((key) => ({ key, label: `بداية ${monthLabel(key)}` }))}
        value={from}
        onChange={setFrom}
        testID="salary-from"
      />
      <TextField
        placeholder="ملاحظة (اختيارية) — مثال: زيادة سنوية"
        value={note}
        onChangeText={setNote}
        testID="salary-note"
      />
      <FailureLine text={failure} />
      <Button
        label="حفظ الراتب"
        disabled={!isValid}
        loading={saving}
        onPress={() => void save()}
        testID="salary-submit"
      />
    </Sheet>
  );
}
