import { isRTL } from '../../core/platform/direction';

export { ltr } from '../../core/text/arabic';
export { isRTL };

/** The logical edge that lies at a side of the screen, as a style entry. */
export function physical(side: 'left' | 'right', value: number): { start: number } | { end: number } {
  return (side === 'right') !== isRTL() ? { end: value } : { start: value };
}
