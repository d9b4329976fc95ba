/** Always true: the page and the root view have `dir="rtl"`, but `I18nManager` knows nothing of it in a browser. */
export const isRTL = () => true;

export function ensureRTL() {}

export const alignStart = 'right';
export const alignEnd = 'left';
