import { strings } from '../../core/text/strings';
import { showAppAlert } from '../../core/alert';
import { showFailure } from '../../core/writes/news';

type Remove = () => Promise<unknown>;

/** Asks before it deletes. */
export function confirmDeletion(title: string, message: string, remove: Remove, failureTitle?: string): void {
  showAppAlert(title, message, [
    { text: strings.common.cancel, style: 'cancel' },
    { text: strings.common.delete, style: 'destructive', onPress: () => void deleteOrShowError(remove, failureTitle) },
  ]);
}

/** For deletions that can't be undone. */
export const confirmFinal = (title: string, message: string, remove: Remove) =>
  confirmDeletion(title, `${message} لا يمكن التراجع.`, remove);

/** Success needs no message: the eraser's animation shows it. */
export const deleteOrShowError = (remove: Remove, failureTitle = 'تعذّر الحذف') =>
  remove().catch((failure: unknown) => showFailure(failureTitle, failure));
