import { useRef, useState } from 'react';

/** Runs an action and tells whether it is under way; calls made meanwhile are ignored. */
export function useOneAtATime<Args extends unknown[]>(action: (...args: Args) => Promise<unknown>) {
  const [busy, setBusy] = useState(false);
  // The state alone isn't enough: a second press can come before the re-render.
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
