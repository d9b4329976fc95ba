/*
 * Assigns one active fee plan to many students in a single batch. The plan, the people and an
 * optional own amount are each held by their own state or hook, and this screen joins them into
 * one hint, one warning and one request. As soon as the bulk assignment has an outcome, the result
 * replaces the whole form; starting another batch clears that outcome and brings the form back.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';

import { formatMoney, money } from '../../../core/money';
import { Notice, Screen, Text, theme, typography } from '../../../ui';
import { FormPage, FormSection, SelectField } from '../../../ui/formkit';
import { BulkResult } from '../parts/bulk/BulkResult';
import { ScopeFields } from '../parts/bulk/ScopeFields';
import { type ScopeKind, useBulkAssignment, useBulkScope } from '../parts/bulk/useBulkAssignment';
import { OwnAmountFields, useOwnAmount } from '../parts/OwnAmount';
import { NO_ACTIVE_PLAN } from '../statusMeta';
import { useFeePlans } from '../queries';
import type { FeeRoutes } from '../routes';

/**
 * Typed by ScopeKind, so a new kind of scope doesn't compile until it has a hint of its own.
 */
const NOBODY_HINTS: Record<ScopeKind, string> = {
  students: 'اختر طالباً واحداً على الأقل.',
  section: 'اختر الشعبة.',
  grade: 'اختر الصفّ.',
};

export function BulkAssignFeePlanScreen({ navigation, route }: NativeStackScreenProps<FeeRoutes, 'BulkAssignFeePlan'>) {
  const plans = useFeePlans({ isActive: true });
  const [planId, setPlanId] = useState(route.params?.feePlanId);
  // The id from the route counts only once it is found among the active plans. Until they load, or
  // if that plan is inactive, plan is undefined, the field shows no choice and the form can't be
  // sent.
  const plan = plans.data?.find(({ id }) => id === planId);
  const scope = useBulkScope();
  const own = useOwnAmount();
  const { send, sending, outcome, failure, beginAnother } = useBulkAssignment();

  if (outcome) {
    // The picked people are cleared together with the outcome, so the next batch can't go to the
    // same ones by accident. The chosen plan stays, as planId isn't touched.
    const another = () => {
      beginAnother();
      scope.clear();
    };
    return <BulkResult {...outcome} onClose={() => navigation.goBack()} onAnother={another} />;
  }

  const count = scope.picked.size;
  // Shows the first thing still missing: the plan, then the people, then whatever is wrong with
  // the own amount. With no plan and nobody picked, only the plan is asked for. Any hint also
  // disables the submit button.
  const hint = !plan ? 'اختر خطة الرسوم.' : count === 0 ? NOBODY_HINTS[scope.kind] : own.hint;
  return (
    <Screen padded={false} edges={['left', 'right']}>
      <FormPage
        hint={hint}
        failure={failure}
        submitLabel={sending ? '...جارٍ الإسناد' : 'إسناد الخطة للدفعة'}
        onSubmit={() => plan && void send({ feePlanId: plan.id, overrideTotalAmount: own.amount }, scope)}
        disabled={!!hint || sending}
        sending={sending}
        submitTestID="bulk-submit"
      >
        <FormSection title="خطة الرسوم">
          <SelectField
            searchable
            label="الخطة"
            placeholder="اختر خطة مفعّلة"
            emptyText={NO_ACTIVE_PLAN}
            options={
              plans.data?.map(({ id, name, totalAmount }) => ({
                id,
                label: `${name} — ${formatMoney(totalAmount)}`,
              })) ?? []
            }
            loading={plans.isLoading}
            error={!plans.data && plans.error ? 'تعذّر تحميل الخطط.' : undefined}
            onRetry={() => void plans.refetch()}
            value={plan?.id}
            onChange={setPlanId}
          />
          {plan && (
            <Text style={[typography.caption, { color: theme().ink2 }]}>
              {`${plan.installmentsCount} قسط · ${plan.grade?.name ?? 'كل الصفوف'}`}
            </Text>
          )}
        </FormSection>
        <FormSection title="المدى">
          <ScopeFields scope={scope} />
        </FormSection>
        <FormSection title="مبلغ مخصَّص للدفعة (اختياري)">
          <OwnAmountFields
            own={own}
            label="مبلغ مختلف لكل طلاب هذه الدفعة"
            placeholder={plan ? `مبلغ الخطة: ${formatMoney(plan.totalAmount)}` : '0.00'}
            note="منحة جماعية مثلاً — يُطبَّق على طلاب هذه الدفعة وحدهم، وخطة الرسوم العامة لا تتغيّر."
          />
        </FormSection>
        {plan && count > 0 && (
          <Notice tone="warning">
            {announcement(scope.kind, count, formatMoney(own.amount ?? money(plan.totalAmount)))}
          </Notice>
        )}
      </FormPage>
    </Screen>
  );
}

/**
 * Only hand-picked students are announced with their number. For a section or grade the text
 * speaks of every eligible student in the scope instead of showing the count.
 */
const announcement = (kind: ScopeKind, count: number, amount: string) =>
  kind === 'students'
    ? `سيُسنَد ${amount} لكل واحد من الطلاب الـ${count} المختارين، وتُولَّد أقساطه فوراً. المُسنَدة لهم الخطة مسبقاً وغير النشطين يُتخطّون تلقائياً.`
    : `سيُسنَد ${amount} لكل طالب مؤهَّل في النطاق، وتُولَّد أقساطه فوراً. الطلاب المُسنَدة لهم الخطة مسبقاً وغير النشطين يُتخطّون تلقائياً.`;
