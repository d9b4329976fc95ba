import { createContext, useContext, useEffect, useState } from 'react';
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

/** When the last save of the screen around a field was sent; what was typed until then is stored. */
export const SavedAt = createContext(0);

/** Says that somebody types into a field, until its screen is saved; gives what to call at each change. */
export function useTypedText(text: string | undefined): (text: string) => void {
  const [typedAt, setTypedAt] = useState(0);
  useDraft(typedAt > useContext(SavedAt) && text !== '');
  return (typed) => setTypedAt(typed === '' ? 0 : Date.now());
}

const isAny = ({ count }: { count: number }) => count > 0;

export const useHasDraft = () => useDrafts(isAny);

export const hasDraft = () => isAny(useDrafts.getState());
