import { colors } from '../../../ui';
import { ChalkDisc } from '../../../ui/chalk';
import { Ionicon } from '../../../ui/icons';
import { categoryMeta } from '../categories';

interface Props {
  category: string;
  /** "strong" is for what calls for attention, "faint" for what is switched off. */
  look: 'strong' | 'soft' | 'faint';
  size?: number;
}

/** The icon of a notification's category in a circle. */
export function CategoryWell({ category, look, size = 40 }: Props) {
  const { icon, fg, bg } = categoryMeta(category);
  const [fill, color] = {
    strong: [fg, colors.white],
    soft: [bg, fg],
    faint: [colors.sunken, colors.textFaint],
  }[look] as [string, string];
  return (
    <ChalkDisc size={size} color={look === 'faint' ? color : fg} fill={fill} seed={icon.length}>
      <Ionicon name={icon} size={Math.round(size / 2)} color={color} />
    </ChalkDisc>
  );
}
