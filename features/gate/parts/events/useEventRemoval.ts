/*
 * Asks for confirmation and then removes one event through the mutation for the given scope. It
 * also reports which event is being removed, so that its row can show this.
 */
import { formatDateTime } from '../../../../core/dates';
import { confirmDeletion } from '../../../../ui/overlays';
import { useRemoveGateEvent } from '../../queries';
import type { GateEvent, GateSubject } from '../../records';
import { eventWords, wordFor } from '../../words';

/** Removes an event from the user's own log, after a confirmation. */
export function useEventRemoval(scope: GateSubject) {
  const { mutateAsync: remove, isPending, variables } = useRemoveGateEvent(scope);

  const askToRemove = ({ id, type, timestamp }: GateEvent, personName?: string) => {
    // Missing parts are dropped with their separators, so without a name the text starts at the
    // event type.
    const event = [personName, wordFor(eventWords, type), formatDateTime(timestamp)].filter(Boolean).join(' · ');
    confirmDeletion(
      'حذف الحدث من السجل؟',
      `${event}\n\nسيختفي من سجلّك فقط، ولن يتغيّر حساب الحضور والغياب.`,
      () => remove(id),
      'تعذّر حذف الحدث',
    );
  };
  // The mutation keeps its last id after finishing, so it counts only while pending.
  return { askToRemove, removingId: isPending ? variables : undefined };
}
