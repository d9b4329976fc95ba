import { useSyncExternalStore } from 'react';

import { keyboardHeight, onKeyboardHeight } from './keyboardHeight';

/** The height of the on-screen keyboard, measured from the bottom of the screen; 0 while it is closed. */
export const useKeyboardLift = () => useSyncExternalStore(onKeyboardHeight, keyboardHeight);

export const useIsKeyboardOpen = () => useKeyboardLift() > 0;

/** The time that the keyboard and the layout need to settle before a page can scroll to what has moved. */
export const SETTLING_MS = 120;
