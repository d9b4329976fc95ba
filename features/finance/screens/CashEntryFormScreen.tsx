/*
 * Turns a form into one of two writes: an ordinary cash entry, or an advance to a teacher when
 * `isAdvance` accepts the draft. The fields write into `draft` through `change`, and everything
 * else (parsed amount, hint, teacher row, visible sections) is worked out anew from it on each
 * render. `submit` builds a `Sent` value and hands it to `useCarefulWrite`, which gets the write
 * itself, a search for an equal record and what to do when done. The payroll overview feeds the
 * teacher list and the salary line.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { todayYMD } from '../../../core/dates';
import { readable, theme } from '../../../core/theme/engine';
import { useToday } from '../../../core/useToday';
import { Screen, Text, typography } from '../../../ui';
import { DateField, FormPage, FormSection, TextField } from '../../../ui/formkit';
import { Loaded } from '../../../ui/lists';
import { CASH_CATEGORIES, DIRECTION_META } from '../cash';
import { useCreateCashEntry } from '../cashQueries';
import type { CashCategory, CashDirection, CashEntryBody, CashMethod } from '../cashRecords';
import {
  DESCRIPTION_MAX_LENGTH,
  type EntryDraft,
  entryHint,
  isAdvance,
  isPastDay,
  REFERENCE_MAX_LENGTH,
} from '../entryForm';
import { currentMonth } from '../months';
import { Amount } from '../parts/Amount';
import { AmountInput } from '../parts/AmountInput';
import { CategoryChips, DirectionSwitch } from '../parts/cash/DirectionSwitch';
import { SalaryLine, TeacherPick } from '../parts/cash/TeacherPick';
import { CashMethodChips } from '../parts/CashMethodChips';
import { Notice } from '../parts/Notice';
import { useCreateTeacherAdvance, usePayrollOverview } from '../payrollQueries';
import type { TeacherAdvanceBody, TeacherPayrollLine } from '../payrollRecords';
import type { FinanceRoutes } from '../routes';
import { formatMoney, isAmount, parseAmount } from '../rules';
import { hasSameAdvance, hasSameEntry } from '../twins';
import { useCarefulWrite } from '../useCarefulWrite';

/**
 * The `entry` key is what tells the two shapes apart, both when writing and when looking for a
 * twin, so the advance shape must not gain a key of that name.
 */
type Sent = { entry: CashEntryBody } | { teacherId: string; advance: TeacherAdvanceBody };

