/*
 * Turns values into the arcs of a ring and puts a text in its middle. The ring is drawn from
 * `data`, whereas the centre shows whatever the caller passes, so the caller has to keep the two
 * in agreement.
 */
import { StyleSheet, View } from 'react-native';

import { Text, theme, typography } from '../../../../ui';
import { circleIn, donutArcs } from '../../../../ui/charts/arcs';
import { Dial, DialArc } from '../../../../ui/charts/Dial';
import { CHART_PALETTE } from '../../../../ui/charts/palette';
import { Amount } from '../../../../ui/money';

interface Props {
  data: readonly { key: string; value: number; color: string }[];
  centerValue: string;
  centerLabel: string;
  /**
   * The room for the centre amount follows from it: 168 - 68 = 100 by default. The 68 is fixed and
   * doesn't change with `thickness`.
   */
  size?: number;
  thickness?: number;
}

/** A donut chart with the total in its centre. */
export function MethodDonut({ data, centerValue, centerLabel, size = 168, thickness = 22 }: Props) {
  // Values of 500, 0 and 300 leave two slices, separated by a gap. A single slice gets no gap, so
  // its ring isn't interrupted.
  const slices = data.filter(({ value }) => value > 0);
  const arcs = donutArcs(
    slices.map(({ value: v, color }) => ({ v, color })),
    circleIn(size, thickness).circumference,
    { gap: slices.length > 1 ? 3 : 0, least: 1 },
  );
  const { ink2, primaryText } = theme();
  return (
    <Dial
      size={size}
      stroke={thickness}
      track={CHART_PALETTE.track}
      says=""
      arcs={arcs.map((arc) => (
        <DialArc key={arc.start} size={size} stroke={thickness} strokeLinecap="butt" {...arc} />
      ))}
    >
      <View style={styles.middle}>
        <Amount text={centerValue} size={22} room={size - 68} color={primaryText} />
        <Text style={[typography.caption, { color: ink2 }]}>{centerLabel}</Text>
      </View>
    </Dial>
  );
}

const styles = StyleSheet.create({ middle: { alignItems: 'center', pointerEvents: 'none' } });
