import { theme } from '../../core/theme/engine';
import { brandable } from '../../core/theme/legacy';
import type { KitTone } from '../../ui';
import type { CalendarEventType } from './records';

/** In lists, grid and legend. A type that this version of the app doesn't know looks academic. */
export function eventTypeColor(type: string): { solid: string; soft: string; fg: string; tag: KitTone } {
  const { danger, dangerSoft, secondary, secondarySoft, secondaryText, accent, accentSoft } = theme();
  if (type === 'EXAM') return { solid: danger, soft: dangerSoft, fg: danger, tag: 'bad' };
  if (type === 'EVENT') return { solid: secondary, soft: secondarySoft, fg: secondaryText, tag: 'sec' };
  return { solid: accent, soft: accentSoft, fg: accent, tag: 'pri' };
}

/** In the head of an event's own page. */
export const EVENT_TYPE_COLOR: Record<
  CalendarEventType,
  { solid: string; soft: string; border: string; tag: KitTone }
> = brandable({
  ACADEMIC: { solid: '#0f766e', soft: '#f0fdfa', border: '#99f6e4', tag: 'pri' },
  EXAM: { solid: '#dc2626', soft: '#fef2f2', border: '#fecaca', tag: 'bad' },
  EVENT: { solid: '#15803d', soft: '#f0fdf4', border: '#bbf7d0', tag: 'sec' },
});
