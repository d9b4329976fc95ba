import { colors } from '../../../ui';
import { ChalkDisc } from '../../../ui/chalk';
import { Ionicon } from '../../../ui/icons';
import { categoryMeta } from '../categories';

interface Props {
  category: string;
  /** "strong" for notifications that need attention, "faint" for disabled ones. */
  look: 'strong' | 'soft' | 'faint';
  size?: number;
}

/** The category's icon in a circle. */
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
