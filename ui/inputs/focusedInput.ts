const listeners = new Set<() => void>();

/** Every input tells of it itself: a page may hold it anywhere, and the keyboard is often open already. */
export const tellOfFocus = () => listeners.forEach((listener) => listener());

export function onInputFocus(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
