import { useEffect, useRef } from 'react';

import { SETTLING_MS, useKeyboardLift } from './keyboard';

/** Browsers scroll a focused input into view, but not again when the keyboard then covers half the page. */
export function useKeyboardFocusScroll() {
  const ref = useRef<any>(null);
  const lift = useKeyboardLift();
  useEffect(() => {
    if (lift === 0) return;
    const timer = setTimeout(() => {
      const input = document.activeElement;
      const scroller = ref.current?.getScrollableNode?.() ?? ref.current;
      if (scroller?.contains(input)) input?.scrollIntoView({ block: 'nearest' });
    }, SETTLING_MS);
    return () => clearTimeout(timer);
  }, [lift]);
  return { ref, scrollEventThrottle: 16, onScroll: (_event: unknown) => {} };
}
