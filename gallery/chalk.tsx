/*
 * Shows the chalk-drawn frames, circles and rules in several sizes and colours. Frames and circles
 * are given their size as numbers, so each stands in a box of exactly that size.
 */
import { View } from 'react-native';

import { theme } from '../core/theme/engine';
import { ChalkCircle, ChalkFrame, ChalkRule } from '../ui/chalk';
import { Shown } from './Shown';

/**
 * The widths are the React keys and must differ. In the last frame the radius of 16 is more than
 * half of the side, 10, so the corners can't be drawn in full.
 */
const FRAMES = [
  { w: 340, h: 90, radius: 16 },
  { w: 160, h: 60, radius: 8 },
  { w: 60, h: 60, radius: 16 },
  { w: 20, h: 20, radius: 16 },
];

export default function ChalkPage() {
  const { ink, primary, primarySoft, secondary, danger } = theme();
  // One circle of 64 is repeated with a seed of its own, to compare the two strokes.
  return (
    <>
      <Shown name="ChalkFrame" row>
        {FRAMES.map(({ w, h, radius }) => (
          <View key={w} style={{ width: w, height: h }}>
            <ChalkFrame w={w} h={h} radius={radius} color={ink} />
          </View>
        ))}
      </Shown>
      <Shown name="ChalkCircle" row>
        {[24, 38, 64, 120].map((size) => (
          <View key={size} style={{ width: size, height: size }}>
            <ChalkCircle size={size} color={primary} fill={primarySoft} />
          </View>
        ))}
        <View style={{ width: 64, height: 64 }}>
          <ChalkCircle size={64} color={ink} seed={5} />
        </View>
      </Shown>
      <Shown name="ChalkRule">
        <ChalkRule color={ink} />
        <ChalkRule color={secondary} opacity={0.8} style={{ marginHorizontal: 60 }} />
        <ChalkRule color={danger} opacity={1} style={{ marginHorizontal: 140 }} />
      </Shown>
    </>
  );
}
