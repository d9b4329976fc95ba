type Listener = () => void;

const listeners = new Set<Listener>();

/** Tells the listener of each wipe of the board; gives the function that ends it. */
export function onEraser(listener: Listener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const playEraser = () => listeners.forEach((listener) => listener());

/** Deletions wipe the board, also those of many records, which a DELETE can't carry. */
export function isEraseRequest(method?: string, url = ''): boolean {
  const verb = method?.toLowerCase();
  return verb === 'delete' || (verb === 'post' && /\/bulk-delete\/?$/.test(url));
}
