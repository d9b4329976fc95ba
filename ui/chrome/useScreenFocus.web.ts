import { useEffect, useRef } from 'react';

const isShown = (element: Element | null | undefined) =>
  !!element &&
  element !== document.body &&
  element.getClientRects().length > 0 &&
  getComputedStyle(element).visibility === 'visible';

/** The heading that names the screen on show. */
function headingOnShow() {
  const heading = Array.from(document.querySelectorAll('h1')).filter(isShown).pop();
  if (!heading) return undefined;
  heading.tabIndex = -1;
  heading.style.outline = 'none';
  return heading;
}

/**
 * Moves the focus to the heading of a screen that opens and, on the way back, to the element that had it before. The
 * browser would drop it, and the Tab key would start at the top of the page.
 */
export function useScreenFocus(isInFront: boolean) {
  const last = useRef<HTMLElement>(undefined);
  useEffect(() => {
    if (!isInFront) return;
    // Deferred, because a field may take the focus as it mounts, and the previous screen is hidden only then.
    const drawn = setTimeout(() => {
      if (isShown(document.activeElement)) return;
      const next = isShown(last.current) ? last.current : headingOnShow();
      next?.focus({ preventScroll: true });
    });
    const follow = ({ target }: FocusEvent) => (last.current = target as HTMLElement);
    document.addEventListener('focusin', follow);
    return () => {
      clearTimeout(drawn);
      document.removeEventListener('focusin', follow);
    };
  }, [isInFront]);
}
