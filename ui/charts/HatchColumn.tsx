/*
 * Draws a percentage as a chalk outline with hatching that rises from the bottom. Its size comes
 * from the props, so it draws at once without measuring.
 */
import { clampPercent } from '../board';
import { ChalkCanvas, ChalkStroke, roughRectPath, roughSegmentPath } from '../chalk';
import { percentText } from './bars';
import { Figure } from './Figure';
import { Hatching } from './Hatching';

interface Props {
  pct: number | null | undefined;
  color: string;
  track: string;
  width?: number;
  height?: number;
}

/** Filled from the bottom. */
export function HatchColumn({ pct, color, track, width = 46, height = 120 }: Props) {
  const filled = clampPercent(pct);
  // The y axis points down, so a fuller column has a smaller top: a height of 120 at 25 percent
  // gives 120 - 30 = 90.
  const top = height - (height * filled) / 100;
  // Moved down by 1, so that at 100 percent the edge stroke is not centred on the canvas border.
  const edge = top + 1;

  return (
    <Figure says={percentText(pct)} style={{ width, height }}>
      <ChalkCanvas w={width} h={height}>
        <ChalkStroke
          d={roughRectPath(width, height, 5, 7 * width + height, 0.9)}
          color={track}
          opacity={0.3}
          width={1.3}
        />
        {filled > 0 && (
          <>
            <Hatching w={width} h={height} from={{ y: top }} step={6} color={color} width={2} />
            <ChalkStroke
              d={roughSegmentPath(2, edge, width - 2, edge, width + filled)}
              color={color}
              opacity={1}
              width={2.6}
            />
          </>
        )}
      </ChalkCanvas>
    </Figure>
  );
}
