/*
 * Puts a question with three answers in front of the delete request. Both delete buttons run the
 * same request and differ only in scope, while the cancel button has no handler, so nothing is
 * sent.
 */
import { showFailure } from '../../../core/writes/news';
import { useDeleteNotifications } from '../queries';
import type { NotificationDeletion } from '../records';
import { showAppAlert } from '../../../ui';

type Request = { subject: string; ids: string[]; onDeleted?: () => void };

/** Deletes notifications after asking whether only for this person or for all recipients. */
export function useConfirmedDeletion() {
  const { mutateAsync: deleteThem, isPending: isDeleting } = useDeleteNotifications();

  function askToDelete({ subject, ids, onDeleted }: Request) {
    const deleteFor = async (scope: NotificationDeletion['scope']) => {
      try {
        await deleteThem({ ids, scope });
        // Reached only when the request has succeeded. A rejection jumps to the catch, so the
        // caller's follow-up doesn't run after a failed deletion.
        onDeleted?.();
      } catch (error) {
        showFailure('تعذّر الحذف', error);
      }
    };
    showAppAlert(`حذف ${subject}`, 'لديك فقط، أم لدى كل الحسابات التي وصلها؟ الحذف لدى الجميع لا يمكن التراجع عنه.', [
      { text: 'حذف لديّ فقط', onPress: () => void deleteFor('me') },
      { text: 'حذف لدى الجميع', style: 'destructive', onPress: () => void deleteFor('all') },
      { text: 'إلغاء', style: 'cancel' },
    ]);
  }

  return { askToDelete, isDeleting };
}
