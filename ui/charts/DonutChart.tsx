/*
 * Draws a ring of shares beside a legend with each entry's value and percentage. Both divide by
 * the sum of the values, so the data can be plain counts. The ring gets no spoken text, because
 * the legend already gives the figures as text.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { ltr } from '../board';
import { G } from '../svg';
import { circleIn } from './arcs';
import { Dial, DialArc } from './Dial';
import { Swatch } from './Legends';
import { CHART_PALETTE, spacing, typography } from './palette';
import { useGrow } from './useGrow';

interface Share {
  key: string;
  label: string;
  value: number;
  color: string;
}

interface Props {
  data: Share[];
  size?: number;
  thickness?: number;
  /**
   * Without it the middle stays empty, even if centerLabel is set.
   */
  centerValue?: string;
  centerLabel?: string;
}

const totalOf = (data: Share[]) => data.reduce((total, { value }) => total + value, 0);

/** A donut chart whose legend gives the figures. */
export function DonutChart({ data, size = 148, thickness = 18, centerValue, centerLabel }: Props) {
  const { ink, ink2, ink3 } = theme();
  // A total of 0 shows a dash for each share instead of dividing by zero. Shares are rounded one
  // by one and may not add up to 100: three equal values show 33% each.
  const total = totalOf(data);
  return (
    <View style={styles.row}>
      <Dial
        size={size}
        stroke={thickness}
        track={CHART_PALETTE.track}
        says=""
        arcs={<SwingingArcs data={data} size={size} stroke={thickness} />}
      >
        {!!centerValue && (
          <>
            <Text maxFontSizeMultiplier={1} style={[typography.title, { color: ink }]}>
              {ltr(centerValue)}
            </Text>
            {!!centerLabel && (
              <Text maxFontSizeMultiplier={1} style={[typography.caption, { color: ink2 }]}>
                {centerLabel}
              </Text>
            )}
          </>
        )}
      </Dial>
      <View style={styles.legend}>
        {data.map(({ key, label, value, color }) => (
          <View key={key} style={styles.item}>
            <Swatch color={color} />
            <Text numberOfLines={1} style={[styles.label, { color: ink2 }]}>
              {label}
            </Text>
            <Text style={[styles.value, { color: ink }]}>{value}</Text>
            <Text style={[styles.share, { color: ink3 }]}>
              {total > 0 ? `${Math.round((value / total) * 100)}%` : '—'}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

function SwingingArcs({ data, size, stroke }: { data: Share[]; size: number; stroke: number }) {
  // The key never changes, so the arcs swing in when the chart appears and later data is drawn
  // without a new swing.
  const arrived = useGrow('', { duration: 620 });
  const { circumference } = circleIn(size, stroke);
  const total = totalOf(data);
  // The running offset along the circumference, as each arc starts where the one before it ends.
  // With values 1 and 3 on a circumference of 400, the first arc has start 0 and length 100, the
  // second start 100 and length 300.
  let start = 0;
  const arcs = data.map(({ key, value, color }) => {
    const arc = { key, color, start, length: total > 0 ? (value / total) * circumference : 0 };
    start += arc.length;
    return arc;
  });
  // As arrived goes from 0 to 1, the group turns from -90 degrees to 0 about the ring's centre.
  // Butt ends keep each arc within its share, where round ones would reach over its neighbours.
  // Arcs of length 0 are dropped.
  return (
    <G opacity={arrived} transform={`rotate(${90 * (arrived - 1)} ${size / 2} ${size / 2})`}>
      {arcs
        .filter(({ length }) => length > 0)
        .map(({ key, ...arc }) => (
          <DialArc key={key} size={size} stroke={stroke} strokeLinecap="butt" {...arc} />
        ))}
    </G>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.lg },
  legend: { flex: 1, minWidth: 0, gap: spacing.sm },
  item: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  label: { ...typography.caption, flex: 1 },
  value: { ...typography.caption, fontWeight: '800' },
  share: { ...typography.caption, minWidth: 34, fontSize: 11 },
});
