/*
 * Shows the attendance of one section's students over a period, with two summary tiles and a PDF
 * export. The stored section is resolved against those the user may choose and forms the query
 * parameters together with the period. Without a section the query stays idle and the page gets no
 * report. The students from the answer serve both as rows and as the source of the summary.
 */
import { StyleSheet, View } from 'react-native';

import { num, pct, rateStatus } from '../../../core/figures';
import { StatTile, type StatusTone, Text, theme } from '../../../ui';
import { exportAttendanceReportPdf } from '../api';
import { parseStoredId, resolveSectionId } from '../filters';
import { SectionLabel, SectionPicker, spacing, type Status, Surface } from '../kit';
import { m10Strings } from '../kit/texts';
import { useStoredFilter, useReportRange } from '../parts/storedFilters';
import { ReportPage } from '../parts/ReportPage';
import { type AttendedStudent, StudentAttendance } from '../parts/StudentAttendance';
import { useAttendanceReport, useScopedSections } from '../queries';
import { attendanceSummary } from '../rules';

const { attendance, filters } = m10Strings;

/**
 * This and the row renderer stand outside the component, so that their identity doesn't change
 * between renders.
 */
const keyOf = ({ studentId }: AttendedStudent) => studentId;
const renderStudent = (student: AttendedStudent) => <StudentAttendance student={student} />;

export function AttendanceReportScreen() {
  const sections = useScopedSections();
  const [remembered, setSectionId] = useStoredFilter<string | null>('attendance.section', null, parseStoredId);
  const [range, setRange] = useReportRange('attendance');
  // A remembered section counts only after it is resolved against the loaded choices, so the query
  // below never uses the stored id directly.
  const sectionId = resolveSectionId(remembered, sections.data);
  // The period alone isn't enough: attendance is always asked for one section, unlike the academic
  // report, which can cover the institute.
  const params = sectionId === null ? null : { sectionId, ...range };
  const report = useAttendanceReport(params);
  // While the query is idle or loading this is empty, so neither the summary nor rows appear. The
  // rows keep the order of the server; nothing here sorts them.
  const students = report.data?.studentSummary ?? [];

  return (
    <ReportPage
      picker={
        <SectionPicker
          variant="dropdown"
          options={sections.data}
          value={sectionId}
          onChange={setSectionId}
          loading={sections.isLoading}
          isError={sections.isError}
          onRetry={sections.refetch}
          hint={sections.scoped ? filters.teacherScopeHint : undefined}
        />
      }
      refetchChoices={sections.refetch}
      range={range}
      onRange={setRange}
      report={params && report}
      pdfNote="بشعار المعهد وهويّته · للشعبة والفترة المختارتين"
      pdf={{
        key: 'attendance',
        title: 'تقرير الحضور',
        caption: 'حضور كل طالب والأقلّ حضوراً أولاً، والبصمة',
        icon: 'calendar-outline',
        // `async` makes this return a promise in both cases. Without a section it resolves to null
        // and no request is sent.
        run: async () => params && exportAttendanceReportPdf(params),
      }}
      failureTitle={attendance.loadError}
      emptyTitle={attendance.empty}
      summary={students.length > 0 ? <Summary students={students} /> : null}
      rows={students}
      keyOf={keyOf}
      renderRow={renderStudent}
      gap={spacing.sm}
    />
  );
}

/**
 * Translates the status of a rate into a colour tone of the tiles. The `Record` type makes the
 * compiler ask for a tone when a status is added.
 */
const TONES: Record<Status, StatusTone> = {
  good: 'success',
  mid: 'primary',
  warn: 'warning',
  bad: 'danger',
  none: 'neutral',
};

/**
 * Is rendered only with at least one student, though none of them need have a rate.
 */
function Summary({ students }: { students: AttendedStudent[] }) {
  // Rates of 90, 70 and null give an average of 80 and one student below the limit of 75; the null
  // counts in neither. If no student has a rate, the average is null and `below` is 0, so the
  // second tile stays neutral.
  const { average, below } = attendanceSummary(students);
  return (
    <>
      <View style={styles.tiles}>
        <StatTile
          icon="stats-chart-outline"
          label={attendance.kpiAvg}
          value={pct(average)}
          tone={TONES[rateStatus(average)]}
        />
        <StatTile
          icon="trending-down-outline"
          label={attendance.kpiBelow}
          value={num(below)}
          tone={below > 0 ? 'danger' : 'neutral'}
        />
      </View>
      <Surface>
        <Text style={[styles.note, { color: theme().ink2 }]}>{attendance.excusedNote}</Text>
      </Surface>
      <SectionLabel>{attendance.title}</SectionLabel>
    </>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: spacing.sm },
  note: { fontSize: 12 },
});
