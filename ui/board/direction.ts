import { isRTL } from '../../core/platform/direction';

export { isRTL };

/** The logical edge that lies at a side of the screen, as a style entry. */
export function physical(side: 'left' | 'right', value: number): { start: number } | { end: number } {
  return (side === 'right') !== isRTL() ? { end: value } : { start: value };
}

/** Keeps figures, addresses and Latin words in their own order inside an Arabic line. */
export const ltr = (text: string) => `\u2066${text}\u2069`;
