import { useState } from 'react';

import { getErrorMessage } from '../../../../core/http/errors';
import { useAttempt } from '../../../../core/useAttempt';
import { usePlace } from '../../../../core/usePlace';
import { mergeResults, type Picks, toggleIn, togglePick } from '../../bulkAssign';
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

/** If a request fails, the outcome still holds what was assigned before it. */
export function useBulkAssignment() {
  const { mutateAsync: assign } = useBulkAssignFeePlan();
  const [outcome, setOutcome] = useState<Outcome>();
  const rememberPlace = usePlace();

  const [send, sending, failure] = useAttempt(async (plan: AssignFeePlanBody, scope: BulkScope) => {
    const place = rememberPlace();
    const scopes = requestsOf(scope);
    const { done, failure: reason } = await assign({ plan, scopes });
    const result = mergeResults(done);
    const stopped =
      reason === undefined
        ? undefined
        : `توقّف الإسناد عند ${done.length + 1} من ${scopes.length}: ${getErrorMessage(reason)}`;
    setOutcome({ result, stopped });
    const { assigned, skipped, notFound } = result;
    const counts = `أُسندت الخطة إلى ${assigned}، وتُخُطّي ${skipped.length + notFound.length}.`;
    if (place.isLeft()) place.warn('انتهى إسناد الخطة', [counts, stopped].filter(Boolean).join('\n'));
  });

  return { send, sending, outcome, failure, beginAnother: () => setOutcome(undefined) };
}
