/*
 * Paints the theme's glows as SVG ellipses, with a white gloss over them in light mode. Each
 * glow's slot picks its theme colour and also links its gradient to its ellipse.
 */
import { memo, useId } from 'react';
import { StyleSheet, View } from 'react-native';

import { theme, themeMode } from '../../core/theme/engine';
import { Defs, Ellipse, LinearGradient, RadialGradient, Rect, Stop, Svg } from '../svg';
import { FADED, GLOSS, GLOWS } from './auroraLights';
import { splitOpacity } from './splitOpacity';

// Memoized: it is behind every screen and changes only with the theme, which remounts the whole tree.
export const AuroraLayer = memo(function AuroraLayer() {
  // Part of each gradient's id, so that two layers present at once don't refer to each other's
  // gradients.
  const id = useId();
  const colors = theme();
  return (
    <View style={styles.layer} aria-hidden>
      <Svg width="100%" height="100%" viewBox="0 0 100 100" preserveAspectRatio="none">
        <Defs>
          {GLOWS.map(({ slot }) => {
            // A stop takes its colour and opacity as separate props. Keeping the colour and
            // lowering only the opacity makes the glow fade out without changing hue.
            const { color, opacity } = splitOpacity(colors[slot]);
            return (
              <RadialGradient key={slot} id={`${id}-${slot}`}>
                <Stop offset={0} stopColor={color} stopOpacity={opacity} />
                <Stop offset={FADED} stopColor={color} stopOpacity={0} />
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

/**
 * The layer covers its parent but lets touches through.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
