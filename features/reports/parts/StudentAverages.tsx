/*
 * Draws the table of students in blocks of a few rows, so that a block is one item of the list.
 * The order of the students is kept, so sorting has to come before inGroups. The blocks at the two
 * ends know their place and round the table's outer corners; those between them have straight
 * edges and join up.
 */
import { StyleSheet, View } from 'react-native';

import { pct } from '../../../core/figures';
import { Text, theme } from '../../../ui';
import { radius, spacing, typography } from '../kit';
import { m10Strings } from '../kit/texts';
import type { AcademicReportData } from '../records';
import { hasNoMarks } from '../rules';

/**
 * The list may be missing from a report, so NonNullable comes before its element type is taken.
 */
type Student = NonNullable<AcademicReportData['studentSummary']>[number];

/**
 * Both flags tell the group's place in the whole table, not that of a student. With up to five
 * students the only group has both.
 */
export interface StudentGroup {
  students: Student[];
  isFirst: boolean;
  isLast: boolean;
}

/**
 * Students in one list item. Twelve give ceil(12 / 5) = 3 groups of 5, 5 and 2, and the third is
 * the last because 3 * 5 >= 12. No students give no groups.
 */
const GROUP = 5;

/**
 * A virtualized list goes through all its items whenever it mounts more of them, which is slow with hundreds. Groups
 * make them fewer.
 */
export const inGroups = (students: Student[]): StudentGroup[] =>
  Array.from({ length: Math.ceil(students.length / GROUP) }, (_, index) => ({
    students: students.slice(index * GROUP, (index + 1) * GROUP),
    isFirst: index === 0,
    isLast: (index + 1) * GROUP >= students.length,
  }));

/** A part of the table of students. The first and the last one have the rounded corners. */
export function StudentAverages({ group: { students, isFirst, isLast } }: { group: StudentGroup }) {
  return (
    <View style={[styles.group, { backgroundColor: theme().glass }, isFirst && styles.first, isLast && styles.last]}>
      {students.map((student) => (
        <StudentAverage key={student.studentId} student={student} />
      ))}
    </View>
  );
}

/**
 * The row paints its own background only when the average is null or undefined; otherwise the
 * group's shows through. An average of 0 isn't null and keeps the group's.
 */
function StudentAverage({ student }: { student: Student }) {
  const { studentName, sectionLabel, weightedAveragePercent } = student;
  const { line, ink, ink2 } = theme();
  return (
    <View
      style={[styles.row, { borderBottomColor: line }, weightedAveragePercent == null && { backgroundColor: line }]}
    >
      <View style={styles.words}>
        <Text numberOfLines={1} style={[typography.body, { color: ink }]}>
          {studentName}
        </Text>
        {!!sectionLabel && (
          <Text numberOfLines={1} style={[styles.section, { color: ink2 }]}>
            {sectionLabel}
          </Text>
        )}
      </View>
      {hasNoMarks(student) ? (
        <Text style={[typography.caption, { color: ink2 }]}>{m10Strings.academic.noGrades}</Text>
      ) : (
        <Text style={[styles.average, { color: ink }]}>{pct(weightedAveragePercent)}</Text>
      )}
    </View>
  );
}

/**
 * Rows are rectangles with backgrounds of their own, so the group hides its overflow; otherwise
 * they would cover its rounded corners.
 */
const styles = StyleSheet.create({
  group: { overflow: 'hidden' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: 48,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  first: { borderTopStartRadius: radius.lg, borderTopEndRadius: radius.lg },
  last: { borderBottomStartRadius: radius.lg, borderBottomEndRadius: radius.lg },
  words: { flex: 1, minWidth: 0 },
  section: { fontSize: 12 },
  average: { ...typography.body, fontWeight: '800' },
});
