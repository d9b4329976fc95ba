/*
 * Shows the totals of a saved year report as a card: a wrapping grid of labelled tiles, a line
 * with the four attendance counts, and a note on how to read the rates. Nothing is calculated
 * here; counts and rates appear as they stand in the report.
 */
import { StyleSheet, View } from 'react-native';

import { Text, theme } from '../../../../ui';
import { SectionLabel, spacing, Surface, typography } from '../../kit';
import type { YearReport } from '../../records';
import { attendanceLine, savedPercent } from './texts';

type Props = Pick<YearReport['data'], 'totals' | 'attendance' | 'averagePercent'>;

/**
 * By this formula 80 present, 10 late, 10 absent and 5 excused give 90 ÷ 100 = 90%; the excused
 * appear in neither part. The text only explains the saved rate, so it has to agree with the way
 * the server calculates it.
 */
const NOTE =
  'نسبة الحضور = (حاضر + متأخر) ÷ (حاضر + غائب + متأخر)؛ المعذور مستثنى. المعدّل مرجّح بوزن نوع التقييم. «—» تعني لا بيانات محتسَبة.';

export function YearTotals({ totals, attendance, averagePercent }: Props) {
  const { ink, ink2, line } = theme();
  // The label is also the React key of its tile, so no two may be the same. Counts go in as plain
  // numbers, while the two rates pass through `savedPercent`: a missing one shows as a dash, but a
  // real zero as "0%".
  const tiles: [string, number | string][] = [
    ['الصفوف', totals.grades],
    ['الشعب', totals.sections],
    ['الطلاب', totals.students],
    ['الأساتذة', totals.teachers],
    ['المواد', totals.subjects],
    ['الحصص', totals.lessons],
    ['التقييمات', totals.assessments],
    ['العلامات', totals.assessmentGrades],
    ['سجلات الحضور', totals.attendanceRecords],
    ['نسبة الحضور', savedPercent(attendance.ratePercent)],
    ['المعدّل العام', savedPercent(averagePercent)],
  ];
  return (
    <Surface style={styles.card}>
      <SectionLabel>ملخّص عام</SectionLabel>
      <View style={styles.tiles}>
        {tiles.map(([label, value]) => (
          <View key={label} style={[styles.tile, { borderColor: line }]}>
            <Text style={[typography.subtitle, { color: ink }]}>{value}</Text>
            <Text style={[styles.small, { color: ink2 }]}>{label}</Text>
          </View>
        ))}
      </View>
      <Text style={[typography.caption, { color: ink }]}>{attendanceLine(attendance)}</Text>
      <Text style={[styles.small, { color: ink2 }]}>{NOTE}</Text>
    </Surface>
  );
}

/**
 * Each tile starts at a width of 88 and grows to fill its row, so in a last row with fewer tiles
 * they come out wider than those above.
 */
const styles = StyleSheet.create({
  card: { gap: spacing.sm },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  tile: {
    // Equal shares of the row, whatever the words' lengths.
    flexGrow: 1,
    flexBasis: 88,
    alignItems: 'center',
    padding: spacing.sm,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 12,
  },
  small: { fontSize: 12 },
});
