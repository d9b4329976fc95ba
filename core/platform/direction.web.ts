/** The page and the root view are marked right to left; the browser's own flag stays false all the same. */
export const isRTL = () => true;

export function ensureRTL() {}

export const alignStart = 'right';
export const alignEnd = 'left';
