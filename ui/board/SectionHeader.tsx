/*
 * Draws the heading of a section, with an optional link at the far end. Title and link have
 * different font sizes, so the row aligns them by their baselines.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { Press } from './Press';

interface Props {
  title: string;
  /**
   * Follows the title directly at the start of the row, not at the end where the link is.
   */
  trailing?: ReactNode;
  /**
   * Without this text no link is drawn, even if `onLink` is given.
   */
  link?: string;
  onLink?: () => void;
  style?: StyleProp<ViewStyle>;
}

export function SectionHeader({ title, trailing, link, onLink, style }: Props) {
  const { ink, primaryText } = theme();
  return (
    <View style={[styles.row, style]}>
      <View style={styles.start}>
        <Text role="heading" style={[styles.title, font(600, 'display'), { color: ink }]} numberOfLines={2}>
          {title}
        </Text>
        {trailing}
      </View>
      {link && (
        <Press role="link" onPress={onLink} hitSlop={8}>
          <Text style={[styles.link, { color: primaryText }]}>{link}</Text>
        </Press>
      )}
    </View>
  );
}

/**
 * The title may shrink, so a long one wraps to a second line and leaves room for the link. The
 * negative margin draws what follows 4 points closer.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 12, marginBottom: -4 },
  start: { flexDirection: 'row', alignItems: 'baseline', gap: 8, flexShrink: 1 },
  title: { fontSize: 16, lineHeight: 22, flexShrink: 1 },
  link: { fontSize: 12.5, fontWeight: '600' },
});
