import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { Screen } from '../../../ui';
import { useSaveAndLeave } from '../../../ui/formkit';
import { Loaded } from '../../../ui/lists';
import { systemAlert } from '../../../ui/overlays';
import { useActiveAcademicYear } from '../../academic/queries';
import { NO_ACTIVE_YEAR } from '../../academic/rules';
import { PlanForm } from '../parts/PlanForm';
import { newPlanBody, planChanges } from '../planForm';
import { useCreateFeePlan, useDeleteFeePlan, useFeePlan, useUpdateFeePlan } from '../queries';
import type { FeeRoutes } from '../routes';

/** Makes a fee plan, or with an id changes or deletes that one. */
export function FeePlanFormScreen({ route }: NativeStackScreenProps<FeeRoutes, 'FeePlanForm'>) {
  const id = route.params?.id;
  return (
    <Screen padded={false} edges={['left', 'right']}>
      {id ? <EditedPlan id={id} /> : <NewPlan />}
    </Screen>
  );
}

function NewPlan() {
  const year = useActiveAcademicYear();
  const { mutateAsync: create } = useCreateFeePlan();
  const { save, isSubmitting, error } = useSaveAndLeave(create);
  const yearId = year.data?.id;
  return (
    <PlanForm
      yearId={yearId}
      yearHint={year.data === null ? NO_ACTIVE_YEAR : undefined}
      failure={error}
      busy={isSubmitting}
      onSave={(values) => yearId && void save(newPlanBody(values, yearId))}
    >
      <Loaded query={year} waiting={<></>}>
        {() => null}
      </Loaded>
    </PlanForm>
  );
}

function EditedPlan({ id }: { id: string }) {
  const query = useFeePlan(id);
  const { mutateAsync: update } = useUpdateFeePlan(id);
  const { mutateAsync: remove, isPending: deleting } = useDeleteFeePlan();
  // One for both, so that the failure on show is that of the last press.
  const { save: run, isSubmitting, error } = useSaveAndLeave((write: () => Promise<unknown>) => write());

  const askToDelete = () =>
    systemAlert(
      'حذف خطة الرسوم',
      'لا يُسمح بالحذف إن كانت الخطة مُسنَدة لأي طالب — عطّلها بدل حذفها في تلك الحالة. متابعة؟',
      [
        { text: 'إلغاء', style: 'cancel' },
        { text: 'حذف', style: 'destructive', onPress: () => void run(() => remove(id)) },
      ],
    );

  return (
    <Loaded query={query}>
      {(plan) => (
        <PlanForm
          // Somebody else's change replaces what stands in the form: it would else be undone by saving.
          key={JSON.stringify(plan)}
          plan={plan}
          yearId={plan.academicYearId}
          failure={error}
          busy={isSubmitting}
          deleting={deleting}
          onSave={(values, isActive) => void run(() => update(planChanges(plan, values, isActive)))}
          onDelete={askToDelete}
        />
      )}
    </Loaded>
  );
}
