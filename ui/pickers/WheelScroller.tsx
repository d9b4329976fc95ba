/*
 * Draws the rows of a wheel in a scroll view whose offset feeds one animated value, from which
 * each row derives its opacity and scale. The listener hands the same offset to onOffset, so the
 * caller can follow the wheel.
 */
import { useState } from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';

import { BAND_TOP, FADING, ROW_HEIGHT, type WheelScrollerProps } from './wheelLayout';

const distances = [-2, -1, 0, 1, 2];

/** A scroll view that snaps to rows. The native driver fades them by the scroll offset, without a re-render. */
export function WheelScroller({ ref, rows, onOffset }: WheelScrollerProps) {
  const [offset] = useState(() => new Animated.Value(0));
  // Row 3 has its stops at 48, 96, 144, 192 and 240, so at offset 144 it stands in the band with
  // scale 1.15. Without the clamp, opacity would run on below zero three rows out.
  const fading = (row: number, look: 'opacity' | 'scale') =>
    offset.interpolate({
      inputRange: distances.map((distance) => (row + distance) * ROW_HEIGHT),
      outputRange: distances.map((distance) => FADING[Math.abs(distance)]![look]),
      extrapolate: 'clamp',
    });
  return (
    <Animated.ScrollView
      ref={ref}
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      snapToInterval={ROW_HEIGHT}
      decelerationRate="fast"
      scrollEventThrottle={16}
      onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], {
        useNativeDriver: true,
        listener: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => onOffset(nativeEvent.contentOffset.y),
      })}
      contentContainerStyle={{ paddingVertical: BAND_TOP }}
    >
      {rows.map((row, index) => (
        <Animated.View
          key={index}
          style={{ opacity: fading(index, 'opacity'), transform: [{ scale: fading(index, 'scale') }] }}
        >
          {row}
        </Animated.View>
      ))}
    </Animated.ScrollView>
  );
}
