/*
 * Draws a short series as a chalk line with a ring at each point and a filled dot on the latest
 * one.
 */
import { ChalkCanvas, ChalkStroke } from '../chalk';
import { Circle, Path } from '../svg';
import { dots } from './curve';
import { Figure, joinSpoken, spokenNumber } from './Figure';
import { trendLine, trendPoints } from './strokes';

interface Props {
  values: number[];
  color: string;
  width?: number;
  height?: number;
}

/** A sparkline. Time runs from right to left. */
export function ChalkTrend({ values, color, width = 120, height = 46 }: Props) {
  // A single value gives no line. Returning here also means that there is a last point to read
  // below.
  if (values.length < 2) return null;
  const points = trendPoints(values, width, height);
  // Values are ordered from oldest to newest, so the last point is the latest.
  const latest = points.at(-1)!;

  return (
    <Figure says={joinSpoken(values.map(spokenNumber))} style={{ width, height }}>
      <ChalkCanvas w={width} h={height}>
        <ChalkStroke d={trendLine(points)} color={color} opacity={0.9} width={2.2} />
        <Path d={dots(points, 2.4)} fill="none" stroke={color} strokeWidth={1.4} />
        <Circle cx={latest.x} cy={latest.y} r={2.4} fill={color} />
      </ChalkCanvas>
    </Figure>
  );
}
