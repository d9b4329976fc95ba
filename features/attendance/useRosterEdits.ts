import { useState } from 'react';

import { useUnsavedForm } from '../../core/unsavedForms';
import { useOneAtATime } from '../../core/useOneAtATime';
import { takeBack } from '../../core/writes/news';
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
  /** The changes that aren't saved yet. */
  edits: RosterEdits;
  /** The changes that the last save has sent. */
  sent: RosterEdits;
  failure: unknown;
}

const NONE: RosterEdits = new Map();
const BLANK: EditsState = { edits: NONE, sent: NONE, failure: null };

/**
 * The unsaved changes of a roster. They belong to `owner`, the lesson or section with its date: another one starts
 * without changes. The outcome of a save that is still pending then waits for its own roster, with the changes if it has
 * failed. A save only clears the changes that it has sent, not the ones made meanwhile.
 *
 * Changes of students who have left the section are dropped, because the server would refuse the whole save.
 */
export function useRosterEdits(
  owner: string,
  rows: readonly { studentId: string }[],
  write: (edits: RosterEdits) => Promise<unknown>,
) {
  const [{ shown, states }, setLatest] = useState({ shown: owner, states: new Map<string, EditsState>() });
  const state = states.get(owner) ?? BLANK;
  if (shown !== owner) {
    setLatest({ shown: owner, states: new Map([...states].filter(([former]) => former !== shown)) });
  }
  const ids = new Set(rows.map(({ studentId }) => studentId));
  const edits: RosterEdits = new Map([...state.edits].filter(([studentId]) => ids.has(studentId)));
  useUnsavedForm(edits.size > 0);

  const change = (step: (before: EditsState) => Partial<EditsState>) =>
    setLatest((latest) => {
      const before = latest.states.get(owner) ?? BLANK;
      return { ...latest, states: new Map(latest.states).set(owner, { ...before, ...step(before) }) };
    });

  const set = (studentId: string, edit: RosterEdit) =>
    change(({ edits }) => ({ edits: new Map(edits).set(studentId, edit), sent: NONE }));

  const [save, isSaving] = useOneAtATime(async () => {
    if (edits.size === 0) return;
    takeBack(state.failure);
    change(() => ({ failure: null }));
    try {
      await write(edits);
    } catch (failure) {
      change((before) => ({ failure, edits: new Map([...edits, ...before.edits]) }));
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
    restart: () => change(() => BLANK),
  };
}
