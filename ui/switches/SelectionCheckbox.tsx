/*
 * Draws a rounded box that is filled and ticked when checked, and just outlined otherwise.
 */
import { StyleSheet, View } from 'react-native';

import { theme } from '../../core/theme/engine';
import { Icon } from '../icons';

interface Props {
  checked: boolean;
  small?: boolean;
}

/** Only shows the state: the row around it takes the press and tells a screen reader. */
export function SelectionCheckbox({ checked, small = false }: Props) {
  const { primary, onPrimary, line } = theme();
  // The border of 2 lies inside this size: 18 leaves 14 for the icon of 12, and 24 leaves 20 for
  // the icon of 16.
  const size = small ? 18 : 24;
  const colors = checked ? { borderColor: primary, backgroundColor: primary } : { borderColor: line };
  return (
    <View style={[styles.box, { width: size, height: size }, colors]} aria-hidden>
      {checked && <Icon name="check" size={small ? 12 : 16} color={onPrimary} strokeWidth={2.6} />}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', borderRadius: 7, borderWidth: 2, pointerEvents: 'none' },
});
