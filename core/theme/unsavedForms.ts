import { useEffect } from 'react';
import { create } from 'zustand';

const useDrafts = create(() => ({ count: 0 }));

const add = (change: 1 | -1) => useDrafts.setState(({ count }) => ({ count: count + change }));

/** Says that a screen holds what somebody has filled in and not saved yet. */
export function useDraft(isOne: boolean): void {
  useEffect(() => {
    if (!isOne) return;
    add(1);
    return () => add(-1);
  }, [isOne]);
}

const isAny = ({ count }: { count: number }) => count > 0;

export const useHasDraft = () => useDrafts(isAny);

export const hasDraft = () => isAny(useDrafts.getState());
