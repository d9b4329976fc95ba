/*
 * Draws one student as a row of a table whose rows are separate list items. First placed marks the
 * two ends of the list, then StudentAverage uses the marks to round the corners and close the
 * table. Sorting or filtering therefore has to come before placed, or the rounded rows end up in
 * the middle.
 */
import { StyleSheet, View } from 'react-native';

import { Text, theme } from '../../../ui';
import { radius, spacing, typography } from '../kit';
import { pct } from '../kit/formats';
import { m10Strings } from '../kit/texts';
import type { AcademicReportData } from '../records';

/** The rows stand in a list of their own, and each draws its part of the table's edge. */
export type PlacedStudent = AcademicReportData['studentSummary'][number] & { isFirst: boolean; isLast: boolean };

/**
 * Copies the students and leaves the given ones as they are. Of three, the first gets isFirst and
 * the third isLast; a single one gets both, and so all four corners.
 */
export const placed = (students: AcademicReportData['studentSummary']): PlacedStudent[] =>
  students.map((student, index) => ({ ...student, isFirst: index === 0, isLast: index === students.length - 1 }));

export function StudentAverage({ student }: { student: PlacedStudent }) {
  const { studentName, sectionLabel, weightedAveragePercent, isFirst, isLast } = student;
  const { glass, line, ink, ink2 } = theme();
  // The loose comparison covers undefined as well as null. An average of 0 is a real one: it is
  // shown as a figure, on the normal background.
  const hasAverage = weightedAveragePercent != null;
  return (
    <View
      style={[
        styles.row,
        { backgroundColor: hasAverage ? glass : line, borderColor: line },
        isFirst && styles.first,
        isLast && styles.last,
      ]}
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
      {hasAverage ? (
        <Text style={[styles.average, { color: ink }]}>{pct(weightedAveragePercent)}</Text>
      ) : (
        <Text style={[typography.caption, { color: ink2 }]}>{m10Strings.academic.noGrades}</Text>
      )}
    </View>
  );
}

/**
 * The last style stands after the row in the style list, so its border width of 0 removes the line
 * below the table.
 */
const styles = StyleSheet.create({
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
  last: { borderBottomStartRadius: radius.lg, borderBottomEndRadius: radius.lg, borderBottomWidth: 0 },
  words: { flex: 1, minWidth: 0 },
  section: { fontSize: 12 },
  average: { ...typography.body, fontWeight: '800' },
});
