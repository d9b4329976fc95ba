import { useState } from 'react';

import { useUnsavedForm } from '../../core/unsavedForms';
import { useOneAtATime } from '../../core/useOneAtATime';
import type { AttendanceStatus } from './records';

export interface RosterEdit {
  status: AttendanceStatus;
  /** Only with EXCUSED. */
  excuseReason?: string;
  note?: string;
}

/** By student id, in the order in which they were first changed. */
export type RosterEdits = ReadonlyMap<string, RosterEdit>;

interface EditsState {
  owner: string;
  /** The changes that aren't saved yet. */
  edits: RosterEdits;
  /** The changes that the last save has sent. */
  sent: RosterEdits;
  failure: unknown;
}

const NONE: RosterEdits = new Map();
const blank = (owner: string): EditsState => ({ owner, edits: NONE, sent: NONE, failure: null });

/**
 * The unsaved changes of a roster. They belong to `owner`, the lesson or section with its date: another one starts
 * without changes, and doesn't show the outcome of a save that is still pending. A save only clears the changes that it
 * has sent, not the ones made meanwhile.
 *
 * Changes of students who have left the section are dropped, because the server would refuse the whole save.
 */
export function useRosterEdits(
  owner: string,
  rows: readonly { studentId: string }[],
  write: (edits: RosterEdits) => Promise<unknown>,
) {
  const [latest, setState] = useState(() => blank(owner));
  const state = latest.owner === owner ? latest : blank(owner);
  if (state !== latest) setState(state);
  const ids = new Set(rows.map(({ studentId }) => studentId));
  const edits: RosterEdits = new Map([...state.edits].filter(([studentId]) => ids.has(studentId)));
  useUnsavedForm(edits.size > 0);

  /** Does nothing if another roster is shown by now. */
  const change = (step: (before: EditsState) => Partial<EditsState>) =>
    setState((before) => (before.owner === owner ? { ...before, ...step(before) } : before));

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
      const left = new Map([...before.edits].filter(([studentId, edit]) => state.edits.get(studentId) !== edit));
      return { edits: left, sent: left.size === 0 ? edits : NONE };
    });
  });

  return {
    edits,
    sent: state.sent,
    failure: state.failure,
    /** Everything is saved, and nothing has changed since. */
    isSaved: state.sent.size > 0,
    isSaving,
    set,
    save,
    restart: () => change(() => blank(owner)),
  };
}
