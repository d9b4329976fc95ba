/*
 * Asks for confirmation, deletes the given students in one bulk write and reports the outcome.
 * `askToDelete` only opens the alert; its destructive button starts `run`, which `useOneAtATime`
 * guards and whose progress is returned as `isDeleting`.
 */
import { strings } from '../../../../core/text/strings';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { usePlace } from '../../../../core/usePlace';
import { showFailure } from '../../../../core/writes/news';
import { showAppAlert } from '../../../../ui';
import { describeHardDeleteFailures } from '../../../accounts/rules';
import { useBulkHardDeleteStudents } from '../../queries';

/** Permanently deletes students after a confirmation, and says which ones couldn't be deleted and why. */
export function useStudentDeletion(onDeleted: () => void) {
  const { mutateAsync: erase } = useBulkHardDeleteStudents();
  const rememberPlace = usePlace();
  const [run, isDeleting] = useOneAtATime(async (ids: string[]) => {
    const place = rememberPlace();
    try {
      const failures = describeHardDeleteFailures(await erase(ids));
      // Called even if some students couldn't be deleted, since the request itself succeeded. If
      // `erase` throws, this is skipped and the failure is shown instead.
      onDeleted();
      if (failures) place.report('لم يُحذف الكل', failures);
    } catch (failure) {
      showFailure('تعذّر الحذف', failure);
    }
  });

  const askToDelete = (ids: string[]) =>
    showAppAlert('تأكيد الحذف', `سيُحذف ${ids.length} طالب وكل بياناتهم نهائياً. هل أنت متأكّد؟`, [
      { text: strings.common.cancel, style: 'cancel' },
      { text: 'احذف نهائياً', style: 'destructive', onPress: () => void run(ids) },
    ]);
  return { askToDelete, isDeleting };
}
