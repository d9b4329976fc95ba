/*
 * Draws a small pill with a label and an optional icon, both in the text colour of its tone. It
 * only displays and takes no presses.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { useFontScale } from '../../core/text/useFontScale';
import { withAlpha } from '../../core/theme/color';
import { theme } from '../../core/theme/engine';
import { Icon, type IconName } from '../icons';
import { R } from './shape';
import { tagColors, type KitTone } from './tones';

interface Props {
  label: string;
  tone?: KitTone;
  icon?: IconName;
  /** For counts and scores. */
  numeric?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * The height is multiplied by the font scale, so that enlarged text still fits: at a scale of 1.5
 * the pill is 33 high, not 22.
 */
export function Tag({ label, tone = 'neutral', icon, numeric, style }: Props) {
  const { fg } = tagColors(tone);
  // A neutral tag takes its outline from the theme, the other tones a paler form of their own text
  // colour.
  const borderColor = tone === 'neutral' ? theme().glassLine : withAlpha(fg, 0.6);
  return (
    <View style={[styles.tag, { height: 22 * useFontScale(), borderColor }, style]}>
      {icon && <Icon name={icon} size={12} color={fg} strokeWidth={2.2} />}
      <Text style={[styles.label, numeric && font(600, 'display'), { color: fg }]} numberOfLines={1}>
        {label}
      </Text>
    </View>
  );
}

/**
 * `alignSelf` keeps the pill as wide as its content in a column, where it would otherwise stretch
 * to the full width.
 */
const styles = StyleSheet.create({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 4,
    paddingHorizontal: 9,
    borderWidth: 1.2,
    borderRadius: R.pill,
  },
  label: { fontSize: 11, fontWeight: '600' },
});
