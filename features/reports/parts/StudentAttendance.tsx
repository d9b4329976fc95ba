/*
 * Draws one student's attendance as a card: the name and the rate, a bar for the same rate, and
 * four counts below. The rate's colour comes from rateStatus, while the colours of the counts are
 * fixed by a table.
 */
import { StyleSheet, View } from 'react-native';

import { num, pct, rateStatus } from '../../../core/figures';
import { readable, Text, theme } from '../../../ui';
import { RateBar, spacing, type Status, STATUS_COLOR, Surface, typography } from '../kit';
import { m10Strings } from '../kit/texts';
import type { AttendanceReportData, StatusCounts } from '../records';

/**
 * One entry of the report's student list, which may itself be missing, hence NonNullable.
 */
export type AttendedStudent = NonNullable<AttendanceReportData['studentSummary']>[number];

/**
 * The order here is the order on the card. Each key selects both the student's count and its label
 * in the strings, so a new key needs an entry in both.
 */
const COUNTS: [keyof StatusCounts, Status][] = [
  ['present', 'good'],
  ['late', 'warn'],
  ['absent', 'bad'],
  ['excused', 'none'],
];

export function StudentAttendance({ student }: { student: AttendedStudent }) {
  const { studentName, ratePercent } = student;
  const { ink } = theme();
  // Palette colours go through readable because they are used for text here.
  const colored = (status: Status) => ({ color: readable(STATUS_COLOR[status]) });
  return (
    <Surface style={styles.card}>
      <View style={styles.head}>
        <Text numberOfLines={1} style={[styles.name, { color: ink }]}>
          {studentName}
        </Text>
        <Text style={[styles.rate, colored(rateStatus(ratePercent))]}>{pct(ratePercent)}</Text>
      </View>
      <RateBar value={ratePercent} />
      <View style={styles.counts}>
        {COUNTS.map(([key, status]) => (
          <View key={key} style={styles.count}>
            <Text style={[styles.figure, { color: ink }]}>{num(student[key])}</Text>
            <Text style={[styles.label, colored(status)]}>{m10Strings.attendance[key]}</Text>
          </View>
        ))}
      </View>
    </Surface>
  );
}

/**
 * The name may shrink and is cut to one line, so a long one leaves room for the rate. The counts
 * share the width equally, whatever their digits.
 */
const styles = StyleSheet.create({
  card: { gap: spacing.sm },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing.sm },
  name: { ...typography.body, flexShrink: 1, fontWeight: '600' },
  rate: { ...typography.body, fontWeight: '800' },
  counts: { flexDirection: 'row' },
  count: { flex: 1, alignItems: 'center' },
  figure: { ...typography.body, fontWeight: '800' },
  label: { fontSize: 12 },
});
