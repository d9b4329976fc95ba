type Listener = () => void;

const listeners = new Set<Listener>();

/** Calls the listener whenever the eraser animation should play; returns the unsubscribe function. */
export function onEraser(listener: Listener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const playEraser = () => listeners.forEach((listener) => listener());

/** Deletions play the eraser animation, including bulk deletions, which are sent as POST. */
export function isEraseRequest(method?: string, url = ''): boolean {
  const verb = method?.toLowerCase();
  return verb === 'delete' || (verb === 'post' && /\/bulk-delete\/?$/.test(url));
}
