/*
 * Draws a small rounded label whose fill, border and ink all derive from the one colour given.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { alpha } from '../../core/theme/color';
import { readableOn } from '../../core/theme/engine';
import { Ionicon, type IoniconName } from '../icons';

/** A short label in the colour of its status. */
export function Pill({ label, color, icon }: { label: string; color: string; icon?: IoniconName }) {
  // The fill is computed first because the ink is chosen to be read on it. The border uses the
  // same colour at a higher opacity, which sets the pill off from its background.
  const fill = alpha(color, 0.08);
  const ink = readableOn(fill, color);
  return (
    <View style={[styles.pill, { backgroundColor: fill, borderColor: alpha(color, 0.25) }]}>
      {icon && <Ionicon name={icon} size={13} color={ink} />}
      <Text numberOfLines={1} style={[styles.label, { color: ink }]}>
        {label}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderWidth: 1,
    borderRadius: 999,
  },
  label: { fontSize: 11, fontWeight: '700' },
});
