import { createContext, useContext, useLayoutEffect, type ReactNode } from 'react';

interface Slot {
  control: ReactNode;
  countTaker: (change: 1 | -1) => void;
}

export const SwitchSlot = createContext<Slot | null>(null);

/** The switch that the board around a view lends to its header; whoever calls this must show it. */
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
