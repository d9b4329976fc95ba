import { getErrorMessage } from '../../core/http/errors';
import { strings } from '../../core/text/strings';
import { showAppAlert } from './alert';

type Remove = () => Promise<unknown>;

/** Asks before it deletes. */
export function confirmDeletion(title: string, message: string, remove: Remove, failureTitle?: string): void {
  showAppAlert(title, message, [
    { text: strings.common.cancel, style: 'cancel' },
    { text: strings.common.delete, style: 'destructive', onPress: () => void deleteOrSayWhyNot(remove, failureTitle) },
  ]);
}

/** For what can't be had back. */
export const confirmFinal = (title: string, message: string, remove: Remove) =>
  confirmDeletion(title, `${message} لا يمكن التراجع.`, remove);

/** A deletion that went well says so by itself: the eraser wipes the board. */
export const deleteOrSayWhyNot = (remove: Remove, failureTitle = 'تعذّر الحذف') =>
  remove().catch((failure: unknown) => showAppAlert(failureTitle, getErrorMessage(failure)));
