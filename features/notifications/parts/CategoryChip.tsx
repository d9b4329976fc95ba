/*
 * Draws a category as a pill-shaped button with its icon and label. It keeps no state: the parent
 * says whether the chip is chosen and handles the press, so the same chip serves both for
 * filtering the list and for choosing an announcement's category.
 */
import { StyleSheet } from 'react-native';

import type { NotificationCategory } from '../records';
import { colors, Text, theme } from '../../../ui';
import { Press, R } from '../../../ui/board';
import { Ionicon } from '../../../ui/icons';
import { CATEGORY_META } from '../categories';

interface Props {
  category: NotificationCategory;
  chosen: boolean;
  /** The colour of a selected chip: its category's own, or the same for all. */
  look: 'own' | 'shared';
  onPress: () => void;
  testID?: string;
}

export function CategoryChip({ category, chosen, look, onPress, testID }: Props) {
  // Reading `fg` here runs its getter, so each render takes the colour of the current theme.
  const { label, icon, fg } = CATEGORY_META[category];
  const { ink, ink2, glassLine, secondary, secondarySoft } = theme();
  // The three colours are picked together so that they suit each other. `look` matters only for a
  // chosen chip: with "own", finance gets a `brandGold` fill and edge under white text.
  const [fill, edge, color] = !chosen
    ? ['transparent', glassLine, ink2]
    : look === 'own'
      ? [fg, fg, colors.white]
      : [secondarySoft, secondary, ink];
  return (
    <Press
      onPress={onPress}
      aria-selected={chosen}
      testID={testID}
      style={[styles.chip, { backgroundColor: fill, borderColor: edge, borderStyle: chosen ? 'solid' : 'dashed' }]}
    >
      <Ionicon name={icon} size={15} color={color} />
      <Text style={[styles.label, { color }]}>{label}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  chip: {
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: R.pill,
  },
  label: { fontSize: 13, fontWeight: '600' },
});
