/*
 * Offers what can be done with one list record in an alert and carries out the choice. The given
 * callbacks become buttons, the record's own actions first and cancel last. Editing calls back at
 * once and deletion asks again, while an own action is confirmed only if it brings a message, then
 * runs and reports how it went.
 */
import { strings } from '../../core/text/strings';
import type { Place } from '../../core/usePlace';
import { showFailure } from '../../core/writes/news';
import { confirmDeletion, showAppAlert } from '../overlays';

/** Something else that can be done with one record. */
export type OwnAction = {
  label: string;
  style?: 'destructive';
  /** Asked before it runs. */
  confirmMessage?: string;
  /** Returns what to say when it is done. */
  run: () => Promise<string | undefined>;
  errorTitle: string;
};

export type RowActions<Item> = {
  onEdit?: (item: Item) => void;
  onDelete?: (item: Item) => Promise<unknown>;
  deleteMessage?: (item: Item) => string;
  extraActions?: (item: Item) => OwnAction[];
};

/**
 * deleteMessage alone doesn't count, because it adds no button. An extraActions that returns an
 * empty list still does.
 */
export const hasActions = <Item>({ onEdit, onDelete, extraActions }: RowActions<Item>) =>
  !!(onEdit || onDelete || extraActions);

/** Asks what to do with a record of a list. */
export function offerActions<Item>(
  item: Item,
  title: string,
  subtitle: string | undefined,
  actions: RowActions<Item>,
  rememberPlace: () => Place,
) {
  const { onEdit, onDelete, deleteMessage, extraActions } = actions;
  const question = () => deleteMessage?.(item) ?? `حذف "${title}"؟`;
  showAppAlert(title, subtitle, [
    ...(extraActions?.(item) ?? []).map((action) => ({
      text: action.label,
      style: action.style,
      onPress: () => confirmAction(action, rememberPlace),
    })),
    ...(onEdit ? [{ text: strings.common.edit, onPress: () => onEdit(item) }] : []),
    ...(onDelete
      ? [
          {
            text: strings.common.delete,
            style: 'destructive' as const,
            onPress: () => confirmDeletion('تأكيد الحذف', question(), () => onDelete(item)),
          },
        ]
      : []),
    { text: strings.common.cancel, style: 'cancel' },
  ]);
}

function confirmAction(action: OwnAction, rememberPlace: () => Place) {
  // The place is taken when the action starts, after any confirmation and before the wait, so
  // success is told through the place of that moment.
  const run = () => void runAction(action, rememberPlace());
  if (!action.confirmMessage) return run();
  showAppAlert(action.label, action.confirmMessage, [
    { text: strings.common.cancel, style: 'cancel' },
    { text: 'تأكيد', style: action.style, onPress: run },
  ]);
}

async function runAction({ run, errorTitle }: OwnAction, { tell }: Place) {
  try {
    const done = await run();
    // An undefined or empty result ends without a message.
    if (done) tell('تمّ', done);
  } catch (failure) {
    showFailure(errorTitle, failure);
  }
}
