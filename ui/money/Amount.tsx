import { StyleSheet, useWindowDimensions } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { CONTENT_MAX_WIDTH } from '../../core/theme/tokens';

interface Props {
  /** A figure with its sign and currency. */
  text: string;
  size?: number;
  color?: string;
  /** Of what was taken back. */
  struck?: boolean;
  /** The width it has, for a figure that is to be as large as its length allows. */
  room?: number;
  testID?: string;
}

/** An amount of money on one line. */
export function Amount({ text, size = 15, color, struck, room, testID }: Props) {
  const { ink, ink3 } = theme();
  return (
    <Text
      numberOfLines={1}
      testID={testID}
      style={[
        font(700, 'display'),
        { fontSize: room ? fittingSize(text, size, room) : size, color: struck ? ink3 : (color ?? ink) },
        styles.amount,
        struck && styles.struck,
      ]}
    >
      {text}
    </Text>
  );
}

/** Of the bold figures of the display face, as a share of the type's size. */
const LETTER_WIDTH = 0.64;

/** The type in which the whole text finds room, from the wished size down to half of it. */
const fittingSize = (text: string, size: number, room: number) =>
  Math.floor(Math.max(size / 2, Math.min(size, room / (text.length * LETTER_WIDTH))));

/** The width of a page's column. */
export const useColumnWidth = () => Math.min(useWindowDimensions().width, CONTENT_MAX_WIDTH) - 32;

const styles = StyleSheet.create({
  // What stands beside it gives way: an amount cut short would be another one.
  amount: { flexShrink: 0 },
  struck: { textDecorationLine: 'line-through' },
});
