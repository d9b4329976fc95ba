/** Address bars that slide away also change the visible part of the page; no keyboard is this low. */
const LOWEST_KEYBOARD = 120;

/** The on-screen keyboard of a phone's browser covers the page without resizing it: only the visible part shrinks. */
export function keyboardHeight() {
  const visible = window.visualViewport;
  if (!visible || visible.scale > 1) return 0;
  const covered = Math.round(window.innerHeight - visible.height);
  return covered >= LOWEST_KEYBOARD ? covered : 0;
}

export function onKeyboardHeight(listener: () => void) {
  window.visualViewport?.addEventListener('resize', listener);
  return () => window.visualViewport?.removeEventListener('resize', listener);
}
