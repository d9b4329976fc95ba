import { useRef, useState } from 'react';

import { fileFailureText } from './opening';

/** What is being done with the records of a list, each by itself, and why the last such thing failed. */
export function useRowActions() {
  const [busyIds, setBusyIds] = useState<readonly string[]>([]);
  const [failure, setFailure] = useState<string>();
  // A second press can come before the first one has been drawn.
  const underWay = useRef(new Set<string>());

  const attempt = async (action: () => Promise<unknown>) => {
    setFailure(undefined);
    await action().catch((reason: unknown) => setFailure(fileFailureText(reason)));
  };
  const run = async (id: string, action: () => Promise<unknown>) => {
    const busy = underWay.current;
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
    /** Marks the record as busy meanwhile. */
    run,
    /** Marks none. */
    attempt,
  };
}