/** Records by hand what came into the box or left it. A teacher's pay is recorded as a part of the salary. */
export function CashEntryFormScreen({ navigation, route }: NativeStackScreenProps<FinanceRoutes, 'CashEntryForm'>) {
  // The amount is held as the typed text and parsed on render, so a half-typed number stays as the
  // person left it. The initializer is a function, so the default day is read once, on mount.
  const [draft, setDraft] = useState<EntryDraft>(() => ({
    direction: route.params?.direction ?? 'OUT',
    amount: '',
    description: '',
    occurredAt: todayYMD(),
  }));
  // Method and reference live outside the draft, so `entryHint` and `isAdvance`, which get the
  // draft alone, can't depend on them.
  const [method, setMethod] = useState<CashMethod>('CASH');
  const [reference, setReference] = useState('');
  // Merges into the latest held draft rather than the rendered one, so two changes in a row don't
  // undo each other.
  const change = (fields: Partial<EntryDraft>) => setDraft((held) => ({ ...held, ...fields }));

  const today = useToday();
  // Hooks can't be called conditionally, so this runs for every draft, though the teacher list is
  // shown for salaries alone.
  const payroll = usePayrollOverview(currentMonth());
  const { direction, category, teacherId, occurredAt } = draft;
  const { label, sign, color } = DIRECTION_META[direction];
  // Text that doesn't parse to a valid amount becomes undefined here. That one value marks the
  // input as invalid, hides the formatted preview and stops `submit`.
  const typed = parseAmount(draft.amount);
  const amount = isAmount(typed) ? typed : undefined;
  // Opens the optional teacher section. It doesn't decide what is sent: a salary with no teacher
  // picked can still go out as an ordinary entry, while `ofTeacher` switches to an advance.
  const ofSalary = direction === 'OUT' && category === 'SALARIES';
  const ofTeacher = isAdvance(draft);
  // The draft holds the id and the row comes from the loaded payroll, so the row follows a
  // refetch. It is undefined while the payroll loads, and the salary line is left out then.
  const teacher = ofTeacher ? payroll.data?.teachers.find((row) => row.teacherId === teacherId) : undefined;
  const hint = entryHint(draft, today);

  const { mutateAsync: createEntry } = useCreateCashEntry();
  const { mutateAsync: createAdvance } = useCreateTeacherAdvance();
  const { save, sending, failure } = useCarefulWrite<Sent>({
    write: (sent) =>
      'entry' in sent ? createEntry(sent.entry) : createAdvance({ teacherId: sent.teacherId, body: sent.advance }),
    // Must branch just as `write` does, so that the search covers the kind of record that was
    // sent.
    hasTwin: (sent) => ('entry' in sent ? hasSameEntry(sent.entry) : hasSameAdvance(sent.teacherId, sent.advance)),
    // The person may have gone back already.
    onDone: () => navigation.isFocused() && navigation.goBack(),
  });
  const submit = () => {
    // The hint also disables the button. The other two checks narrow the types, so that neither
    // body can be built without an amount or with a missing category.
    if (hint || amount === undefined || !category) return;
    const description = draft.description.trim();
    // An advance carries no date and no reference, so those two fields are hidden for it and
    // whatever they held isn't sent. The description becomes its note. A note or reference of
    // nothing but spaces is trimmed to an empty string and goes out as undefined.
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
  // Picking a teacher who is still owed something also fills in the amount: an `unpaidAmount` of
  // 250 puts "250" in the field. With 0 owed, or when the pick is cleared, the spread adds nothing
  // and the typed amount stays.
  const pick = (picked: TeacherPayrollLine | undefined) =>
    change({
      teacherId: picked?.teacherId,
      ...(picked && picked.unpaidAmount > 0 && { amount: String(picked.unpaidAmount) }),
    });

  // Switching the direction clears the category and the teacher, because each direction has its
  // own categories. The counter shows the trimmed length, which is the length that gets sent,
  // whereas `maxLength` limits the raw text.
  return (
    <Screen padded={false} edges={['left', 'right']}>
      <FormPage
        hint={hint}
        failure={failure}
        submitLabel={`حفظ القيد — ${label}`}
        onSubmit={submit}
        disabled={!!hint}
        sending={sending}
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
          {teacher && <SalaryLine row={teacher} amount={amount} onFill={(left) => change({ amount: String(left) })} />}
        </FormSection>
        <FormSection title="البند">
          <CategoryChips
            categories={CASH_CATEGORIES[direction]}
            color={color}
            value={category}
            onChange={(next: CashCategory) => change({ category: next })}
          />
        </FormSection>
        {ofSalary && (
          <FormSection title="الأستاذ (اختياري)">
            <Loaded query={payroll} failureTitle="تعذّر تحميل الأساتذة">
              {({ teachers }) => <TeacherPick teachers={teachers} picked={teacher} onPick={pick} />}
            </Loaded>
          </FormSection>
        )}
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
              onChange={(day) => change({ occurredAt: day })}
              invalid={!isPastDay(occurredAt, today)}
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
 * The counter is laid over the top corner of the description field's wrapper and takes no room of
 * its own. `end` follows the writing direction.
 */
const styles = StyleSheet.create({
  centred: { alignItems: 'center' },
  counter: { position: 'absolute', top: 0, end: 0, fontSize: 12 },
});
