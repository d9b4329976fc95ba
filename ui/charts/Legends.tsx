/*
 * Gives charts their coloured legend dots and a ready legend for attendance, with or without
 * counts.
 */
import { StyleSheet, View } from 'react-native';

import { num } from '../../core/figures';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { ATTENDANCE_COLOR, edgedFill, spacing, typography } from './palette';

/** The coloured dot of a legend entry. */
export const Swatch = ({ color, size = 9 }: { color: string; size?: number }) => (
  <View style={[{ width: size, height: size, borderRadius: size / 2 }, edgedFill(color)]} />
);

/**
 * The order here is the order on screen. The names also form the type of counts through "as
 * const", so a status added here becomes required there, and it needs an entry in ATTENDANCE_COLOR
 * too.
 */
const STATUSES = [
  ['present', 'حاضر'],
  ['late', 'متأخر'],
  ['absent', 'غائب'],
  ['excused', 'بعذر'],
] as const;

interface Props {
  /**
   * If given, it must hold a number for each status. A 0 is still shown, since only the whole
   * record is tested.
   */
  counts?: Record<(typeof STATUSES)[number][0], number>;
}

export function AttendanceLegend({ counts }: Props) {
  return (
    <View style={styles.row}>
      {STATUSES.map(([status, label]) => (
        <View key={status} style={styles.item}>
          <Swatch color={ATTENDANCE_COLOR[status]} size={8} />
          <Text style={[styles.label, { color: theme().ink2 }]}>
            {counts ? `${label} · ${num(counts[status])}` : label}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: spacing.lg, width: '100%' },
  item: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  label: { ...typography.caption, flexShrink: 1 },
});
