const listeners = new Set<() => void>();

/**
 * Called by every input on focus. Keyboard events aren't enough: the keyboard stays open when the focus moves from one
 * field to the next.
 */
export const notifyInputFocus = () => listeners.forEach((listener) => listener());

export function onInputFocus(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
