import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/theme/engine';
import { Press } from './Press';
import { RowContent, type RowContentProps } from './RowContent';

interface Props extends RowContentProps {
  highlighted?: boolean;
  onPress?: () => void;
  onLongPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function Row({ highlighted, onPress, onLongPress, style, testID, ...content }: Props) {
  const filled = { backgroundColor: theme().primarySoft };
  const row = {
    testID,
    style: [styles.row, highlighted && filled, style],
    children: <RowContent chevron={!!onPress} {...content} />,
  };
  if (!onPress && !onLongPress) return <View {...row} />;
  return <Press {...row} pressedStyle={filled} onPress={onPress} onLongPress={onLongPress} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 14, paddingVertical: 11 },
});
