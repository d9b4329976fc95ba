import { createContext } from 'react';

/**
 * Whether the surrounding modal window is visible yet. Android doesn't open the keyboard for an input that gets the
 * focus earlier.
 */
export const WindowIsShown = createContext(true);
