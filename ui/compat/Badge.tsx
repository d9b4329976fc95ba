/*
 * Two badges draw the same `Tag`, each translating its own set of tone names into the kit's tones.
 * Without a tone, `KitBadge` falls back to 'neutral' and `Badge` to 'muted', which maps to
 * 'neutral'.
 */
import { Tag, type KitTone } from '../board';
import { KIT_TONES, type StatusTone } from './tones';

interface KitBadgeProps {
  label: string;
  tone?: StatusTone;
}

export function KitBadge({ label, tone = 'neutral' }: KitBadgeProps) {
  return <Tag label={label} tone={KIT_TONES[tone]} />;
}

type BadgeTone = 'muted' | 'success' | 'warning' | 'danger';

const BADGE_TONES: Record<BadgeTone, KitTone> = { muted: 'neutral', success: 'ok', warning: 'warn', danger: 'bad' };

interface BadgeProps {
  label: string;
  tone?: BadgeTone;
}

export function Badge({ label, tone = 'muted' }: BadgeProps) {
  return <Tag label={label} tone={BADGE_TONES[tone]} />;
}
