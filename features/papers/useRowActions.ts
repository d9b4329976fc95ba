import { useRef, useState } from 'react';

import { paperFailureText } from './opening';

/** Runs actions on the records of a list, with a busy state for each record and the last error. */
export function useRowActions() {
  const [busyIds, setBusyIds] = useState<readonly string[]>([]);
  const [failure, setFailure] = useState<string>();
  // A ref, because a second press can arrive before the busy state is rendered.
  const runningIds = useRef(new Set<string>());

  const attempt = async (action: () => Promise<unknown>) => {
    setFailure(undefined);
    await action().catch((reason: unknown) => setFailure(paperFailureText(reason)));
  };
  const run = async (id: string, action: () => Promise<unknown>) => {
    const busy = runningIds.current;
    if (busy.has(id)) return;
    busy.add(id);
    setBusyIds([...busy]);
    await attempt(action);
    busy.delete(id);
    setBusyIds([...busy]);
  };
  return {
    isBusy: (id: string) => busyIds.includes(id),
    failure,
    /** Runs an action and marks the record as busy. */
    run,
    /** Runs an action without a busy state. */
    attempt,
  };
}
