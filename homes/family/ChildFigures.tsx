import { StyleSheet, View } from 'react-native';

import { useStudentFinanceSummary } from '../../features/finance/queries';
import { useStudentAttendanceSummary, useStudentGrades } from '../../features/students/familyQueries';
import { Text, theme } from '../../ui';

/** How a child is doing, at a glance. */
export const ChildFigures = ({ studentId }: { studentId: string }) => (
  <View style={styles.row}>
    <Average studentId={studentId} />
    <Attendance studentId={studentId} />
    <Fees studentId={studentId} />
  </View>
);

const Average = ({ studentId }: { studentId: string }) => (
  <Figure label="المعدّل" value={percent(useStudentGrades(studentId).data?.weightedAverage)} />
);

const Attendance = ({ studentId }: { studentId: string }) => (
  <Figure label="الحضور" value={percent(useStudentAttendanceSummary(studentId).data?.ratePercent)} />
);

/** As the server sends it. */
const percent = (value: number | null | undefined) => (value == null ? '—' : `${value}%`);

function Fees({ studentId }: { studentId: string }) {
  const { data: summary } = useStudentFinanceSummary(studentId);
  const { success, danger } = theme();
  if (!summary) return <Figure label="الرسوم" value="—" />;
  const isLate = summary.overdueInstallmentsCount > 0;
  return <Figure label="الرسوم" value={isLate ? 'متأخر' : 'مسدّد'} color={isLate ? danger : success} />;
}

function Figure({ label, value, color = theme().ink }: { label: string; value: string; color?: string }) {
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
