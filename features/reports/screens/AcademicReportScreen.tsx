/*
 * Shows the academic report for a section, a grade or the whole institute, with its filters, a PDF
 * export and a list of students that can be sorted. The stored scope is resolved against the
 * sections the user may choose, then joined with the period into the parameters of the query. Its
 * answer feeds the summary and the grouped rows, while the shared page takes care of the layout.
 * Sorting happens on the phone and needs no new request.
 */
import { useMemo, useState } from 'react';

import { exportAcademicReportPdf } from '../api';
import { paramsOf, parseStoredScope, resolveScope } from '../filters';
import { ReportScopePicker } from '../kit';
import type { ReportScope } from '../kit/scope';
import { m10Strings } from '../kit/texts';
import { AcademicSummary } from '../parts/AcademicSummary';
import { useStoredFilter, useReportRange } from '../parts/storedFilters';
import { ReportPage } from '../parts/ReportPage';
import { inGroups, type StudentGroup, StudentAverages } from '../parts/StudentAverages';
import { useAcademicReport, useScopedSections } from '../queries';
import { byAverage } from '../rules';

const { academic, filters } = m10Strings;

/**
 * Completes the note on the PDF. Until a scope is chosen, the words for a section are used.
 */
const PDF_COVERS: Record<ReportScope['kind'], string> = {
  section: 'للشعبة',
  grade: 'للصف كاملاً',
  all: 'للمعهد كله',
};

/**
 * A group is known by its first student, so it must hold at least one, and no student may lead two
 * groups. Sorting can change who leads, and with it the keys.
 */
const keyOf = ({ students }: StudentGroup) => students[0]!.studentId;
/**
 * Defined outside the component, so the list gets the same function on every render.
 */
const renderGroup = (group: StudentGroup) => <StudentAverages group={group} />;

export function AcademicReportScreen() {
  const sections = useScopedSections();
  const allowWide = !sections.scoped;
  const [remembered, setScope] = useStoredFilter<ReportScope | null>('academic.scope', null, parseStoredScope);
  const [range, setRange] = useReportRange('academic');
  // The remembered choice is resolved again on each render, as the sections arrive later and can
  // change. Only the result goes to the picker and the query; it isn't written back to the store.
  const scope = resolveScope(remembered, sections.data, allowWide);
  // Stays null without a scope, which keeps the query from running.
  const params = scope && { ...paramsOf(scope), ...range };
  const report = useAcademicReport(params);
  const [sorted, setSorted] = useState(false);

  const { data } = report;
  // Before sorting, the students keep the order of the server. Groups are formed after sorting,
  // since they depend on who stands next to whom.
  const rows = useMemo(() => {
    const students = data?.studentSummary ?? [];
    return inGroups(sorted ? byAverage(students) : students);
  }, [data, sorted]);
  // One of the two lists is enough for a summary. A length of 0 counts as no figures.
  const hasFigures = !!data && (data.subjectSummary?.length || data.studentSummary?.length);

  return (
    <ReportPage
      picker={
        <ReportScopePicker
          options={sections.data}
          value={scope}
          onChange={setScope}
          loading={sections.isLoading}
          isError={sections.isError}
          onRetry={sections.refetch}
          allowWide={allowWide}
          hint={sections.scoped ? filters.teacherScopeHint : undefined}
        />
      }
      refetchChoices={sections.refetch}
      range={range}
      onRange={setRange}
      report={params && report}
      pdfNote={`بشعار المعهد وهويّته · ${PDF_COVERS[scope?.kind ?? 'section']} والفترة المختارة`}
      pdf={{
        key: 'academic',
        title: 'التقرير الأكاديمي',
        caption: 'متوسط المواد وترتيب الطلاب بمعدّلاتهم',
        icon: 'school-outline',
        run: () => exportAcademicReportPdf(params ?? {}),
      }}
      failureTitle={academic.loadError}
      emptyTitle={academic.empty}
      summary={hasFigures ? <AcademicSummary report={data} sorted={sorted} onSort={setSorted} /> : null}
      rows={rows}
      keyOf={keyOf}
      renderRow={renderGroup}
    />
  );
}
