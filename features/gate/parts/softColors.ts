import { withAlpha } from '../../../core/theme/color';
import { readableOn } from '../../../core/theme/engine';
import { tagColors } from '../../../ui';
import { KIT_TONES, type StatusTone } from '../../../ui/kit';

/** A tone's soft fill, what can be read on it, and its outline. */
export function softColors(tone: StatusTone) {
  const { bg, fg } = tagColors(KIT_TONES[tone]);
  return { backgroundColor: bg, borderColor: withAlpha(fg, 0.35), ink: readableOn(bg, fg) };
}
