import { useEffect, useRef } from 'react';

/** Whatever replaces the focused element may take the focus itself, in an effect. */
const SETTLING_MS = 50;

const isShown = (element: Element | null | undefined) =>
  !!element &&
  element !== document.body &&
  element.getClientRects().length > 0 &&
  getComputedStyle(element).visibility === 'visible';

const shown = (what: string) => Array.from(document.querySelectorAll<HTMLElement>(what)).filter(isShown);

/** Focuses the heading that names the screen on show, or the window open above it. To sign in there are only cards. */
function focusHeading() {
  const heading = shown('h1, [aria-modal=true]').pop() ?? shown('h2')[0];
  if (!heading) return;
  // A new screen begins at its top, but what changes within one must not scroll it.
  const isNew = !heading.hasAttribute('tabindex');
  heading.tabIndex = -1;
  heading.style.outline = 'none';
  heading.focus({ preventScroll: !isNew });
}

/** Where an element stands: itself and its ancestors, the outermost first, each with its siblings. */
function placeOf(element: Element | null) {
  const path: { node: Element; siblings: Element[] }[] = [];
  for (let node = element; node?.parentElement; node = node.parentElement) {
    path.unshift({ node, siblings: Array.from(node.parentElement.children) });
  }
  return path;
}

const CONTROL = '[tabindex="0"]';

/** Finds the control next to an element that was removed: in the next row of a list or, after the last, the one before. */
function neighbourOf(place: ReturnType<typeof placeOf>) {
  const removed = place.find(({ node }) => !node.isConnected);
  if (!removed) return;
  const { node, siblings } = removed;
  const index = siblings.indexOf(node);
  const after = siblings.slice(index).filter(({ isConnected }) => isConnected);
  const before = siblings
    .slice(0, index)
    .reverse()
    .find(({ isConnected }) => isConnected);
  // Whatever replaces it, such as the next step of a form, is read from the heading on.
  if (before ? before.nextElementSibling !== (after[0] ?? null) : after[0]?.previousElementSibling) return;
  return [...after, before]
    .map((other) => (other?.matches(CONTROL) ? other : other?.querySelector(CONTROL)))
    .find(isShown) as HTMLElement | undefined;
}

/**
 * Moves the focus to the heading of a screen that opens and, on the way back, to the element that had it before. When
 * the focused element disappears and nothing else takes the focus, its neighbour gets it or, if there is none, the
 * heading, as soon as there is one. The browser would drop it, and the Tab key would start at the top of the page.
 */
export function useScreenFocus(isInFront: boolean) {
  const last = useRef<HTMLElement>(undefined);
  /** Of the page itself, also while a window above it has the focus. */
  const place = useRef(placeOf(null));
  useEffect(() => {
    if (!isInFront) return;
    const keepFocus = (hasOpened?: boolean) => {
      check = undefined;
      // Browsers take the focus off what disappears. Asking for its place would lay out the page at each letter typed.
      if (hasOpened ? isShown(document.activeElement) : document.activeElement !== document.body) return;
      const neighbour = neighbourOf(place.current);
      if (neighbour) neighbour.focus({ preventScroll: true });
      else if (!isShown(last.current)) focusHeading();
      // On an open screen the focus has left a control that is still there because somebody pressed beside it.
      else if (hasOpened) last.current!.focus({ preventScroll: true });
    };
    // Deferred, because a field may take the focus as it mounts, and the previous screen is hidden only then.
    let check: ReturnType<typeof setTimeout> | undefined = setTimeout(() => keepFocus(true));
    const changes = new MutationObserver(() => (check ??= setTimeout(keepFocus, SETTLING_MS)));
    changes.observe(document.body, { subtree: true, childList: true, attributeFilter: ['class', 'style'] });
    const follow = ({ target }: FocusEvent) => {
      last.current = target as HTMLElement;
      if (!last.current.closest('[role=dialog]')) place.current = placeOf(last.current);
    };
    document.addEventListener('focusin', follow);
    return () => {
      clearTimeout(check);
      changes.disconnect();
      document.removeEventListener('focusin', follow);
    };
  }, [isInFront]);
}
