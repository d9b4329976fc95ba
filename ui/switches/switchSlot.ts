import { createContext, useContext, useLayoutEffect, type ReactNode } from 'react';

interface Slot {
  control: ReactNode;
  countTaker: (change: 1 | -1) => void;
}

export const SwitchSlot = createContext<Slot | null>(null);

/** The switch of the `SwitchBoard` around a view. The caller must render it, since the board then doesn't. */
export function useSwitchSlot() {
  const slot = useContext(SwitchSlot);
  const countTaker = slot?.countTaker;
  // Before the first paint, or the board's own copy would flash up.
  useLayoutEffect(() => {
    countTaker?.(1);
    return () => countTaker?.(-1);
  }, [countTaker]);
  return slot?.control ?? null;
}
