/*
 * Paints the same lights as the SVG layer, from the same data, as CSS background images on one
 * `div`.
 */
import { memo } from 'react';

import { withAlpha } from '../../core/theme/color';
import { theme, themeMode } from '../../core/theme/engine';
import { FADED, GLOSS, GLOWS } from './auroraLights';

/** A single element, since CSS can layer the gradients. */
export const AuroraLayer = memo(function AuroraLayer() {
  const colors = theme();
  const glows = GLOWS.map(({ slot, cx, cy, rx, ry }) => {
    const color = colors[slot];
    // Radii and centres are percentages of the element, as in the SVG's stretched 100 by 100 view
    // box.
    return `radial-gradient(${rx}% ${ry}% at ${cx}% ${cy}%, ${color}, ${withAlpha(color, 0)} ${100 * FADED}%)`;
  });
  // Put into the template below, this array turns into a comma-separated list, as CSS expects.
  const gloss = GLOSS.map(({ at, opacity }) => `rgba(255,255,255,${opacity}) ${100 * at}%`);
  if (themeMode() === 'light') glows.push(`linear-gradient(to bottom right, ${gloss})`);
  // CSS paints the first image on top.
  return <div aria-hidden style={{ ...layer, backgroundImage: glows.reverse().join() }} />;
});

const layer = { position: 'absolute', inset: 0, pointerEvents: 'none' } as const;
