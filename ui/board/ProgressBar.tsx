/*
 * Draws a horizontal bar that fills up to a percentage. The clamped percentage feeds an animated
 * number, which is turned into the width of the filled part, and the track clips whatever passes
 * its rounded ends.
 */
import { Animated, Easing, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/theme/engine';
import { useGlide } from '../chalk';
import { clampPercent } from './percent';

interface Props {
  /**
   * A percentage and not a fraction: 0.5 is half a percent.
   */
  pct: number;
  color?: string;
  /** Outlines the filled part, for a colour that hardly stands out from the board. */
  edge?: string;
  track?: string;
  height?: number;
  radius?: number;
  style?: StyleProp<ViewStyle>;
}

const easing = Easing.out(Easing.cubic);

/**
 * The default colours are read from the theme during rendering, not once at import. The edge is
 * left out at 0, where its border would still show as a thin line.
 */
export function ProgressBar({ pct, color = theme().primary, track = theme().line, edge, ...shape }: Props) {
  const { height = 7, radius = 99, style } = shape;
  const filled = useGlide(clampPercent(pct), { duration: 620, easing, from: 0 });
  // A width needs a string with a percent sign, so the animated number is mapped to one: 40
  // becomes "40%".
  const width = filled.interpolate({ inputRange: [0, 100], outputRange: ['0%', '100%'] });
  return (
    <View style={[styles.track, { height, borderRadius: radius, backgroundColor: track }, style]}>
      <Animated.View
        style={[
          styles.fill,
          { width, borderRadius: radius, backgroundColor: color },
          !!edge && pct > 0 && { borderWidth: 1, borderColor: edge },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { overflow: 'hidden' },
  fill: { height: '100%' },
});
