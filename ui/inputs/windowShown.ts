import { createContext } from 'react';

/** Whether the window around is on the screen. Before, Android opens no keyboard for the field that has the focus. */
export const WindowIsShown = createContext(true);
