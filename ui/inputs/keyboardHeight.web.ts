/** A collapsing address bar resizes the visual viewport too, but no keyboard is this low. */
const LOWEST_KEYBOARD = 120;

const visible = window.visualViewport;
let height = 0;

// Cached, because reading these sizes forces a reflow.
visible?.addEventListener('resize', () => {
  const covered = visible.scale > 1 ? 0 : Math.round(window.innerHeight - visible.height);
  height = covered < LOWEST_KEYBOARD ? 0 : covered;
});

/** On-screen keyboards cover the page without resizing it. Only the visual viewport shrinks. */
export const keyboardHeight = () => height;

export function onKeyboardHeight(listener: () => void) {
  visible?.addEventListener('resize', listener);
  return () => visible?.removeEventListener('resize', listener);
}
