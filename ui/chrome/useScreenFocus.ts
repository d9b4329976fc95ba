/** On phones, the screen reader moves to a new screen by itself. */
export const useScreenFocus = (_isInFront: boolean) => {};
