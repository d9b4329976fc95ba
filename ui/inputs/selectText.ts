/** On phones `selectTextOnFocus` does this. */
export const platformSelects = true;

export const selectText = (_event: { target: unknown }): void => {};
