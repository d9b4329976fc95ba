import { useSyncExternalStore } from 'react';

import { keyboardHeight, onKeyboardHeight } from './keyboardHeight';

/** How far the open on-screen keyboard reaches up from the bottom of the screen; 0 while it is closed. */
export const useKeyboardLift = () => useSyncExternalStore(onKeyboardHeight, keyboardHeight);

export const useIsKeyboardOpen = () => useKeyboardLift() > 0;
