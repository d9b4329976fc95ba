/*
 * Draws a status label as a board tag, translating the tone through `KIT_TONES`. `Badge` only
 * renames `muted` to `neutral` and hands over to `KitBadge`.
 */
import { Tag } from '../board';
import { KIT_TONES, type StatusTone } from './tones';

interface KitBadgeProps {
  label: string;
  tone?: StatusTone;
}

export function KitBadge({ label, tone = 'neutral' }: KitBadgeProps) {
  return <Tag label={label} tone={KIT_TONES[tone]} />;
}

interface BadgeProps {
  label: string;
  tone?: 'muted' | 'success' | 'warning' | 'danger';
}

export function Badge({ label, tone = 'muted' }: BadgeProps) {
  return <KitBadge label={label} tone={tone === 'muted' ? 'neutral' : tone} />;
}
