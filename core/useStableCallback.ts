import { useCallback, useLayoutEffect, useRef } from 'react';

/** Always the same function, which runs the latest callback, so that memoized rows don't re-render. */
export function useStableCallback<Args extends unknown[], Result>(callback: (...args: Args) => Result) {
  const latest = useRef(callback);
  useLayoutEffect(() => {
    latest.current = callback;
  });
  return useCallback((...args: Args) => latest.current(...args), []);
}
