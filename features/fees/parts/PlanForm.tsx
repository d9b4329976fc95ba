/*
 * Shows the form that creates a fee plan, or edits one if plan is given. What the person types is
 * laid over the plan's own fields, and readPlan turns the result into values, marks for wrong
 * fields and a hint on each render. Saving and deleting are left to the parent, which passes
 * progress and failure back in. Submitting is disabled while there is a hint, no school year or a
 * request under way.
 */
import { type ReactNode, useState } from 'react';

import { Button, ltr, Notice, Text, theme, typography } from '../../../ui';
import { DateField, FormPage, FormSection, SelectField, SwitchField, TextField } from '../../../ui/formkit';
import { useGrades } from '../../academic/queries';
import { ALL_GRADES, type PlanValues, readPlan, type TypedPlan, typedPlanOf } from '../planForm';
import type { FeePlan } from '../records';

interface Props {
  /** Missing for a new plan. */
  plan?: FeePlan;
  /** The plan's school year. Nothing can be saved without it. */
  yearId?: string;
  /**
   * Shown only if the fields have no hint of their own, so mistakes in them are reported first.
   */
  yearHint?: string;
  failure?: string;
  /** `busy` while saving or deleting, `deleting` only while deleting. */
  busy: boolean;
  deleting?: boolean;
  /**
   * The second argument comes straight from the typed fields, not from the values of readPlan.
   */
  onSave: (values: PlanValues, isActive: boolean) => void;
  /**
   * Needed when plan is given, because the delete button is shown then and would otherwise do
   * nothing.
   */
  onDelete?: () => void;
  children?: ReactNode;
}

export function PlanForm({ plan, yearId, yearHint, failure, busy, deleting, onSave, onDelete, children }: Props) {
  // Holds only the fields that were touched. They keep the typed value even when plan changes, so
  // showing a different plan needs a fresh mount, for example through another key.
  const [changed, setChanged] = useState<Partial<TypedPlan>>({});
  // The other fields follow the plan, which somebody else may change meanwhile.
  const typed = { ...typedPlanOf(plan), ...changed };
  // Read from the merged fields and not stored, so the values and the hint can't lag behind the
  // typing.
  const { values, wrong, hint } = readPlan(typed);
  // Makes the change handler of one field, with Name tying the value's type to that field. The
  // update builds on the latest state, so changes to total and count in the same batch are both
  // kept.
  const set =
    <Name extends keyof TypedPlan>(name: Name) =>
    (value: TypedPlan[Name]) =>
      setChanged((now) => ({ ...now, [name]: value }));
  /** The props of a numeric field. */
  const figure = (name: 'total' | 'count' | 'interval') => ({
    value: typed[name],
    onChangeText: set(name),
    invalid: typed[name] !== '' && wrong[name],
    testID: `fee-plan-${name}`,
  });

  // Deleting sets busy too, so sending excludes it and is true only while saving.
  return (
    <FormPage
      hint={hint ?? yearHint}
      failure={failure}
      submitLabel={busy ? '...جارٍ الحفظ' : plan ? 'حفظ التعديلات' : 'إنشاء الخطة'}
      onSubmit={() => onSave(values, typed.isActive)}
      disabled={!!hint || !yearId || busy}
      sending={busy && !deleting}
      submitTestID="fee-plan-save"
    >
      <FormSection title="بيانات الخطة">
        <TextField
          label="اسم الخطة"
          placeholder={`رسوم الصف التاسع ${ltr('2026-2027')}`}
          value={typed.name}
          onChangeText={set('name')}
          testID="fee-plan-name"
        />
        <GradeField value={typed.gradeId} onChange={set('gradeId')} />
        <Text style={[typography.caption, { color: theme().ink2 }]}>
          تقييد الخطة بصفّ يجعلها مقترحة له وحده. «كل الصفوف» تُبقيها متاحة للجميع.
        </Text>
      </FormSection>
      <FormSection title="المبلغ والأقساط">
        <TextField label="المبلغ الإجمالي السنوي" placeholder="0.00" keyboardType="decimal-pad" {...figure('total')} />
        <TextField label="عدد الأقساط" placeholder="4" keyboardType="number-pad" {...figure('count')} />
        <DateField label="تاريخ أول استحقاق" value={typed.firstDueDate} onChange={set('firstDueDate')} />
        <TextField
          label="الفاصل بين قسط والذي يليه (بالأشهر)"
          placeholder="1"
          keyboardType="number-pad"
          {...figure('interval')}
        />
        {plan && (
          <Notice tone="warning">
            بعد إسناد الخطة لطالب واحد على الأقل، يرفض الخادم تعديل المبلغ وعدد الأقساط والمواعيد — أقساط الطلاب وُلِّدت
            منها فعلاً. الاسم والصف والتفعيل تبقى قابلة للتعديل دائماً.
          </Notice>
        )}
      </FormSection>
      {plan && (
        <FormSection title="الحالة">
          <SwitchField
            label="الخطة مفعّلة"
            hint="الخطة غير المفعّلة لا تظهر عند إسناد خطة لطالب جديد."
            value={typed.isActive}
            onValueChange={set('isActive')}
          />
          <Button label="حذف الخطة" variant="danger" disabled={busy} onPress={onDelete} testID="fee-plan-delete" />
        </FormSection>
      )}
      {children}
    </FormPage>
  );
}

/**
 * The choice of all grades has an id of its own, ALL_GRADES, so it can be picked and stored like
 * any grade.
 */
function GradeField({ value, onChange }: { value: string; onChange: (gradeId: string) => void }) {
  const grades = useGrades();
  // Before the grades have loaded, the list holds just the choice of all grades.
  const options = [{ id: ALL_GRADES, name: 'كل الصفوف' }, ...(grades.data ?? [])];
  // The error is shown only if there are no grades at all; if a refetch fails, the ones loaded
  // before can still be chosen.
  return (
    <SelectField
      label="الصف"
      searchable
      placeholder="كل الصفوف"
      options={options.map(({ id, name }) => ({ id, label: name }))}
      loading={grades.isLoading}
      error={grades.data ? undefined : grades.error && 'تعذّر تحميل الصفوف.'}
      onRetry={() => void grades.refetch()}
      value={value}
      onChange={onChange}
    />
  );
}
