import { useState } from 'react';

/**
 * Counts how often something was opened. With the count as its key, a sheet starts anew whenever it opens; a closed one
 * keeps its state, for it is still seen while it fades away.
 */
export function useOpenings(visible: boolean) {
  const [seen, setSeen] = useState({ visible: false, openings: 0 });
  if (seen.visible === visible) return seen.openings;
  const openings = seen.openings + (visible ? 1 : 0);
  setSeen({ visible, openings });
  return openings;
}
