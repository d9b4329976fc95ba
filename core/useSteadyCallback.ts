import { useCallback, useLayoutEffect, useRef } from 'react';

/** The same function at each drawing, which does what the latest one does: rows that are given it needn't be drawn anew. */
export function useSteadyCallback<Args extends unknown[]>(callback: (...args: Args) => void) {
  const latest = useRef(callback);
  useLayoutEffect(() => {
    latest.current = callback;
  });
  return useCallback((...args: Args) => latest.current(...args), []);
}
