/*
 * Sends moves to the server and keeps what is needed to undo them, to show their effect on the
 * score and to wait for them. Both move and undo go through run, which counts the request, records
 * the score and reports a failure.
 */
import { useRef, useState } from 'react';

import { showFailure } from '../../../../core/writes/news';
import type { PlanEntry, SlotBody, TimetablePlan } from '../../records';
import { useMoveEntry } from '../../queries';

type UndoableMove = { entryId: string; slot: SlotBody };

/** Moves lessons and undoes moves, and reports how the last one changed the plan's score. */
export function useMoves({ id, entries, score }: TimetablePlan, onMoved: (entryId: string) => void) {
  const { mutateAsync: send } = useMoveEntry(id);
  const [undoable, setUndoable] = useState<UndoableMove[]>([]);
  const [costBefore, setCostBefore] = useState<number>();
  const [warning, setWarning] = useState<string>();
  // A count instead of a flag, since moves can overlap: with two under way, the end of the first
  // leaves 1 and isSending stays true.
  const [sending, setSending] = useState(0);
  const pendingMoves = useRef(new Set<Promise<boolean>>());

  // Remembers the score before the change; the delta appears once the plan arrives with a new
  // score. From 120 to 112 it is -8. A failure clears it.
  const run = (change: () => Promise<unknown>, failureTitle: string) => {
    setCostBefore(score.total);
    setSending((count) => count + 1);
    // This promise turns an error into false instead of rejecting, so allSaved can wait for all
    // pending moves even if one fails.
    const end = (async () => {
      try {
        await change();
        return true;
      } catch (error) {
        setCostBefore(undefined);
        showFailure(failureTitle, error);
        return false;
      } finally {
        setSending((count) => count - 1);
      }
    })();
    pendingMoves.current.add(end);
    void end.then(() => pendingMoves.current.delete(end));
  };

  const move = (entry: PlanEntry, slot: SlotBody) => {
    setWarning(undefined);
    const former = { dayOfWeek: entry.dayOfWeek, periodIndex: entry.periodIndex };
    run(async () => {
      const moved = await send({ entryId: entry.id, body: slot });
      // Added only after the server has accepted the move, so a failed move leaves nothing to
      // undo.
      setUndoable((moves) => [...moves, { entryId: entry.id, slot: former }]);
      if (moved?.warnings.length) setWarning(moved.warnings.join('\n'));
      onMoved(entry.id);
    }, 'تعذّر نقل الحصة');
  };

  const undo = () => {
    const last = undoable.at(-1);
    if (!last || entries.every((entry) => entry.id !== last.entryId)) return;
    // Removes by identity, not by position, because another move may have been added since this
    // render.
    setUndoable((moves) => moves.filter((other) => other !== last));
    run(() => send({ entryId: last.entryId, body: last.slot }), 'تعذّر التراجع');
  };

  return {
    move,
    undo: undoable.length > 0 ? undo : undefined,
    delta: costBefore === undefined ? undefined : score.total - costBefore,
    warning,
    dismissWarning: () => setWarning(undefined),
    isSending: sending > 0,
    /** Waits for pending moves. False if one of them failed; the person has already seen that error. */
    allSaved: async () => (await Promise.all(pendingMoves.current)).every(Boolean),
  };
}
