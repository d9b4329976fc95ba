import { useEffect, useRef } from 'react';

import { useKeyboardLift } from './keyboard';

/** The page that makes room for the keyboard needs this long to come to rest. */
const SETTLING_MS = 120;

/** A browser brings what gets the focus into sight by itself, but not again when the keyboard takes half the page. */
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
