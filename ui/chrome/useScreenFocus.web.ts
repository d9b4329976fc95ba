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
 * The focus goes along with the screens: to the heading of one that opens, and on the way back to what had opened the
 * other. The browser would leave it nowhere, at the top of the page.
 */
export function useScreenFocus(isInFront: boolean) {
  const last = useRef<HTMLElement>(undefined);
  useEffect(() => {
    if (!isInFront) return;
    // A field may take the focus as it is drawn, and the former screen is hidden only then.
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
