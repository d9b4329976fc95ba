/*
 * Gathers a child's average, attendance and fees from three separate queries and draws them side
 * by side. Reading and drawing are split so that the card can also put the values into its
 * accessibility hint.
 */
import { StyleSheet, View } from 'react-native';

import { useStudentFinanceSummary } from '../../features/fees/queries';
import type { StudentFinanceSummary } from '../../features/fees/records';
import { useStudentAttendanceSummary, useStudentGrades } from '../../features/students/familyQueries';
import { Text, theme } from '../../ui';

interface ChildFigure {
  label: string;
  value: string;
  color?: string;
}

/** A child's most important figures, for the list of children. */
export function useChildFigures(studentId: string): ChildFigure[] {
  // The queries load independently. The three figures are returned at once, and each shows a dash
  // until its own data arrives.
  const grades = useStudentGrades(studentId);
  const attendance = useStudentAttendanceSummary(studentId);
  const fees = useStudentFinanceSummary(studentId);
  return [
    { label: 'المعدّل', value: percent(grades.data?.weightedAverage) },
    { label: 'الحضور', value: percent(attendance.data?.ratePercent) },
    { label: 'الرسوم', ...feesOf(fees.data) },
  ];
}

/**
 * The label is the key, so labels must differ within one child.
 */
export const ChildFigures = ({ figures }: { figures: ChildFigure[] }) => (
  <View style={styles.row}>
    {figures.map((figure) => (
      <Figure key={figure.label} {...figure} />
    ))}
  </View>
);

/** Unrounded, as the server sends it. */
const percent = (value: number | null | undefined) => (value == null ? '—' : `${value}%`);

/**
 * A missing summary gives a dash in the default colour, so unknown fees never look paid.
 */
function feesOf(summary: StudentFinanceSummary | undefined) {
  if (!summary) return { value: '—' };
  const { success, danger } = theme();
  // The number of overdue installments decides: 0 gives the success colour, 2 the danger colour.
  return summary.overdueInstallmentsCount ? { value: 'متأخر', color: danger } : { value: 'مسدّد', color: success };
}

/**
 * The default colour is evaluated on each render, so it follows the current theme.
 */
function Figure({ label, value, color = theme().ink }: ChildFigure) {
  return (
    <View style={styles.figure}>
      <Text style={[styles.value, { color }]}>{value}</Text>
      <Text style={[styles.label, { color: theme().ink2 }]}>{label}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  figure: { flex: 1, alignItems: 'center', gap: 2 },
  value: { fontSize: 15, fontWeight: '700' },
  label: { fontSize: 12 },
});
