import { createContext, useCallback, useContext, useEffect, useState } from 'react';
import { create } from 'zustand';

const useUnsavedForms = create(() => ({ count: 0 }));

/** How many unsaved forms the screen around has. */
export const UnsavedOfScreen = createContext({ current: 0 });

/** Counts the calling component as an unsaved form for as long as `isUnsaved` is true. */
export function useUnsavedForm(isUnsaved: boolean): void {
  const ofScreen = useContext(UnsavedOfScreen);
  useEffect(() => {
    if (!isUnsaved) return;
    const add = (change: 1 | -1) => {
      ofScreen.current += change;
      useUnsavedForms.setState(({ count }) => ({ count: count + change }));
    };
    add(1);
    return () => add(-1);
  }, [isUnsaved, ofScreen]);
}

/** When the screen around a field last sent a successful save. Text typed before that counts as saved. */
export const SavedAt = createContext(0);

let lastTypedAt = 0;

export const hasTypedSince = (moment: number) => lastTypedAt > moment;

/** Counts a field as unsaved from typing until its screen is saved. Returns what to call at each change. */
export function useTypedText(text: string | undefined): (text: string) => void {
  const [typedAt, setTypedAt] = useState(0);
  useUnsavedForm(typedAt > useContext(SavedAt) && text !== '');
  return (typed) => {
    lastTypedAt = Date.now();
    setTypedAt(typed === '' ? 0 : lastTypedAt);
  };
}

export const notCounted = () => {};

/** What a control calls when something is chosen with it. Only forms count that: a list's filters are never saved. */
export const TellChosen = createContext(notCounted);

/** Counts a form as unsaved from a choice until its screen is saved. Returns the value for `TellChosen`. */
export function useChoices(): () => void {
  const [chosenAt, setChosenAt] = useState(0);
  useUnsavedForm(chosenAt > useContext(SavedAt));
  return useCallback(() => setChosenAt(Date.now()), []);
}

const isAny = ({ count }: { count: number }) => count > 0;

export const useHasUnsavedForm = () => useUnsavedForms(isAny);

export const hasUnsavedForm = () => isAny(useUnsavedForms.getState());
