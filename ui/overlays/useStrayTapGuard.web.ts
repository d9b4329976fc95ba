import { useLayoutEffect, useRef } from 'react';

const DOUBLE_CLICK_MS = 500;

/** A browser counts the clicks that belong together, so that a first one is taken at once. */
export function useStrayTapGuard(isShown = true) {
  const ref = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    if (!isShown) return;
    const { current: element } = ref;
    const drop = (event: MouseEvent) => event.detail > 1 && event.stopPropagation();
    element?.addEventListener('click', drop, true);
    const settled = setTimeout(() => element?.removeEventListener('click', drop, true), DOUBLE_CLICK_MS);
    return () => {
      clearTimeout(settled);
      element?.removeEventListener('click', drop, true);
    };
  }, [isShown]);
  return { ref };
}
