import { hexToHsl } from '../../core/theme/color';
import { theme } from '../../core/theme/engine';
import { brandable } from '../../core/theme/legacy';
import type { KitTone } from '../../ui';
import type { CalendarEventType } from './records';

type Colors = { solid: string; soft: string; fg: string; tag: KitTone };

/** The colours in lists, the month grid and the legend. Types that this version doesn't know look like academic ones. */
export function eventTypeColor(type: string): Colors {
  const { danger, dangerSoft, secondary, secondarySoft, secondaryText, accent, accentSoft } = theme();
  const { primary, primarySoft, primaryText, warning, warningSoft } = theme();
  const byType: Record<CalendarEventType, Colors> = {
    ACADEMIC: areAlike(accent, danger)
      ? { solid: primary, soft: primarySoft, fg: primaryText, tag: 'pri' }
      : { solid: accent, soft: accentSoft, fg: accent, tag: areAlike(primary, danger) ? 'acc' : 'pri' },
    EXAM: { solid: danger, soft: dangerSoft, fg: danger, tag: 'bad' },
    EVENT: areAlike(secondary, danger)
      ? { solid: warning, soft: warningSoft, fg: warning, tag: 'warn' }
      : { solid: secondary, soft: secondarySoft, fg: secondaryText, tag: 'sec' },
  };
  return byType[type as CalendarEventType] ?? byType.ACADEMIC;
}

/** Whether two hues are hard to tell apart. A school's brand colour may be close to the red of exams. */
function areAlike(a: string, b: string) {
  const turn = Math.abs(hexToHsl(a)[0] - hexToHsl(b)[0]);
  return Math.min(turn, 1 - turn) < 1 / 12;
}

/** The colours in the header of the event's own screen. */
export const EVENT_TYPE_COLOR: Record<
  CalendarEventType,
  { solid: string; soft: string; border: string; tag: KitTone }
> = brandable({
  ACADEMIC: { solid: '#0f766e', soft: '#f0fdfa', border: '#99f6e4', tag: 'pri' },
  EXAM: { solid: '#dc2626', soft: '#fef2f2', border: '#fecaca', tag: 'bad' },
  EVENT: { solid: '#15803d', soft: '#f0fdf4', border: '#bbf7d0', tag: 'sec' },
});
