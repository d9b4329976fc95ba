import { useState } from 'react';

import { getErrorMessage } from '../../../../core/http/errors';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { mergeResults, type Picks, sendSequentially, toggleIn, togglePick } from '../../bulkAssign';
import { useBulkAssignFeePlan } from '../../queries';
import type { AssignFeePlanBody, BulkAssignResult, BulkAssignScope } from '../../records';

export type ScopeKind = 'students' | 'section' | 'grade';

const NOBODY: Picks = new Map();

/**
 * The form state of who gets the plan. Changing the kind clears the picks; changing the grade or the search keeps them.
 */
export function useBulkScope() {
  const [kind, setKind] = useState<ScopeKind>('students');
  const [picked, setPicked] = useState(NOBODY);
  const [gradeId, setGradeId] = useState<string>();
  const [search, setSearch] = useState('');
  return {
    kind,
    setKind: (chosen: ScopeKind) => {
      setKind(chosen);
      setPicked(NOBODY);
    },
    picked,
    toggle: (id: string, name: string) =>
      setPicked((picks) => (kind === 'students' ? togglePick : toggleIn)(picks, id, name)),
    gradeId,
    setGradeId,
    search,
    setSearch,
    clear: () => {
      setPicked(NOBODY);
      setSearch('');
    },
  };
}

export type BulkScope = ReturnType<typeof useBulkScope>;

/** All students fit into one request; every section and grade needs its own. */
function requestsOf({ kind, picked }: BulkScope): BulkAssignScope[] {
  const ids = [...picked.keys()];
  if (kind === 'students') return [{ studentIds: ids }];
  return ids.map((id) => (kind === 'section' ? { sectionId: id } : { gradeId: id }));
}

type Outcome = { result: Required<BulkAssignResult>; stopped?: string };

/** Sends the requests one after the other. If one fails, the outcome still holds what was assigned before it. */
export function useBulkAssignment() {
  const { mutateAsync } = useBulkAssignFeePlan();
  const [outcome, setOutcome] = useState<Outcome>();
  const [failure, setFailure] = useState<string>();

  const [send, sending] = useOneAtATime(async (plan: AssignFeePlanBody, scope: BulkScope) => {
    setFailure(undefined);
    const requests = requestsOf(scope);
    const { done, failure: reason } = await sendSequentially(requests, (part) => mutateAsync({ ...plan, ...part }));
    const text = reason === undefined ? undefined : getErrorMessage(reason);
    setFailure(text);
    if (done.length === 0) return;
    setOutcome({
      result: mergeResults(done),
      stopped: text && `توقّف الإسناد عند ${done.length + 1} من ${requests.length}: ${text}`,
    });
  });

  return { send, sending, outcome, failure, beginAnother: () => setOutcome(undefined) };
}
