/*
 * Lays out a titled card: a head with an optional icon, trailing content and link, then a chalk
 * line, then the children. It keeps no state, and a press on the link goes straight to the
 * caller's `onLink`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { Glass, Press } from '../board';
import { ChalkRule } from '../chalk';
import { Icon, type IconName } from '../icons';

interface Props {
  title: string;
  icon?: IconName;
  /**
   * The link's text, which also decides whether there is a link at all. `onLink` without it draws
   * nothing.
   */
  link?: string;
  onLink?: () => void;
  /** Stands right after the title. */
  trailing?: ReactNode;
  /** Lets rows run to the card's edges. */
  flush?: boolean;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A card with a title written over a chalk line, and a way to see the rest. */
export function BoardSection({ title, icon, link, onLink, trailing, flush = false, children, style, testID }: Props) {
  // The title and the line under it share `ink`, the line at a low opacity so that it stays
  // fainter than the writing.
  const { ink, secondaryText, primaryText } = theme();
  return (
    <Glass style={[styles.card, style]} testID={testID}>
      <View style={styles.head}>
        <View style={styles.titleGroup}>
          {icon && <Icon name={icon} size={17} color={secondaryText} />}
          <Text role="heading" style={[styles.title, { color: ink }]} numberOfLines={2}>
            {title}
          </Text>
          <View>{trailing}</View>
        </View>
        {link && (
          <Press role="link" onPress={onLink} hitSlop={8} style={styles.link}>
            <Text style={[styles.linkText, { color: primaryText }]}>{link}</Text>
            <Icon name="chevL" size={13} color={primaryText} />
          </Press>
        )}
      </View>
      <ChalkRule color={ink} opacity={0.22} style={styles.rule} />
      <View style={[styles.body, flush && styles.flushBody]}>{children}</View>
    </Glass>
  );
}

/**
 * `flushBody` comes after `body` and overrides only part of it: the side padding drops from 14 to
 * 0 and the bottom from 12 to 6, while the top padding and the gap stay. The title and its group
 * may both shrink, so a long title wraps onto a second line and leaves the link its room.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: 4 },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    paddingHorizontal: 16,
    paddingTop: 10,
  },
  titleGroup: { flexDirection: 'row', alignItems: 'center', gap: 7, flexShrink: 1 },
  title: { flexShrink: 1, fontSize: 16.5, fontWeight: '700' },
  link: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  linkText: { fontSize: 12.5, fontWeight: '600' },
  rule: { marginHorizontal: 12, marginTop: 2 },
  body: { paddingHorizontal: 14, paddingTop: 6, paddingBottom: 12, gap: 10 },
  flushBody: { paddingHorizontal: 0, paddingBottom: 6 },
});
