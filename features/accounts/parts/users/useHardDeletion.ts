/*
 * Puts a confirmation in front of a bulk deletion and turns the outcome into messages. The ids
 * travel from askToDelete through the destructive button to run, which awaits the mutation.
 * Accounts that the server couldn't delete come back in a normal report and are told at the
 * remembered place, while a rejected request ends in the catch.
 */
import { getAuthErrorMessage } from '../../../../core/http/errors';
import { strings } from '../../../../core/text/strings';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { usePlace } from '../../../../core/usePlace';
import { showFailure } from '../../../../core/writes/news';
import { showAppAlert } from '../../../../ui';
import { useHardDeleteUsers } from '../../queries';
import { describeHardDeleteFailures } from '../../rules';

type Deletion = { subject: string; ids: string[]; onDeleted?: () => void };

/** Permanently deletes accounts after a confirmation, and says which ones couldn't be deleted and why. */
export function useHardDeletion() {
  const { mutateAsync: hardDelete } = useHardDeleteUsers();
  const rememberPlace = usePlace();
  const [run, isDeleting] = useOneAtATime(async ({ ids, onDeleted }: Deletion) => {
    // Captured before the await, so the report belongs to where the deletion began.
    const place = rememberPlace();
    try {
      const failures = describeHardDeleteFailures(await hardDelete(ids));
      // Runs even if some ids failed; only a rejected request skips it.
      onDeleted?.();
      if (failures) place.report('لم يُحذف الكل', failures);
    } catch (failure) {
      showFailure('تعذّر الحذف', failure, getAuthErrorMessage);
    }
  });

  const askToDelete = (deletion: Deletion) =>
    showAppAlert('تأكيد الحذف', `سيُحذف ${deletion.subject} وكل ما يتعلّق به نهائياً. هل أنت متأكّد؟`, [
      { text: strings.common.cancel, style: 'cancel' },
      { text: 'احذف نهائياً', style: 'destructive', onPress: () => void run(deletion) },
    ]);
  return { askToDelete, isDeleting };
}
