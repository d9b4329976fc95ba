/*
 * Maps status tones to the board's own tone names, and scores to status tones.
 */
import type { KitTone } from '../board';

export type StatusTone = 'primary' | 'success' | 'warning' | 'danger' | 'neutral';

export const KIT_TONES: Record<StatusTone, KitTone> = {
  primary: 'pri',
  success: 'ok',
  warning: 'warn',
  danger: 'bad',
  neutral: 'neutral',
};

/** The tone of a score between 0 and 100. */
export function toneForScore(score: number): Exclude<StatusTone, 'neutral'> {
  if (score >= 85) return 'success';
  if (score >= 70) return 'primary';
  if (score >= 50) return 'warning';
  // NaN ends up here too, since it fails every comparison above.
  return 'danger';
}
