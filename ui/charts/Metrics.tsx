/*
 * Lays out cards in a row, each with a stripe, an icon, a label and a headline value. A tone
 * yields two colours: the foreground paints the stripe and the icon, the background the well
 * behind the icon.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { readable, theme } from '../../core/theme/engine';
import { ltr, Press, tagColors } from '../board';
import { Ionicon, type IoniconName } from '../icons';
import { KIT_TONES, type StatusTone } from '../kit';
import { spacing, typography } from './palette';

export const KpiRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

interface Props {
  icon: IoniconName;
  label: string;
  /**
   * Turned into text without a test for emptiness, so the number 0 is shown.
   */
  value: string | number;
  caption?: string;
  /**
   * Passed through readable before use. Without it the value has the theme's ink.
   */
  valueColor?: string;
  iconTone?: StatusTone;
  onPress?: () => void;
}

export function MetricCard({ icon, label, value, caption, valueColor, iconTone = 'primary', onPress }: Props) {
  const { glass, line, ink, ink2, ink3 } = theme();
  const { bg, fg } = tagColors(KIT_TONES[iconTone]);
  // Used by both branches below, so that a card looks the same whether or not it can be pressed.
  const look = [styles.card, { backgroundColor: glass, borderColor: line }];
  const content = (
    <>
      <View style={[styles.stripe, { backgroundColor: fg }]} />
      <View style={styles.body}>
        <View style={[styles.well, { backgroundColor: bg }]}>
          <Ionicon name={icon} size={18} color={fg} />
        </View>
        <Text numberOfLines={1} style={[typography.caption, { color: ink2 }]}>
          {label}
        </Text>
        <Text style={[styles.value, { color: valueColor ? readable(valueColor) : ink }]}>{ltr(`${value}`)}</Text>
        {!!caption && (
          <Text numberOfLines={1} style={[styles.caption, { color: ink3 }]}>
            {caption}
          </Text>
        )}
      </View>
    </>
  );
  // Without a handler the card is a plain View, so it does not react to a press that would do
  // nothing.
  if (!onPress) return <View style={look}>{content}</View>;
  return (
    <Press onPress={onPress} style={look} pressedStyle={styles.pressed}>
      {content}
    </Press>
  );
}

/**
 * In the card, flex gives the cards of a row equal widths, and the hidden overflow cuts the stripe
 * to the rounded corners.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm },
  card: { flex: 1, borderWidth: 1, borderStyle: 'dashed', borderRadius: 18, overflow: 'hidden' },
  pressed: { opacity: 0.65 },
  stripe: { height: 3 },
  body: { gap: 2, padding: spacing.md },
  well: {
    width: 38,
    height: 38,
    marginBottom: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 19,
  },
  value: { ...typography.numeric, letterSpacing: -0.5 },
  caption: { fontSize: 12 },
});
