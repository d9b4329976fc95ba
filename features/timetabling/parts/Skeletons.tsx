/*
 * Draws pulsing grey blocks in the place of content that is still loading, as single blocks, as
 * rows or as a page of rows. For people who prefer reduced motion the blocks stand still.
 */
import { type DimensionValue, StyleSheet, type StyleProp, View, type ViewStyle } from 'react-native';

import { colors, radius, Screen, spacing, useReducedMotion } from '../../../ui';
import { EASE_IN_OUT } from '../../../ui/overlays/motion';
import { Moving } from '../../../ui/overlays/Moving';

const PULSE = [
  { at: 0, opacity: 0.4 },
  { at: 1, opacity: 1 },
];

interface BlockProps {
  height?: number;
  width?: DimensionValue;
  style?: StyleProp<ViewStyle>;
}

/** A placeholder for content that is loading. */
export function SkeletonBlock({ height = 16, width = '100%', style }: BlockProps) {
  // The caller's style comes last and so wins: `SkeletonRows` uses this to give its blocks rounder
  // corners.
  const look = [styles.block, { height, width }, style];
  // The hook sits in the condition but runs on every render, as hooks must. The still opacity,
  // 0.7, is halfway between the pulse's 0.4 and 1.
  if (useReducedMotion()) return <View style={[look, styles.still]} />;
  return <Moving frames={PULSE} duration={700} curve={EASE_IN_OUT} swings style={look} />;
}

interface RowsProps {
  rows?: number;
  height?: number;
}

export function SkeletonRows({ rows = 6, height = 54 }: RowsProps) {
  return (
    <View style={styles.rows} aria-busy aria-label="جارٍ التحميل">
      {Array.from({ length: rows }, (_, index) => (
        <SkeletonBlock key={index} height={height} style={styles.row} />
      ))}
    </View>
  );
}

/** The placeholder for a whole page. */
export const SkeletonPage = (rows: RowsProps) => (
  <Screen>
    <SkeletonRows {...rows} />
  </Screen>
);

const styles = StyleSheet.create({
  block: { backgroundColor: colors.sunken, borderRadius: radius.sm },
  still: { opacity: 0.7 },
  rows: { gap: spacing.sm },
  row: { borderRadius: radius.md },
});
