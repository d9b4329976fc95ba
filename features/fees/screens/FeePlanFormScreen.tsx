/*
 * Shows the same plan form for a new plan or an existing one, depending on whether the route has
 * an id. A new plan needs the active school year before it can be saved, while an edited plan
 * keeps its own year and sends only what changed. Saving and deleting leave the screen through the
 * same helper.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { changesSince } from '../../../core/writes/recordWrites';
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

/** Creates a fee plan, or edits and deletes the one with the given id. */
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
  // Undefined both while the year loads and when there is none, and onSave does nothing in either
  // case. Only null, a finished answer without a year, brings up the hint about the missing year.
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
  const { mutateAsync: update, allInDoubt } = useUpdateFeePlan(id);
  const { mutateAsync: remove, isPending: deleting } = useDeleteFeePlan();
  // Shared by saving and deleting, so that only the failure of the last action is shown.
  const { save: run, isSubmitting, error } = useSaveAndLeave((write: () => Promise<unknown>) => write());

  // Nothing is deleted until the destructive button is pressed; cancelling leaves the plan as it
  // is.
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
          plan={plan}
          yearId={plan.academicYearId}
          failure={error}
          busy={isSubmitting}
          deleting={deleting}
          onSave={(values, isActive) => {
            // Values from writes whose result is unknown are laid over the loaded plan before
            // comparing. If the plan has 150000, a save of 1750000 got no answer and 150000 is
            // typed back, comparing with the plan alone would find no change and leave the wrong
            // total on the server.
            const changes = changesSince(allInDoubt, (sent) => planChanges({ ...plan, ...sent }, values, isActive));
            void run(() => update(changes));
          }}
          onDelete={askToDelete}
        />
      )}
    </Loaded>
  );
}
