/** Address bars that slide away also change the visible part of the page; no keyboard is this low. */
const LOWEST_KEYBOARD = 120;

const visible = window.visualViewport;
let height = 0;

// Measured only when it changes: asking for it makes the browser lay out the page.
visible?.addEventListener('resize', () => {
  const covered = visible.scale > 1 ? 0 : Math.round(window.innerHeight - visible.height);
  height = covered < LOWEST_KEYBOARD ? 0 : covered;
});

/** The on-screen keyboard of a phone's browser covers the page without resizing it: only the visible part shrinks. */
export const keyboardHeight = () => height;

export function onKeyboardHeight(listener: () => void) {
  visible?.addEventListener('resize', listener);
  return () => visible?.removeEventListener('resize', listener);
}
