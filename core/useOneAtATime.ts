import { useRef, useState } from 'react';

/** Runs an action and says whether it is under way; a press that comes meanwhile does nothing. */
export function useOneAtATime<Args extends unknown[]>(action: (...args: Args) => Promise<unknown>) {
  const [busy, setBusy] = useState(false);
  // A second press can come before the first one has been drawn.
  const underWay = useRef(false);

  const run = async (...args: Args) => {
    if (underWay.current) return;
    underWay.current = true;
    setBusy(true);
    try {
      await action(...args);
    } finally {
      underWay.current = false;
      setBusy(false);
    }
  };
  return [run, busy] as const;
}
