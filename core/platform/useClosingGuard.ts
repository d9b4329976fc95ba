/** A phone has no tab that could be closed. */
export const useClosingGuard = (_isOn: boolean) => {};
