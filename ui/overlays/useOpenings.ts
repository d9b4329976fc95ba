import { useState } from 'react';

/**
 * Counts how often something was opened. As a sheet's `key`, the count resets its state on each opening, but not on
 * closing, while the sheet is still visible and fading out.
 */
export function useOpenings(visible: boolean) {
  const [seen, setSeen] = useState({ visible: false, openings: 0 });
  if (seen.visible === visible) return seen.openings;
  const openings = seen.openings + (visible ? 1 : 0);
  setSeen({ visible, openings });
  return openings;
}
