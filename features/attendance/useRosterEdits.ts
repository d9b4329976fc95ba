import { useState } from 'react';

import { useDraft } from '../../core/theme/unsavedForms';
import { useOneAtATime } from '../../core/useOneAtATime';
import type { AttendanceStatus } from './records';

export interface RosterEdit {
  status: AttendanceStatus;
  /** With EXCUSED only. */
  excuseReason?: string;
  note?: string;
}

/** By the students' ids, in the order in which they were first changed. */
export type RosterEdits = ReadonlyMap<string, RosterEdit>;

interface Held {
  owner: string;
  /** What the server doesn't have yet. */
  edits: RosterEdits;
  /** What the last save brought there. */
  sent: RosterEdits;
  failure: unknown;
}

const NONE: RosterEdits = new Map();
const blank = (owner: string): Held => ({ owner, edits: NONE, sent: NONE, failure: null });

/**
 * What a person has changed in a roster and not saved yet. It belongs to `owner`, the lesson or section with its date:
 * another one begins without changes, and a save that is still under way then tells nothing there. A save settles what it
 * sent, and no change that came after it.
 *
 * Who has left the section meanwhile is in no row any more, and would have the whole save refused.
 */
export function useRosterEdits(
  owner: string,
  rows: readonly { studentId: string }[],
  write: (edits: RosterEdits) => Promise<unknown>,
) {
  const [latest, setHeld] = useState(() => blank(owner));
  const held = latest.owner === owner ? latest : blank(owner);
  if (held !== latest) setHeld(held);
  const ids = new Set(rows.map(({ studentId }) => studentId));
  const edits: RosterEdits = new Map([...held.edits].filter(([studentId]) => ids.has(studentId)));
  useDraft(edits.size > 0);

  /** Does nothing once another roster is on show. */
  const change = (step: (before: Held) => Partial<Held>) =>
    setHeld((before) => (before.owner === owner ? { ...before, ...step(before) } : before));

  const set = (studentId: string, edit: RosterEdit) =>
    change(({ edits }) => ({ edits: new Map(edits).set(studentId, edit), sent: NONE }));

  const [save, isSaving] = useOneAtATime(async () => {
    if (edits.size === 0) return;
    change(() => ({ failure: null }));
    try {
      await write(edits);
    } catch (failure) {
      change(() => ({ failure }));
      return;
    }
    change((before) => {
      const left = new Map([...before.edits].filter(([studentId, edit]) => held.edits.get(studentId) !== edit));
      return { edits: left, sent: left.size === 0 ? edits : NONE };
    });
  });

  return {
    edits,
    sent: held.sent,
    failure: held.failure,
    /** Everything has been saved, and nothing changed since. */
    isSaved: held.sent.size > 0,
    isSaving,
    set,
    save,
    restart: () => change(() => blank(owner)),
  };
}
