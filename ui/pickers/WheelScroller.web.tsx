/*
 * Draws the rows of a wheel with CSS scroll snapping. Each scroll event first restyles the row
 * elements through the column's ref and then reports the offset, and lookAt blends the two nearest
 * entries of FADING for each row.
 */
import { useLayoutEffect, useRef } from 'react';
import { ScrollView, View, type ViewStyle } from 'react-native';

import { BAND_TOP, FADING, ROW_HEIGHT, type WheelScrollerProps } from './wheelLayout';

const snapping = { scrollSnapType: 'y mandatory' } as ViewStyle;
const snappingRow = { scrollSnapAlign: 'center' } as ViewStyle;

/** A scroll view that snaps to rows. They are faded by changing the DOM directly, without a re-render. */
export function WheelScroller({ ref, rows, onOffset }: WheelScrollerProps) {
  const column = useRef<View>(null);
  const fade = (offset: number) => {
    const elements = (column.current as unknown as HTMLElement).children;
    Array.from(elements).forEach((element, row) => {
      const { opacity, scale } = lookAt(Math.abs(row - offset / ROW_HEIGHT));
      Object.assign((element as HTMLElement).style, { opacity, transform: `scale(${scale})` });
    });
  };
  // No scroll event precedes the first paint, so the rows get their look for offset 0 here.
  useLayoutEffect(() => fade(0), []);
  return (
    <ScrollView
      ref={ref}
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        fade(nativeEvent.contentOffset.y);
        onOffset(nativeEvent.contentOffset.y);
      }}
      style={snapping}
      contentContainerStyle={{ paddingVertical: BAND_TOP }}
    >
      <View ref={column}>
        {rows.map((row, index) => (
          <View key={index} style={snappingRow}>
            {row}
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

function lookAt(distance: number) {
  // At distance 1.25 inner is 1 and outwards 0.25, so opacity is 0.4 - 0.25 * 0.25 = 0.3375. From
  // 2 on, inner stays 1 and outwards 1.
  const inner = Math.min(Math.floor(distance), FADING.length - 2);
  const [from, to] = [FADING[inner]!, FADING[inner + 1]!];
  const outwards = Math.min(distance - inner, 1);
  return {
    opacity: from.opacity + (to.opacity - from.opacity) * outwards,
    scale: from.scale + (to.scale - from.scale) * outwards,
  };
}
