import { useState } from 'react';

import { useAttempt } from '../../../../core/useAttempt';
import { type BulkOutcome, type Picks, toggleIn, togglePick } from '../../bulkAssign';
import { useBulkAssignFeePlan } from '../../queries';
import type { AssignFeePlanBody, BulkAssignScope } from '../../records';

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

/** Assigns a fee plan to everybody in the scope. */
export function useBulkAssignment() {
  const { mutateAsync: assign } = useBulkAssignFeePlan();
  const [outcome, setOutcome] = useState<BulkOutcome>();
  const [send, sending, failure] = useAttempt(async (plan: AssignFeePlanBody, scope: BulkScope) =>
    setOutcome(await assign({ plan, scopes: requestsOf(scope) })),
  );
  return { send, sending, outcome, failure, beginAnother: () => setOutcome(undefined) };
}
