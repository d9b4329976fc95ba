import { StyleSheet } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { Press } from '../board';
import { Ionicon, type IoniconName } from '../icons';

/** The text colour on the green and red of money, which are the same in every theme. */
export const ON_MONEY_COLOR = 'white';

interface Props {
  label: string;
  icon: IoniconName;
  /** The green of what comes in or is paid, or the red of what goes out. */
  color: string;
  onPress: () => void;
  testID: string;
}

/** A button in the colour of what it does to the money. */
export const ColorButton = ({ label, icon, color, onPress, testID }: Props) => (
  <Press onPress={onPress} testID={testID} style={[styles.button, { backgroundColor: color }]}>
    <Ionicon name={icon} size={18} color={ON_MONEY_COLOR} />
    <Text numberOfLines={2} style={[styles.label, font(700, 'display')]}>
      {label}
    </Text>
  </Press>
);

const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderRadius: 14,
  },
  label: { flexShrink: 1, fontSize: 15, textAlign: 'center', color: ON_MONEY_COLOR },
});
