/*
 * Takes a new rate per session, the date from which it applies and an optional note, and saves
 * them for one teacher. The typed text stays the state, and the number and its validity are
 * derived from it on each render. The current rate from the route is only displayed and used to
 * suggest the date; it isn't sent. Saving goes through useSaveAndLeave, whose error and progress
 * FormPage shows.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';

import { firstOfMonth, todayYMD } from '../../../core/dates';
import { formatMoney, isAmount, parseAmount } from '../../../core/money';
import { useSuggested } from '../../../core/useSuggested';
import { Card, Notice, Screen } from '../../../ui';
import { DateField, FormPage, FormSection, TextField, useSaveAndLeave } from '../../../ui/formkit';
import { AmountInput, DetailRow } from '../../../ui/money';
import { useSetTeacherRate } from '../queries';
import type { PayrollRoutes } from '../routes';

/** Sets a teacher's rate per session from a date on. Earlier sessions keep their rate. */
export function TeacherRateFormScreen({ route }: NativeStackScreenProps<PayrollRoutes, 'TeacherRateForm'>) {
  const { teacherId, fullName, currentRate } = route.params;
  const [text, setText] = useState('');
  // A first rate is suggested from firstOfMonth(), so that sessions already given since then get a
  // rate as well. When a rate exists the suggestion is today, which leaves earlier sessions at
  // their old rate. The user can change either one.
  const [effectiveFrom, setEffectiveFrom] = useSuggested(() => (currentRate ? todayYMD() : firstOfMonth()));
  const [note, setNote] = useState('');
  const sessionRate = parseAmount(text);
  // Guards the submit button. An empty field is invalid too, but the hint waits until something
  // has been typed.
  const isValid = isAmount(sessionRate);
  const { mutateAsync } = useSetTeacherRate(teacherId, fullName);
  // A note that is blank after trimming is passed on as undefined rather than as an empty string.
  const { save, isSubmitting, error } = useSaveAndLeave(mutateAsync);
  return (
    <Screen padded={false} edges={['left', 'right']}>
      <FormPage
        hint={text && !isValid ? 'السعر رقمٌ أكبر من صفر.' : undefined}
        failure={error}
        submitLabel="حفظ السعر"
        onSubmit={() => void save({ sessionRate, effectiveFrom, note: note.trim() || undefined })}
        disabled={!isValid}
        sending={isSubmitting}
        submitTestID="rate-submit"
      >
        <Card>
          {fullName && <DetailRow label="الأستاذ" value={fullName} />}
          <DetailRow label="السعر الحالي" value={currentRate ? formatMoney(currentRate) : 'لم يُحدَّد بعد'} />
        </Card>
        <FormSection title="السعر الجديد">
          <AmountInput
            label="سعر الجلسة الواحدة"
            value={text}
            onChangeText={setText}
            invalid={!isValid}
            testID="rate-amount"
          />
          <DateField
            label="يسري من"
            value={effectiveFrom}
            onChange={setEffectiveFrom}
            hint="الجلسات قبل هذا التاريخ تبقى بسعرها السابق."
          />
          <TextField
            label="ملاحظة (اختيارية)"
            placeholder="مثال: زيادة سنوية"
            value={note}
            onChangeText={setNote}
            testID="rate-note"
          />
        </FormSection>
        <Notice>
          السعر لا يُعدَّل بأثر رجعي على ما صُرف: تاريخ سريانٍ بعده جلساتٌ مصروفة يرفضه النظام. لتصحيح راتبٍ صُرف خطأً، اعكس
          الصرف أولاً من «الصرف والسعر».
        </Notice>
      </FormPage>
    </Screen>
  );
}
