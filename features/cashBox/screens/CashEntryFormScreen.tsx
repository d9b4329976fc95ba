/*
 * Collects a draft, checks it on each render and sends it in one of two shapes. `fields`, the
 * date, the method and the reference are separate states; `draft` joins the first two for
 * `entryHint` and `isAdvance`. A hint blocks submitting. `submit` then builds either a cash entry
 * or a teacher's advance, and the saving function picks the matching call by the shape it
 * receives.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { todayYMD } from '../../../core/dates';
import { formatMoney, isAmount, parseAmount } from '../../../core/money';
import { readable, theme } from '../../../core/theme/engine';
import { useSuggested } from '../../../core/useSuggested';
import { useToday } from '../../../core/useToday';
import { Notice, Screen, Text, typography } from '../../../ui';
import { DateField, FormPage, FormSection, TextField, useSaveAndLeave } from '../../../ui/formkit';
import { Amount, AmountInput } from '../../../ui/money';
import { CashMethodChips } from '../CashMethodChips';
import {
  type AdvanceBody,
  DESCRIPTION_MAX_LENGTH,
  type EntryDraft,
  entryHint,
  isAdvance,
  hasCome,
  type Payee,
  REFERENCE_MAX_LENGTH,
  type TeacherAdvance,
} from '../entryForm';
import { CategoryChips, DirectionSwitch } from '../parts/DirectionSwitch';
import { useCreateCashEntry } from '../queries';
import type { CashCategory, CashDirection, CashEntryBody, CashMethod } from '../records';
import type { CashRoutes } from '../routes';
import { CASH_CATEGORIES, DIRECTION_META } from '../words';

/**
 * `teacherAdvance` doesn't come from the navigator: whoever registers the screen must supply it.
 * It brings the teacher picker, the salary view and the call that creates an advance.
 */
type Props = NativeStackScreenProps<CashRoutes, 'CashEntryForm'> & { teacherAdvance: TeacherAdvance };

/**
 * The two shapes are told apart by the presence of `entry`, so an advance must not get a field of
 * that name.
 */
type Sent = { entry: CashEntryBody } | { teacherId: string; advance: AdvanceBody };

