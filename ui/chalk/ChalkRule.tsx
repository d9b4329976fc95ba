/*
 * Draws a rough horizontal line as wide as the space it is given. The host view is laid out first;
 * its measured width then yields the path.
 */
import { useMemo } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { ChalkCanvas } from './ChalkCanvas';
import { ChalkStroke } from './ChalkStroke';
import { roughLinePath } from './roughPaths';
import { useLayoutSize } from './useLayoutSize';

interface Props {
  color: string;
  opacity?: number;
  style?: StyleProp<ViewStyle>;
}

export function ChalkRule({ color, opacity = 0.32, style }: Props) {
  const [size, measured] = useLayoutSize();
  const w = size?.w ?? 0;
  // The width is 0 until the first layout, so nothing is drawn yet. A width of 80 gives seed 560,
  // the same line each time.
  const line = useMemo(() => (w > 8 ? roughLinePath(w, w * 7) : undefined), [w]);

  return (
    <View style={[styles.host, style]} {...measured}>
      {line && (
        <ChalkCanvas w={w} h={6}>
          <ChalkStroke d={line} color={color} opacity={opacity} width={1.4} />
        </ChalkCanvas>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  host: { height: 6, alignSelf: 'stretch', pointerEvents: 'none' },
});
