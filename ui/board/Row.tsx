import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/theme/engine';
import { Press } from './Press';
import { RowContent, type RowContentProps } from './RowContent';

interface Props extends RowContentProps {
  highlighted?: boolean;
  /** For a row that is ticked by pressing it. */
  checked?: boolean;
  onPress?: () => void;
  onLongPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function Row({ checked, highlighted = checked, onPress, onLongPress, style, testID, ...content }: Props) {
  const filled = { backgroundColor: theme().primarySoft };
  const row = {
    testID,
    style: [styles.row, highlighted && filled, style],
    children: <RowContent chevron={!!onPress && checked === undefined} {...content} />,
  };
  if (!onPress && !onLongPress) return <View {...row} />;
  const asCheckbox = checked !== undefined && ({ role: 'checkbox', 'aria-checked': checked } as const);
  return <Press {...row} {...asCheckbox} pressedStyle={filled} onPress={onPress} onLongPress={onLongPress} />;
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 11,
    // The card around it would cut off a keyboard's mark outside.
    outlineOffset: -6,
  },
});
