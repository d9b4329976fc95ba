/*
 * Draws attendance over several days as stacked bars beside a scale from 100 to 0. The bars get
 * counts, and each day's own total serves as its maximum: 6 present, 2 late and 2 absent fill 60,
 * 20 and 20 percent of the height. A day without records passes 1 as its maximum instead of 0.
 */
import { StyleSheet, View } from 'react-native';

import { Text, theme } from '../../../ui';
import { GrowBarStack } from '../../../ui/charts/Bars';
import { ATTENDANCE_COLOR } from '../../../ui/charts/palette';

/**
 * Shared by the bars, the grid and the scale, which only line up while all three use it.
 */
const HEIGHT = 96;

interface Props {
  /**
   * Counts of students, not percentages. Each `date` is also a React key, so it may occur only
   * once.
   */
  points: { date: string; present: number; late: number; absent: number }[];
  /**
   * Used for the caption and for the spoken description, which gives the counts that the bar
   * itself doesn't show.
   */
  dayLabel: (date: string) => string;
}

/** A stacked bar for each day. All of them have the full height, because they show shares, not counts. */
export function AttendanceColumns({ points, dayLabel }: Props) {
  const { ink3, line } = theme();
  return (
    <View style={styles.chart}>
      <View style={styles.scale} aria-hidden>
        {['100', '50', '0'].map((mark) => (
          <Text key={mark} style={[styles.mark, { color: ink3 }]}>
            {mark}
          </Text>
        ))}
      </View>
      <View style={styles.plot}>
        <View style={styles.grid}>
          {[0, 1, 2].map((at) => (
            <View key={at} style={[styles.gridLine, { backgroundColor: line }]} />
          ))}
        </View>
        {points.map(({ date, present, late, absent }, index) => (
          <View
            key={date}
            accessible
            role="img"
            aria-label={`${dayLabel(date)}: حاضر ${present}، متأخر ${late}، غائب ${absent}`}
            style={styles.column}
          >
            <GrowBarStack
              width={22}
              height={HEIGHT}
              delay={index * 70}
              maxTotal={present + late + absent || 1}
              segments={[
                { key: 'present', value: present, color: ATTENDANCE_COLOR.present },
                { key: 'late', value: late, color: ATTENDANCE_COLOR.late },
                { key: 'absent', value: absent, color: ATTENDANCE_COLOR.absent },
              ]}
            />
            <Text numberOfLines={1} style={[styles.mark, { color: ink3 }]}>
              {dayLabel(date)}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  chart: { flexDirection: 'row', gap: 8 },
  // Centres each label on its grid line.
  scale: { height: HEIGHT + 14, marginTop: -7, justifyContent: 'space-between' },
  mark: { fontSize: 11 },
  plot: { flex: 1, flexDirection: 'row' },
  grid: { position: 'absolute', top: 0, start: 0, end: 0, height: HEIGHT, justifyContent: 'space-between' },
  gridLine: { height: 1 },
  column: { flex: 1, minWidth: 0, alignItems: 'center', gap: 6 },
});
