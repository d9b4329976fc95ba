/*
 * Picks colours for scores, subjects and attendance from the current theme and brand.
 */
import { isBrandAlarming, theme } from '../../core/theme/engine';
import { brandable, resolveBrandColor } from '../../core/theme/legacy';
import { toneForScore } from '../kit';
import { colors } from './tokens';

export const scoreColor = (score: number) => colors[toneForScore(score)];

/** One of five colours, always the same one for the same name. */
export function subjectColor(name = '') {
  const { primary, secondary, accent, success, warning } = theme();
  let hash = 0;
  // "AB" gives 65 * 31 + 66 = 2081, and 2081 % 5 = 1 picks secondary. The modulo keeps long names
  // within exact integers.
  for (let at = 0; at < name.length; at++) hash = (hash * 31 + name.charCodeAt(at)) % 2 ** 32;
  return [primary, secondary, accent, success, warning][hash % 5]!;
}

export const ATTENDANCE_STATUS_META = {
  PRESENT: {
    label: 'حاضر',
    // A getter, so the brand is looked up at each read.
    get color() {
      return resolveBrandColor(isBrandAlarming() ? '#15803d' : '#0f766e');
    },
  },
  ...brandable({
    LATE: { label: 'متأخر', color: '#d97706' },
    ABSENT: { label: 'غائب', color: '#dc2626' },
    EXCUSED: { label: 'بعذر', color: '#94a3b8' },
  }),
};
