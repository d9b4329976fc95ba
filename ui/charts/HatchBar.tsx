/*
 * Draws a percentage as a chalk outline with hatching that starts at the right edge. The figure
 * measures its own width first, and the drawing follows once that is known.
 */
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

import { clampPercent } from '../board';
import { ChalkCanvas, ChalkStroke, roughRectPath, roughSegmentPath, useLayoutSize } from '../chalk';
import { percentText } from './bars';
import { Figure } from './Figure';
import { Hatching } from './Hatching';

interface Props {
  pct: number | null | undefined;
  color: string;
  track: string;
  height?: number;
  style?: StyleProp<ViewStyle>;
}

/** As wide as its parent, and filled from the right. */
export function HatchBar({ pct, color, track, height = 16, style }: Props) {
  const [size, measured] = useLayoutSize();
  // It is 0 until the first layout, which keeps the canvas out of the first render.
  const w = size?.w ?? 0;
  const filled = clampPercent(pct);
  // The x at which the filled part begins: a width of 200 at 30 percent gives 200 - 60 = 140.
  const start = w - (w * filled) / 100;
  // At 100 percent start is 0, where half of the edge stroke would fall outside the canvas, so it
  // is moved in by 1.
  const edge = start + 1;

  return (
    <Figure says={percentText(pct)} {...measured} style={[styles.bar, { height }, style]}>
      {w > 10 && (
        <ChalkCanvas w={w} h={height}>
          <ChalkStroke d={roughRectPath(w, height, 4, w + 1, 0.7)} color={track} opacity={0.35} width={1.2} />
          {filled > 0 && (
            <>
              <Hatching w={w} h={height} from={{ x: start }} step={5} color={color} width={1.8} />
              <ChalkStroke
                d={roughSegmentPath(edge, 2, edge, height - 2, w + filled)}
                color={color}
                opacity={1}
                width={2.2}
              />
            </>
          )}
        </ChalkCanvas>
      )}
    </Figure>
  );
}

const styles = StyleSheet.create({
  bar: { alignSelf: 'stretch' },
});