/** Records income or an expense by hand. Pay for a teacher is sent as an advance on the salary. */
export function CashEntryFormScreen({ route, teacherAdvance }: Props) {
  const [occurredAt, setOccurredAt] = useSuggested(todayYMD);
  // The amount is kept as the text that was typed, so unfinished input survives; it is parsed anew
  // on each render. Category and teacher start out unset.
  const [fields, setFields] = useState<Omit<EntryDraft, 'occurredAt'>>({
    direction: route.params?.direction ?? 'OUT',
    amount: '',
    description: '',
  });
  const draft = { ...fields, occurredAt };
  // Method and reference stay outside the draft, so neither `entryHint` nor `isAdvance` can depend
  // on them.
  const [method, setMethod] = useState<CashMethod>('CASH');
  const [reference, setReference] = useState('');
  // Merges into the held state rather than the rendered one, so that two changes made before the
  // next render are both kept.
  const change = (changed: Partial<typeof fields>) => setFields((held) => ({ ...held, ...changed }));

  const today = useToday();
  const { direction, category, teacherId } = draft;
  const { label, sign, color } = DIRECTION_META[direction];
  const typed = parseAmount(draft.amount);
  // Undefined stands for text that isn't a valid amount. It marks the input as invalid, hides the
  // formatted preview and stops `submit`.
  const amount = isAmount(typed) ? typed : undefined;
  // This decides only whether the teacher picker is shown. The teacher is optional, so whether an
  // advance is sent is left to `isAdvance`.
  const ofSalary = direction === 'OUT' && category === 'SALARIES';
  const ofTeacher = isAdvance(draft);
  const hint = entryHint(draft, today);

  // The hook also loads the entries of the day it is given, so choosing another date loads those
  // of the new day before anything is sent.
  const { mutateAsync: createEntry } = useCreateCashEntry(occurredAt);
  const { save, isSubmitting, error } = useSaveAndLeave((sent: Sent) =>
    'entry' in sent ? createEntry(sent.entry) : teacherAdvance.create(sent.teacherId, sent.advance),
  );
  const submit = () => {
    // The button is disabled by the hint already. The other two checks also narrow the types, so
    // that the body below gets a real amount and category.
    if (hint || amount === undefined || !category) return;
    const description = draft.description.trim();
    // An advance carries neither date, category nor reference, which is why the form hides the
    // date and reference fields for it. `teacherId!` relies on `isAdvance` being true only when a
    // teacher is chosen. An empty note or reference is sent as undefined, not as an empty string.
    void save(
      ofTeacher
        ? { teacherId: teacherId!, advance: { amount, method, note: description || undefined } }
        : {
            entry: {
              direction,
              amount,
              category,
              description,
              occurredAt,
              method,
              reference: reference.trim() || undefined,
            },
          },
    );
  };
  // Picking a teacher with an unpaid amount replaces what was typed: 250 unpaid puts "250" into
  // the field. With nothing unpaid, or when the choice is removed, the spread adds no key and the
  // typed amount stays.
  const pick = (picked: Payee | undefined) =>
    change({
      teacherId: picked?.teacherId,
      ...(picked && picked.unpaidAmount > 0 && { amount: String(picked.unpaidAmount) }),
    });

  // Changing the direction clears the category and the teacher, because each direction has its own
  // list of categories; the amount and description are kept.
  return (
    <Screen padded={false} edges={['left', 'right']}>
      <FormPage
        hint={hint}
        failure={error}
        submitLabel={`حفظ القيد — ${label}`}
        onSubmit={submit}
        disabled={!!hint}
        sending={isSubmitting}
        submitTestID="entry-submit"
      >
        <DirectionSwitch
          value={direction}
          onChange={(next: CashDirection) => change({ direction: next, category: undefined, teacherId: undefined })}
        />
        <FormSection title="المبلغ">
          <AmountInput
            label="المبلغ"
            hidesLabel
            value={draft.amount}
            onChangeText={(text) => change({ amount: text })}
            invalid={amount === undefined}
            testID="entry-amount"
          />
          {amount !== undefined && (
            <View style={styles.centred}>
              <Amount text={`${sign}${formatMoney(amount)}`} color={readable(color)} />
            </View>
          )}
          {ofTeacher && teacherAdvance.renderSalary(teacherId!, amount, (left) => change({ amount: String(left) }))}
        </FormSection>
        <FormSection title="البند">
          <CategoryChips
            categories={CASH_CATEGORIES[direction]}
            color={color}
            value={category}
            onChange={(next: CashCategory) => change({ category: next })}
          />
        </FormSection>
        {ofSalary && <FormSection title="الأستاذ (اختياري)">{teacherAdvance.renderPick(teacherId, pick)}</FormSection>}
        <FormSection title="التفاصيل">
          <View>
            <TextField
              label={ofTeacher ? 'ملاحظة (اختيارية)' : 'الوصف'}
              placeholder={direction === 'OUT' ? 'فاتورة كهرباء شهر أيلول' : 'تبرّع من السيد فلان لصالح المكتبة'}
              multiline
              maxLength={DESCRIPTION_MAX_LENGTH}
              value={draft.description}
              onChangeText={(text) => change({ description: text })}
              testID="entry-description"
            />
            <Text style={[styles.counter, { color: theme().ink2 }]}>
              {`${draft.description.trim().length}/${DESCRIPTION_MAX_LENGTH}`}
            </Text>
          </View>
          {!ofTeacher && (
            <DateField
              label="تاريخ العملية"
              value={occurredAt}
              onChange={setOccurredAt}
              invalid={!hasCome(occurredAt, today)}
              hint="التاريخ الفعلي للعملية — يُقبل بأثر رجعي، ولا يُقبل مستقبلياً."
            />
          )}
          <Text style={[typography.caption, { color: theme().ink2 }]}>الطريقة</Text>
          <CashMethodChips value={method} onChange={setMethod} testID="entry-method" />
          {!ofTeacher && (
            <TextField
              label="رقم الفاتورة أو السند (اختياري)"
              placeholder="INV-2026-014"
              maxLength={REFERENCE_MAX_LENGTH}
              value={reference}
              onChangeText={setReference}
              testID="entry-reference"
            />
          )}
        </FormSection>
        <Notice>
          القيد لا يُحذف بعد حفظه — يُعكَس بسببٍ مكتوب يبقى في السجل، تماماً كدفعات الطلاب. راجع المبلغ والاتجاه قبل الحفظ.
        </Notice>
      </FormPage>
    </Screen>
  );
}

/**
 * The counter is laid over the top of the description field, at the end side, so it takes up no
 * height of its own.
 */
const styles = StyleSheet.create({
  centred: { alignItems: 'center' },
  counter: { position: 'absolute', top: 0, end: 0, fontSize: 12 },
});
