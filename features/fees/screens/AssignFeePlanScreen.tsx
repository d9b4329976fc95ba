/*
 * Lets the user pick an active plan the student doesn't hold yet, optionally set a different
 * total, and see the resulting instalments before assigning it. The choice drives the rest of the
 * form: the amount and preview sections appear only once a plan is chosen. A single hint both
 * explains what is missing and blocks the submit button.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';

import { formatMoney, money } from '../../../core/money';
import { Notice, Screen, Text, theme, typography } from '../../../ui';
import { FormPage, FormSection, useSaveAndLeave } from '../../../ui/formkit';
import { Loaded } from '../../../ui/lists';
import { OwnAmountFields, useOwnAmount } from '../parts/OwnAmount';
import { PlanChoices } from '../parts/PlanChoices';
import { SchedulePreview } from '../parts/SchedulePreview';
import { useAssignFeePlan, useFeePlans, useStudentFeePlans } from '../queries';
import { NO_ACTIVE_PLAN } from '../statusMeta';
import type { FeeRoutes } from '../routes';

/** Assigns a plan to one student, with a preview of the instalments. */
export function AssignFeePlanScreen({ route }: NativeStackScreenProps<FeeRoutes, 'AssignFeePlan'>) {
  const { studentId, studentName } = route.params;
  // Restricted to active plans because an inactive one can no longer be assigned.
  const plans = useFeePlans({ isActive: true });
  // Until the student's plans have loaded this is empty, so the filter below doesn't remove
  // anything yet.
  const held = useStudentFeePlans(studentId).data ?? [];
  const { mutateAsync: assign, unsettled } = useAssignFeePlan(studentId, studentName);
  // While it is unknown whether the assignment was saved, the chosen plan stays in the list, even if a refetch shows it
  // as assigned.
  const offered =
    plans.data?.filter(({ id }) => id === unsettled?.feePlanId || !held.some(({ feePlanId }) => feePlanId === id)) ??
    [];

  const [chosenId, setChosenId] = useState<string>();
  // Looked up in the offered list on each render instead of being stored as an object. If a
  // refetch removes the chosen plan, the selection lapses too: the amount and preview sections
  // disappear and the form asks for a plan again.
  const plan = offered.find(({ id }) => id === chosenId);
  const own = useOwnAmount();
  // A missing plan takes precedence over a problem with the custom amount, whose fields aren't
  // visible until a plan is chosen.
  const hint = plan ? own.hint : 'اختر خطة رسوم.';

  // The error is shown by the form page, and isSubmitting disables the button so that a second tap
  // can't send the assignment again.
  const { save, isSubmitting, error } = useSaveAndLeave(assign);

  // An undefined own amount means the plan's total applies, both in the request and in the
  // preview. For a plan of 1500, an own amount of 1200 previews instalments of 1200, and without
  // one the preview uses 1500. When nothing is offered, the length of the active list decides the
  // message: either the student already holds every active plan, or there is none.
  return (
    <Screen padded={false} edges={['left', 'right']}>
      <FormPage
        hint={hint}
        failure={error}
        submitLabel={isSubmitting ? '...جارٍ الإسناد' : 'إسناد الخطة'}
        onSubmit={() => plan && void save({ feePlanId: plan.id, overrideTotalAmount: own.amount })}
        disabled={!!hint || isSubmitting}
        sending={isSubmitting}
        submitTestID="assign-plan-submit"
      >
        {!!studentName && (
          <Text role="heading" style={[typography.heading, { color: theme().primaryText }]}>
            {studentName}
          </Text>
        )}
        <FormSection title="خطة الرسوم">
          <Loaded query={plans}>
            {(active) =>
              offered.length > 0 ? (
                <PlanChoices plans={offered} chosenId={chosenId} onChoose={setChosenId} />
              ) : (
                <Text style={[typography.body, { color: theme().ink2 }]}>
                  {active.length > 0 ? 'كل الخطط المفعّلة مُسنَدة لهذا الطالب بالفعل.' : NO_ACTIVE_PLAN}
                </Text>
              )
            }
          </Loaded>
        </FormSection>
        {plan && (
          <>
            <FormSection title="مبلغ مخصَّص (منحة أو خصم)">
              <OwnAmountFields
                own={own}
                label="مبلغ مختلف لهذا الطالب"
                placeholder={`مبلغ الخطة: ${formatMoney(plan.totalAmount)}`}
                note="يُطبَّق على هذا الطالب وحده — خطة الرسوم العامة وبقيّة الطلاب عليها لا تتغيّر."
              />
            </FormSection>
            <FormSection title="الأقساط التي ستُولَّد">
              <SchedulePreview plan={plan} total={own.amount ?? money(plan.totalAmount)} />
              <Notice tone="warning">
                تُولَّد هذه الأقساط فور الإسناد. يمكن إلغاء الخطة ما دامت بلا أي دفعة — وبعد أول دفعة لا سبيل إلا عكس
                الدفعات واحدةً واحدة. وهي تحلّ محلّ أي خطة أخرى للطالب في نفس السنة (صف أو شعبة أو خاصة سابقة) ولا تُضاف
                فوقها.
              </Notice>
            </FormSection>
          </>
        )}
      </FormPage>
    </Screen>
  );
}
