/*
 * Draws a tinted box with an icon and a text, all coloured from one tone. Only danger has the
 * alert role, by which screen readers can announce it; warning shares its icon but not the role.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { alpha } from '../../core/theme/color';
import { readableOn, theme } from '../../core/theme/engine';
import { radius, typography } from '../../core/theme/tokens';
import { Ionicon } from '../icons';
import { OVERDUE_COLOR, PARTIAL_COLOR } from './colors';

type Props = { tone?: 'info' | 'warning' | 'danger'; children: ReactNode };

/** Something to know before going on. */
export function Notice({ tone = 'info', children }: Props) {
  const color = { info: theme().primaryText, warning: PARTIAL_COLOR, danger: OVERDUE_COLOR }[tone];
  // The fill is a faint tint of the tone's colour. The ink is then worked out from both, so the
  // fill has to be computed first.
  const fill = alpha(color, 0.06);
  const ink = readableOn(fill, color);
  return (
    <View
      role={tone === 'danger' ? 'alert' : undefined}
      style={[styles.box, { backgroundColor: fill, borderColor: alpha(color, 0.2) }]}
    >
      <Ionicon name={tone === 'info' ? 'information-circle-outline' : 'alert-circle-outline'} size={16} color={ink} />
      <Text style={[styles.text, { color: ink }]}>{children}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', gap: 8, padding: 12, borderWidth: 1, borderRadius: radius.md },
  text: { ...typography.caption, flex: 1, lineHeight: 20 },
});
