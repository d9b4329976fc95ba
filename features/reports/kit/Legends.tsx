/*
 * Draws the coloured dot used in legends, and a wrapping row that names the attendance statuses
 * with their colours and, if given, their numbers.
 */
import { StyleSheet, View } from 'react-native';

import { Text, theme } from '../../../ui';
import { num } from './formats';
import { ATTENDANCE_COLOR, spacing, typography } from './palette';
import { m10Strings } from './texts';

/** Names the colour of something drawn. */
export const Swatch = ({ color, size = 9 }: { color: string; size?: number }) => (
  <View style={{ width: size, height: size, borderRadius: size / 2, backgroundColor: color }} />
);

/**
 * Sets the order on screen and, through `as const`, the keys that counts must have. A status added
 * here also needs a label in the texts and a colour in the palette.
 */
const STATUSES = ['present', 'late', 'absent', 'excused'] as const;

interface Props {
  /**
   * If given, it covers all the statuses. The check is for the object and not for each number, so
   * a count of 0 is still written; without the object the labels stand alone.
   */
  counts?: Record<(typeof STATUSES)[number], number>;
}

export function AttendanceLegend({ counts }: Props) {
  return (
    <View style={styles.row}>
      {STATUSES.map((status) => {
        const label = m10Strings.attendance[status];
        return (
          <View key={status} style={styles.item}>
            <Swatch color={ATTENDANCE_COLOR[status]} size={8} />
            <Text style={[styles.label, { color: theme().ink2 }]}>
              {counts ? `${label} · ${num(counts[status])}` : label}
            </Text>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: spacing.lg, width: '100%' },
  item: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  label: { ...typography.caption, flexShrink: 1 },
});
