export const platformSelects = false;

/**
 * Replaces `selectTextOnFocus`, which react-native-web applies after a timeout. On a slow phone the first digit was
 * already typed by then and got selected, so the second one replaced it: 14 became 4.
 */
export function selectText({ target }: { target: unknown }): void {
  const field = target as HTMLInputElement;
  field.select();
  // When the finger lifts, the browser places the cursor and thereby clears the selection.
  const again = setTimeout(() => document.activeElement === field && field.select());
  field.addEventListener('input', () => clearTimeout(again), { once: true });
}
