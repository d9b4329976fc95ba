/*
 * Draws what stands above the list of students in the academic report. Counts and bars are derived
 * from the report on each render, and nothing is kept here. The order of the students belongs to
 * the parent: the chip shows the current state and asks for the opposite one.
 */
import { StyleSheet, View } from 'react-native';

import { subjectBand } from '../../../core/figures';
import { Chip, StatTile, Text, theme } from '../../../ui';
import { BarChart, SectionLabel, spacing, Surface } from '../kit';
import { m10Strings } from '../kit/texts';
import type { AcademicReportData } from '../records';
import { hasNoMarks } from '../rules';

const { academic } = m10Strings;

interface Props {
  /**
   * Either summary may be missing from it; both are then treated as empty.
   */
  report: AcademicReportData;
  sorted: boolean;
  /**
   * Gets the new state, not the current one: a press while sorted is false calls onSort(true).
   */
  onSort: (sorted: boolean) => void;
}

/** The part above the students: key figures, the subjects' averages, and the button that sorts the students. */
export function AcademicSummary({ report, sorted, onSort }: Props) {
  // With no subjects the tile shows 0, and a text takes the place of the chart.
  const subjectSummary = report.subjectSummary ?? [];
  // One student without marks is enough to turn the tile to the warning tone; 0 keeps it neutral.
  const withoutMarks = (report.studentSummary ?? []).filter(hasNoMarks).length;
  return (
    <>
      <View style={styles.tiles}>
        <StatTile icon="book-outline" label={academic.kpiSubjects} value={subjectSummary.length} />
        <StatTile
          icon="alert-circle-outline"
          label={academic.kpiNoGrades}
          value={withoutMarks}
          tone={withoutMarks > 0 ? 'warning' : 'neutral'}
        />
      </View>
      <SectionLabel>{academic.subjectsTitle}</SectionLabel>
      <Surface>
        {subjectSummary.length > 0 ? (
          <BarChart
            data={subjectSummary.map(({ subjectId, subjectName, averagePercent, gradesCount }) => ({
              key: subjectId,
              label: subjectName,
              value: averagePercent,
              band: subjectBand(averagePercent),
              caption: academic.gradesCount(gradesCount),
            }))}
          />
        ) : (
          <Text style={[styles.none, { color: theme().ink2 }]}>{academic.empty}</Text>
        )}
      </Surface>
      <View style={styles.heading}>
        <SectionLabel>{academic.studentsTitle}</SectionLabel>
        <Chip label={academic.sortByAverage} active={sorted} onPress={() => onSort(!sorted)} />
      </View>
    </>
  );
}

/**
 * The heading may wrap, so the chip moves below the title when both don't fit in one line.
 */
const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: spacing.sm },
  none: { fontSize: 13, textAlign: 'center' },
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
});
