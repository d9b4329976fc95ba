/*
 * Builds a page's headline card and the text and chips that sit on it. `Hero` stacks its layers by
 * render order: a tilted shadow, the sheet, faint ruled lines, two strips of tape and then the
 * children. `HeroText` and `HeroChip` draw in the theme's `onPrimary`, the colour that goes with
 * the sheet's fill.
 */
import { Children, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { Text } from '../../core/text/Text';
import { alpha, mix } from '../../core/theme/color';
import { theme } from '../../core/theme/engine';
import { CHALK } from '../../core/theme/looks';
import { boardKit } from '../chalk';
import { Icon, type IconName } from '../icons';
import { Press } from './Press';
import { R } from './shape';

interface HeroProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  padding?: number;
  onPress?: () => void;
  testID?: string;
}

/** The headline card of a page: a sheet in the brand's colour, taped to the board a little askew. */
export function Hero({ children, style, padding = 20, onPress, testID }: HeroProps) {
  const { primary, onPrimary } = theme();
  // `marker` chooses between two kinds of board: with it the shadow is lighter and the sheet has
  // the pure brand colour, without it the brand colour is mixed with chalk.
  const { marker, tape } = boardKit();
  // The top gets 6 more padding than the other sides, 26 by default, because the tape reaches 8
  // into the sheet: it is 18 high and starts 10 above the edge.
  const card = (
    <>
      <View style={[styles.shadow, { backgroundColor: alpha('#000000', marker ? 0.16 : 0.34) }]} />
      <View
        style={[
          styles.card,
          { backgroundColor: marker ? primary : mix(primary, CHALK, 0.32), padding, paddingTop: padding + 6 },
        ]}
      >
        <View style={styles.ruled}>
          {[1, 2, 3].map((line) => (
            <View key={line} style={[styles.line, { backgroundColor: alpha(onPrimary, 0.09) }]} />
          ))}
        </View>
        <View style={[styles.tape, styles.tapeAtStart, { backgroundColor: tape }]} />
        <View style={[styles.tape, styles.tapeAtEnd, { backgroundColor: tape }]} />
        {children}
      </View>
    </>
  );

  // The caller's style goes to the outer sheet in both cases, so it moves the card and its shadow
  // together.
  if (!onPress) {
    return (
      <View style={[styles.sheet, style]} testID={testID}>
        {card}
      </View>
    );
  }
  return (
    <Press style={[styles.sheet, style]} testID={testID} onPress={onPress}>
      {card}
    </Press>
  );
}

interface HeroTextProps {
  children?: ReactNode;
  style?: StyleProp<TextStyle>;
  numberOfLines?: number;
}

/**
 * The caller's style follows the colour and may replace it.
 */
export function HeroText({ children, style, numberOfLines }: HeroTextProps) {
  return (
    <Text style={[{ color: theme().onPrimary }, style]} numberOfLines={numberOfLines}>
      {children}
    </Text>
  );
}

interface HeroChipProps {
  children?: ReactNode;
  icon?: IconName;
  style?: StyleProp<ViewStyle>;
}

/**
 * React Native needs text inside a text element, so children that are all strings or numbers are
 * wrapped in one `HeroText`. A single element among them turns this off for the whole chip, and
 * the caller must then wrap any loose text.
 */
export function HeroChip({ children, icon, style }: HeroChipProps) {
  const { onPrimary } = theme();
  // JSX text with an interpolated value arrives as several children.
  const isText = Children.toArray(children).every((child) => typeof child === 'string' || typeof child === 'number');
  return (
    <View
      style={[styles.chip, { borderColor: alpha(onPrimary, 0.28), backgroundColor: alpha(onPrimary, 0.07) }, style]}
    >
      {icon && <Icon name={icon} size={14} color={onPrimary} />}
      {isText ? (
        <HeroText style={styles.chipText} numberOfLines={1}>
          {children}
        </HeroText>
      ) : (
        children
      )}
    </View>
  );
}

/**
 * The card itself must not clip, or it would cut off the tape above its edge; only `ruled` does,
 * to keep the lines within the rounded corners. The decorations ignore touches so that these reach
 * the card. The sheet's margin of 12 covers the 10 by which the tape sticks out, and a `marginTop`
 * from the caller replaces it.
 */
const styles = StyleSheet.create({
  // Room for the tape, which a page's upper edge would cut.
  sheet: { marginTop: 12 },
  shadow: {
    position: 'absolute',
    top: 6,
    bottom: -4,
    start: 3,
    end: -2,
    borderRadius: 8,
    transform: [{ rotate: '1deg' }],
    pointerEvents: 'none',
  },
  card: { borderRadius: 8, transform: [{ rotate: '-0.4deg' }] },
  ruled: {
    ...StyleSheet.absoluteFill,
    paddingVertical: 14,
    justifyContent: 'space-evenly',
    borderRadius: 8,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  line: { height: 1.5 },
  tape: { position: 'absolute', top: -10, width: 58, height: 18, borderRadius: 2, pointerEvents: 'none' },
  tapeAtStart: { start: 22, transform: [{ rotate: '-6deg' }] },
  tapeAtEnd: { end: 22, transform: [{ rotate: '5deg' }] },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 5,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderWidth: 1,
    borderRadius: R.pill,
  },
  chipText: { fontSize: 12, fontWeight: '600' },
});
