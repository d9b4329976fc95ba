import { type StyleProp, StyleSheet, type TextStyle, useWindowDimensions, View } from 'react-native';

import { LeftToRight } from '../../core/platform/LeftToRight';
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

/**
 * An amount of money, its sign in front and its currency behind. Each part is a text of its own: in one, the
 * Arabic letters would turn the line around and bring the sign behind the figure.
 */
export function Amount({ text, size = 15, color, struck, room, testID }: Props) {
  const { ink, ink3 } = theme();
  const parts = text.split(/ (?=[\u0600-\u06ff])/);
  const style: StyleProp<TextStyle> = [
    font(700, 'display'),
    { fontSize: room ? fittingSize(text, size, room) : size, color: struck ? ink3 : (color ?? ink) },
    struck && styles.struck,
  ];
  return (
    // Beside what stands around it, and no wider than its figures.
    <View style={styles.place}>
      <LeftToRight style={styles.place} testID={testID}>
        {parts.map((part, index) => (
          <Text key={part} numberOfLines={1} style={style}>
            {index < parts.length - 1 ? withSpace(part) : part}
          </Text>
        ))}
      </LeftToRight>
    </View>
  );
}

/** On its right: a word is written from there, so its space comes first. */
const withSpace = (part: string) => (/^[\u0600-\u06ff]/.test(part) ? `\u00a0${part}` : `${part}\u00a0`);

/** Of the bold figures of the display face, as a share of the type's size. */
const LETTER_WIDTH = 0.62;

/** The type in which the whole text finds room, from the wished size down to half of it. */
const fittingSize = (text: string, size: number, room: number) =>
  Math.round(Math.max(size / 2, Math.min(size, room / (text.length * LETTER_WIDTH))));

/** The width of a page's column. */
export const useColumnWidth = () => Math.min(useWindowDimensions().width, CONTENT_MAX_WIDTH) - 32;

const styles = StyleSheet.create({
  place: { flexDirection: 'row' },
  struck: { textDecorationLine: 'line-through' },
});
