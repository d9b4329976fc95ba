import { useLayoutEffect, useRef } from 'react';

const DOUBLE_CLICK_MS = 500;
const DOUBLE_TAP_MS = 300;

/**
 * Ignores the second half of a double click or double tap on what was there before. For a mouse, `event.detail` counts
 * the clicks, so a new single click works at once. Phone browsers count every tap as the first, so there only the time
 * decides, as in the phone app.
 */
export function useStrayTapGuard(shown: unknown = true) {
  const ref = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    if (!shown) return;
    const { current: element } = ref;
    const shownAt = Date.now();
    const drop = (event: UIEvent) => {
      const age = Date.now() - shownAt;
      const isStray = event.type === 'click' ? event.detail > 1 && age < DOUBLE_CLICK_MS : age < DOUBLE_TAP_MS;
      if (!isStray) return;
      event.stopPropagation();
      // Keeps the browser from sending a click for this touch.
      if (event.type === 'touchstart') event.preventDefault();
    };
    element?.addEventListener('click', drop, true);
    element?.addEventListener('touchstart', drop, true);
    return () => {
      element?.removeEventListener('click', drop, true);
      element?.removeEventListener('touchstart', drop, true);
    };
  }, [shown]);
  return { ref };
}
