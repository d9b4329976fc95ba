/*
 * Draws round chalk discs that hold either an icon or a person's initials. Both take the fill and
 * the foreground from `wellColors`, and use the foreground for the rim as well as the content. The
 * length of the icon's name or of the person's name seeds the disc, so it stays the same between
 * renders.
 */
import type { StyleProp, ViewStyle } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { ChalkDisc } from '../chalk';
import { Icon, type IconName } from '../icons';
import { initials } from './initials';
import { wellColors, type KitTone } from './tones';

interface WellProps {
  icon: IconName;
  tone?: KitTone;
  size?: number;
  /**
   * Follows the disc unless given: 48% of 38 is 18.24, which is rounded to 18.
   */
  iconSize?: number;
  style?: StyleProp<ViewStyle>;
}

/** An icon in a filled chalk circle. */
export function Well({ icon, tone, size = 38, iconSize = Math.round(size * 0.48), style }: WellProps) {
  const { bg, fg } = wellColors(tone);
  return (
    <ChalkDisc size={size} color={fg} fill={bg} seed={icon.length} style={style}>
      <Icon name={icon} size={iconSize} color={fg} />
    </ChalkDisc>
  );
}

interface AvatarProps {
  name: string;
  tone?: KitTone;
  /**
   * The letters scale with it: 38% of 42 is 15.96, which gives a font size of 16.
   */
  size?: number;
}

export function InitialsAvatar({ name, tone, size = 42 }: AvatarProps) {
  const { bg, fg } = wellColors(tone);
  return (
    <ChalkDisc size={size} color={fg} fill={bg} seed={name.length}>
      <Text
        // The name stands beside it.
        aria-hidden
        // The circle doesn't grow with the phone's font size.
        maxFontSizeMultiplier={1}
        style={[font(700, 'display'), { fontSize: Math.round(size * 0.38), color: fg }]}
      >
        {initials(name)}
      </Text>
    </ChalkDisc>
  );
}
