/*
 * Draws two kinds of tile on a `Glass` surface: one shows a value below its label, the other is a
 * button. Both hand their tone and label to `FontWell`, which looks up a pair of colours through
 * `KIT_TONES` and `tagColors` and draws the icon inside a `ChalkDisc`. Text colours are read from
 * `theme()` at each render, so the static styles at the end hold only sizes and spacing.
 */
import { StyleSheet } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { useIsNarrow } from '../../core/useIsNarrow';
import { Glass, tagColors } from '../board';
import { ChalkDisc } from '../chalk';
import { Ionicon, type IoniconName } from '../icons';
import { KIT_TONES, type StatusTone } from './tones';

interface StatTileProps {
  /**
   * Text that isn't a plain number, such as "85%", becomes NaN in the length check and keeps the
   * large size.
   */
  value: string | number;
  label: string;
  icon?: IoniconName;
  /**
   * Colours only the icon's disc, so it changes nothing on a tile without an icon.
   */
  tone?: StatusTone;
}

export function StatTile({ value, label, icon, tone = 'primary' }: StatTileProps) {
  const { ink, ink2 } = theme();
  // Three tiles share the width of a narrow phone, where a number of four digits would break.
  const isLong = useIsNarrow() && Number(value) > 999;
  return (
    <Glass style={[styles.stat, icon && styles.wide]}>
      {icon && <FontWell icon={icon} size={38} iconSize={19} tone={tone} label={label} />}
      <Text style={[styles.statLabel, { color: ink2 }]}>{label}</Text>
      <Text style={[styles.statValue, isLong && styles.longValue, font(600, 'display'), { color: ink }]}>{value}</Text>
    </Glass>
  );
}

interface QuickActionProps {
  /**
   * Also the accessibility label, which stays whole where the visible text is cut after two lines.
   */
  label: string;
  icon: IoniconName;
  tone?: StatusTone;
  onPress: () => void;
  testID?: string;
}

export function QuickAction({ label, icon, tone = 'primary', onPress, testID }: QuickActionProps) {
  return (
    <Glass onPress={onPress} accessibilityLabel={label} testID={testID} style={styles.action}>
      <FontWell icon={icon} size={48} iconSize={22} tone={tone} label={label} />
      <Text style={[styles.actionLabel, font(600, 'display'), { color: theme().ink }]} numberOfLines={2}>
        {label}
      </Text>
    </Glass>
  );
}

interface FontWellProps {
  icon: IoniconName;
  size: number;
  iconSize?: number;
  tone: StatusTone;
  /** Its length seeds the hand-drawn circle, so that the tiles differ. */
  label: string;
}

/** A `Well` for icons of the Ionicons font. */
export function FontWell({ icon, size, iconSize = Math.round(size * 0.5), tone, label }: FontWellProps) {
  // `fg` draws both the disc and the icon, so the two match in every tone.
  const { bg, fg } = tagColors(KIT_TONES[tone]);
  return (
    <ChalkDisc size={size} color={fg} fill={bg} seed={label.length}>
      <Ionicon name={icon} size={iconSize} color={fg} />
    </ChalkDisc>
  );
}

/**
 * Two actions of 47% leave 6% of the row for the gap between them.
 */
const styles = StyleSheet.create({
  stat: { flex: 1, minHeight: 120, justifyContent: 'center', gap: 6, paddingVertical: 14, paddingHorizontal: 8 },
  // Of these, two share a row; of those without an icon, three do.
  wide: { paddingHorizontal: 14 },
  statLabel: { fontSize: 13, fontWeight: '500' },
  statValue: { fontSize: 26, lineHeight: 32 },
  longValue: { fontSize: 18 },
  action: { width: '47%', alignItems: 'center', justifyContent: 'center', gap: 10, padding: 16 },
  actionLabel: { fontSize: 14.5, textAlign: 'center' },
});
