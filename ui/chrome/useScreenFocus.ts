/** A phone's screen reader finds its way by itself. */
export const useScreenFocus = (_isInFront: boolean) => {};
