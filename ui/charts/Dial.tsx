import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Circle, G, Svg } from '../svg';
import { circleIn, type Arc } from './arcs';
import { Figure } from './Figure';

interface DialProps {
  size: number;
  stroke: number;
  track: string;
  says: string;
  /** What is drawn on the track. */
  arcs: ReactNode;
  /** Centred over the ring. */
  children?: ReactNode;
}

/** A ring that is filled clockwise from twelve o'clock. */
export function Dial({ size, stroke, track, says, arcs, children }: DialProps) {
  const middle = size / 2;
  return (
    <View style={{ width: size, height: size }}>
      {/* Text in the middle describes the ring better, so the ring itself is then hidden from screen readers. */}
      <Figure says={children ? '' : says}>
        <Svg width={size} height={size}>
          <G transform={`rotate(-90 ${middle} ${middle})`}>
            <Circle
              cx={middle}
              cy={middle}
              r={circleIn(size, stroke).radius}
              fill="none"
              stroke={track}
              strokeWidth={stroke}
            />
            {arcs}
          </G>
        </Svg>
      </Figure>
      <View style={styles.middle}>{children}</View>
    </View>
  );
}

interface DialArcProps extends Arc {
  strokeLinecap?: 'round' | 'butt';
  size: number;
  stroke: number;
}

export function DialArc({ size, stroke, color, start, length, strokeLinecap = 'round' }: DialArcProps) {
  const { radius, circumference } = circleIn(size, stroke);
  return (
    <Circle
      cx={size / 2}
      cy={size / 2}
      r={radius}
      fill="none"
      stroke={color}
      strokeWidth={stroke}
      strokeLinecap={strokeLinecap}
      strokeDasharray={[length, circumference]}
      strokeDashoffset={-start}
    />
  );
}

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
});
