import { StyleSheet, useWindowDimensions } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { useFontScale } from '../../core/text/useFontScale';
import { theme } from '../../core/theme/engine';
import { CONTENT_MAX_WIDTH } from '../../core/theme/tokens';

interface Props {
  /** A figure with its sign and currency. */
  text: string;
  size?: number;
  color?: string;
  /** For an amount that was taken back. */
  struck?: boolean;
  /** The available width. The font size shrinks, at most to half, until the text fits. */
  room?: number;
  testID?: string;
}

export function Amount({ text, size = 15, color, struck, room, testID }: Props) {
  const { ink, ink3 } = theme();
  const fontScale = useFontScale();
  return (
    <Text
      numberOfLines={1}
      testID={testID}
      style={[
        font(700, 'display'),
        { fontSize: room ? fittingSize(text, size, room / fontScale) : size, color: struck ? ink3 : (color ?? ink) },
        styles.amount,
        struck && styles.struck,
      ]}
    >
      {text}
    </Text>
  );
}

/** The average width of a character in the bold display font, relative to the font size. */
const LETTER_WIDTH = 0.65;

/** Letters that join to a word, such as "مليون", take a third less than that. */
const JOINED_LETTERS = /[ء-ي]{2,}/g;

/** The largest font size at which the text fits, between half of `size` and `size`. */
function fittingSize(text: string, size: number, room: number) {
  const joined = text.match(JOINED_LETTERS)?.join('').length ?? 0;
  return Math.floor(Math.max(size / 2, Math.min(size, room / ((text.length - joined / 3) * LETTER_WIDTH))));
}

/** The width of a page's column. */
export const useColumnWidth = () => Math.min(useWindowDimensions().width, CONTENT_MAX_WIDTH) - 32;

const styles = StyleSheet.create({
  // Neighbours shrink instead, because a truncated amount would read as a different one.
  amount: { flexShrink: 0 },
  struck: { textDecorationLine: 'line-through' },
});
