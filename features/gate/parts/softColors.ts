import { withAlpha } from '../../../core/theme/color';
import { readableOn } from '../../../core/theme/engine';
import { tagColors } from '../../../ui';
import { KIT_TONES, type StatusTone } from '../../../ui/kit';

/** The soft background, text and border colours of a tone. */
export function softColors(tone: StatusTone) {
  const { bg, fg } = tagColors(KIT_TONES[tone]);
  return { backgroundColor: bg, borderColor: withAlpha(fg, 0.35), ink: readableOn(bg, fg) };
}
