/*
 * Shows a tinted box with an icon, an optional title and optional text, all coloured from one
 * tone. The tone also sets the role: `danger` is an alert, `success` a status, and the others have
 * none.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { alpha } from '../../core/theme/color';
import { readableOn, theme } from '../../core/theme/engine';
import { radius, typography } from '../../core/theme/tokens';
import { Ionicon, type IoniconName } from '../icons';
import { OVERDUE_COLOR, PAID_COLOR, PARTIAL_COLOR } from '../money/colors';

/**
 * Its keys are also the permitted tones, so a new tone needs an entry here and a colour in
 * `Notice`.
 */
const ICONS = {
  info: 'information-circle-outline',
  success: 'checkmark-circle-outline',
  warning: 'alert-circle-outline',
  danger: 'alert-circle-outline',
} as const;

interface Props {
  tone?: keyof typeof ICONS;
  /** Replaces the tone's own icon. */
  icon?: IoniconName;
  title?: string;
  /**
   * Rendered inside a `Text`, so it should be words rather than views. Empty content adds no line.
   */
  children?: ReactNode;
}

/** Something to know before going on. */
export function Notice({ tone = 'info', icon = ICONS[tone], title, children }: Props) {
  // Looked up on each render, because the colour for `info` comes from the current theme.
  const color = { info: theme().primaryText, success: PAID_COLOR, warning: PARTIAL_COLOR, danger: OVERDUE_COLOR }[tone];
  const fill = alpha(color, 0.06);
  // Text and icon use a colour worked out against the fill, while the border keeps the tone's own
  // colour.
  const ink = readableOn(fill, color);
  return (
    <View
      role={tone === 'danger' ? 'alert' : tone === 'success' ? 'status' : undefined}
      style={[styles.box, { backgroundColor: fill, borderColor: alpha(color, 0.2) }]}
    >
      <Ionicon name={icon} size={16} color={ink} />
      <View style={styles.words}>
        {!!title && <Text style={[styles.text, font(700), { color: ink }]}>{title}</Text>}
        {!!children && <Text style={[styles.text, { color: ink }]}>{children}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', gap: 8, padding: 12, borderWidth: 1, borderRadius: radius.md },
  words: { flex: 1 },
  text: { ...typography.caption, lineHeight: 20 },
});
