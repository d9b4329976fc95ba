/** A phone has no focus to give back. */
export const FocusReturn = () => null;
