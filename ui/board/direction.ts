import { isRTL } from '../../core/platform/direction';

export { ltr } from '../../core/text/arabic';
export { isRTL };

/** A physical side of the screen as a `start` or `end` style. */
export function physical(side: 'left' | 'right', value: number): { start: number } | { end: number } {
  return (side === 'right') !== isRTL() ? { end: value } : { start: value };
}
