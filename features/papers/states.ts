/*
 * Gives each state of an answer key its label, icon, color and field of the totals, for the badge
 * and the filter chips alike. The `Record` type demands an entry for every state, and the order of
 * the entries is also that of the chips.
 */
import { brandable } from '../../core/theme/legacy';
import type { IconName } from '../../ui/icons';
import type { PaperQueueTotals, PaperState } from './records';

interface StateMeta {
  label: string;
  icon: IconName;
  color: string;
  /** The matching field of the totals. */
  total: keyof PaperQueueTotals;
}

/** In the order in which the archivist works on them. */
export const STATE_META: Record<PaperState, StateMeta> = brandable({
  READY_TO_PUBLISH: { label: 'جاهزة للنشر', icon: 'send', color: '#0f766e', total: 'readyToPublish' },
  MISSING: { label: 'مطلوبة', icon: 'alert', color: '#dc2626', total: 'missing' },
  DRAFT: { label: 'مسودّة', icon: 'file', color: '#d97706', total: 'draft' },
  PUBLISHED: { label: 'منشورة', icon: 'check', color: '#15803d', total: 'published' },
  AWAITING_GRADES: { label: 'بانتظار العلامات', icon: 'clock', color: '#64748b', total: 'awaitingGrades' },
});
