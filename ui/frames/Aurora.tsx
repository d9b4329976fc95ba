import { memo, useId, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme, themeMode } from '../../core/theme/engine';
import { Defs, Ellipse, LinearGradient, RadialGradient, Rect, Stop, Svg } from '../svg';
import { splitOpacity } from './splitOpacity';

interface Props {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The board behind every screen. */
export function Aurora({ children, style }: Props) {
  return (
    <View style={[styles.board, { backgroundColor: theme().bg }, style]}>
      <AuroraLayer />
      {children}
    </View>
  );
}

/** Centres and radii in hundredths of the layer's width and height. */
const GLOWS = [
  { slot: 'aurora1', cx: 90, cy: 0, rx: 60, ry: 40 },
  { slot: 'aurora2', cx: 0, cy: 32, rx: 55, ry: 35 },
  { slot: 'aurora3', cx: 80, cy: 100, rx: 70, ry: 40 },
] as const;

/** Two streaks of light across a marker board's glossy face. */
const GLOSS = [
  { at: 0.18, opacity: 0 },
  { at: 0.3, opacity: 0.75 },
  { at: 0.36, opacity: 0 },
  { at: 0.44, opacity: 0.45 },
  { at: 0.48, opacity: 0 },
];

// It stands behind every screen, and what it shows changes only with the theme, which mounts the whole tree anew.
const AuroraLayer = memo(function AuroraLayer() {
  const id = useId();
  const colors = theme();
  return (
    <View style={styles.layer} aria-hidden>
      <Svg width="100%" height="100%" viewBox="0 0 100 100" preserveAspectRatio="none">
        <Defs>
          {GLOWS.map(({ slot }) => {
            const { color, opacity } = splitOpacity(colors[slot]);
            return (
              <RadialGradient key={slot} id={`${id}-${slot}`}>
                <Stop offset={0} stopColor={color} stopOpacity={opacity} />
                <Stop offset={0.7} stopColor={color} stopOpacity={0} />
              </RadialGradient>
            );
          })}
          <LinearGradient id={`${id}-gloss`} x1="0" y1="0" x2="1" y2="1">
            {GLOSS.map(({ at, opacity }) => (
              <Stop key={at} offset={at} stopColor="#ffffff" stopOpacity={opacity} />
            ))}
          </LinearGradient>
        </Defs>
        {GLOWS.map(({ slot, ...ellipse }) => (
          <Ellipse key={slot} {...ellipse} fill={`url(#${id}-${slot})`} />
        ))}
        {themeMode() === 'light' && <Rect width={100} height={100} fill={`url(#${id}-gloss)`} />}
      </Svg>
    </View>
  );
});

const styles = StyleSheet.create({
  board: { flex: 1, overflow: 'hidden' },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
