import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/theme/engine';
import { Icon } from '../icons';
import { Press } from './Press';
import { RowText, type RowTextProps } from './RowText';

interface Props extends RowTextProps {
  leading?: ReactNode;
  trailing?: ReactNode;
  chevron?: boolean;
  highlighted?: boolean;
  onPress?: () => void;
  onLongPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function Row({ leading, trailing, highlighted, onPress, onLongPress, style, testID, ...rest }: Props) {
  const { chevron = !!onPress, ...text } = rest;
  const filled = { backgroundColor: theme().primarySoft };
  const row = { testID, style: [styles.row, highlighted && filled, style] };
  const content = (
    <>
      {leading}
      <RowText {...text} />
      {trailing}
      {chevron && <Chevron />}
    </>
  );

  if (!onPress && !onLongPress) return <View {...row}>{content}</View>;
  return (
    <Press {...row} pressedStyle={filled} onPress={onPress} onLongPress={onLongPress}>
      {content}
    </Press>
  );
}

/** Points onward, which is to the left where lines begin at the right. */
export function Chevron() {
  return <Icon name="chevL" size={18} color={theme().ink3} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 14, paddingVertical: 11 },
});
