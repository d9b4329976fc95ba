/*
 * Draws a small pill with a label and an optional icon, coloured by a tone that is neutral by
 * default.
 */
import { StyleSheet, View } from 'react-native';

import { type StatusTone, Text } from '../../../ui';
import { Ionicon, type IoniconName } from '../../../ui/icons';
import { softColors } from './softColors';

interface Props {
  label: string;
  icon?: IoniconName;
  tone?: StatusTone;
}

/** A small label with a detail about the person in a row. */
export function MetaChip({ label, icon, tone = 'neutral' }: Props) {
  // The ink colours the icon and the text; whatever else softColors returns is applied to the box
  // as style.
  const { ink, ...box } = softColors(tone);
  return (
    <View style={[styles.chip, box]}>
      {icon && <Ionicon name={icon} size={12} color={ink} />}
      <Text style={[styles.label, { color: ink }]}>{label}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 1,
    borderWidth: 1,
    borderRadius: 999,
  },
  label: { fontSize: 11, fontWeight: '700' },
});
