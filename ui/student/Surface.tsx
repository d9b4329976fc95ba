/*
 * Provides a bordered card and two things built on it: a tile with a figure and a pressable
 * shortcut. Surface decides by onPress alone whether it is a plain view or a Press, so StatTile
 * stays static and QuickAction reacts to touch. Both adjust the card through style.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { Press } from '../board';
import { Chevron } from './texts';
import { radius, shadow, spacing, typography } from './tokens';

interface SurfaceProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
}

export function Surface({ children, style, onPress }: SurfaceProps) {
  const { glass, line } = theme();
  // The caller's style comes last, so it can override the card's padding, border and colours.
  const look = [styles.card, { backgroundColor: glass, borderColor: line }, style];
  if (!onPress) return <View style={look}>{children}</View>;
  return (
    <Press onPress={onPress} style={look} pressedStyle={{ opacity: 0.65 }}>
      {children}
    </Press>
  );
}

interface StatTileProps {
  value: string | number;
  label: string;
  color?: string;
}

/**
 * The default colour is read at each render, so a tile without its own colour follows the theme.
 */
export function StatTile({ value, label, color = theme().ink }: StatTileProps) {
  return (
    <Surface style={styles.tile}>
      <Text style={[typography.title, { color }]}>{value}</Text>
      <Text style={[styles.tileLabel, { color: theme().ink2 }]}>{label}</Text>
    </Surface>
  );
}

interface QuickActionProps {
  label: string;
  hint?: string;
  /**
   * Required here, unlike in Surface, so a shortcut can't be drawn as a plain view.
   */
  onPress: () => void;
}

export function QuickAction({ label, hint, onPress }: QuickActionProps) {
  const { primary, ink, ink2 } = theme();
  return (
    <Surface onPress={onPress} style={styles.action}>
      <View style={[styles.bar, { backgroundColor: primary }]} />
      <View style={styles.body}>
        <Text style={[typography.subtitle, { color: ink }]}>{label}</Text>
        {!!hint && <Text style={[typography.caption, { color: ink2 }]}>{hint}</Text>}
      </View>
      <Chevron />
    </Surface>
  );
}

/**
 * A tile's flex of 1 lets tiles in one row share its width equally. The body takes what the bar
 * and the chevron leave.
 */
const styles = StyleSheet.create({
  card: { ...shadow.card, padding: spacing.md, borderWidth: 1, borderStyle: 'dashed', borderRadius: radius.lg },
  tile: { flex: 1, alignItems: 'center', gap: spacing.xs },
  tileLabel: { ...typography.caption, textAlign: 'center' },
  action: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  bar: { alignSelf: 'stretch', width: 4, borderRadius: radius.pill },
  body: { flex: 1, minWidth: 0 },
});
