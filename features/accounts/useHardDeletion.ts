/*
 * Asks for confirmation, deletes the given people and reports the outcome. A refusal of single
 * people comes back in the report and still counts as an answer, while a failed request is thrown
 * and explained separately.
 */
import { getAuthErrorMessage } from '../../core/http/errors';
import { strings } from '../../core/text/strings';
import { useOneAtATime } from '../../core/useOneAtATime';
import { usePlace } from '../../core/usePlace';
import { showFailure } from '../../core/writes/news';
import { showAppAlert } from '../../ui';
import type { BulkDeleteReport } from './records';
import { describeHardDeleteFailures } from './rules';

type Deletion = {
  ids: string[];
  /** What is deleted, as the question names it. */
  subject: string;
  /**
   * Called once the server has answered, even if some people couldn't be deleted, but not when the
   * request fails.
   */
  onDeleted?: () => void;
};

/** Permanently deletes people after a confirmation, and says which ones couldn't be deleted and why. */
export function useHardDeletion(
  hardDelete: (ids: string[]) => Promise<BulkDeleteReport>,
  explain = getAuthErrorMessage,
) {
  const rememberPlace = usePlace();
  const [run, isDeleting] = useOneAtATime(async ({ ids, onDeleted }: Deletion) => {
    // Taken before the waiting starts, so that the report belongs to the place where the deletion
    // began, even if the user moves on.
    const place = rememberPlace();
    try {
      // Gives nothing to report when everyone was deleted, and then no message appears.
      const failures = describeHardDeleteFailures(await hardDelete(ids));
      onDeleted?.();
      if (failures) place.report('لم يُحذف الكل', failures);
    } catch (failure) {
      showFailure('تعذّر الحذف', failure, explain);
    }
  });

  // Only opens the question. Nothing is deleted until the second button is pressed.
  const askToDelete = (deletion: Deletion) =>
    showAppAlert('تأكيد الحذف', `سيُحذف ${deletion.subject} نهائياً. هل أنت متأكّد؟`, [
      { text: strings.common.cancel, style: 'cancel' },
      { text: 'احذف نهائياً', style: 'destructive', onPress: () => void run(deletion) },
    ]);
  return { askToDelete, isDeleting };
}
