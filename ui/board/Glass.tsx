import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/theme/engine';
import { ChalkFrame, useLayoutSize } from '../chalk';
import { Press } from './Press';
import { R } from './shape';

interface Props {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  strong?: boolean;
  padded?: boolean;
  /** The colour of the outline, for a card that needs attention. */
  outline?: string;
  onPress?: () => void;
  onLongPress?: () => void;
  /** Whether the card is expanded, for one that opens when pressed. */
  expanded?: boolean;
  accessibilityLabel?: string;
  /** What the card shows beyond its label. */
  accessibilityHint?: string;
  testID?: string;
}

/** The kit's card, with a hand-drawn outline. */
export function Glass({ children, style, strong, padded, outline, testID, ...press }: Props) {
  const { onPress, onLongPress, expanded, accessibilityLabel, accessibilityHint } = press;
  const [size, measured] = useLayoutSize();
  const { glass, glassStrong, ink } = theme();
  const card = {
    testID,
    ...measured,
    style: [styles.card, { backgroundColor: strong ? glassStrong : glass }, padded && styles.padded, style],
  };
  const content = (
    <>
      {size && (
        <ChalkFrame w={size.w} h={size.h} color={outline ?? ink} opacity={outline ? 1 : undefined} radius={R.lg} />
      )}
      {children}
    </>
  );

  if (!onPress && !onLongPress) return <View {...card}>{content}</View>;
  return (
    <Press
      {...card}
      onPress={onPress}
      onLongPress={onLongPress}
      aria-label={accessibilityLabel}
      accessibilityHint={accessibilityHint}
      aria-expanded={expanded}
      pressedStyle={styles.pressed}
    >
      {content}
    </Press>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: R.lg },
  padded: { padding: 16 },
  pressed: { opacity: 0.85, transform: [{ scale: 0.985 }] },
});
