/** A phone selects by itself what a field holds when it gets the focus. */
export const platformSelects = true;

export const selectText = (_event: { target: unknown }): void => {};
