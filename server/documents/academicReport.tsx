/*
 * Lays out the academic report as one block of content for pdfOf: a table of subject averages, or
 * a note when there are none, followed by the ranked students. The section column appears only
 * when it has something to tell.
 */
import { pct } from '../../core/figures';
import type { AcademicReportData } from '../../features/reports/records';
import { byAverage, hasNoMarks } from '../../features/reports/rules';
import type { Institute } from '../institute';
import { type Cover, coverOf } from './cover';
import { Line, pdfOf, Table } from './frame';

/** Subjects with their averages, then the students, best first. */
export function academicReportPdf(institute: Institute, report: Required<AcademicReportData>, cover: Cover) {
  const { subjectSummary, studentSummary } = report;
  // True for an empty list too. One labelled student is enough to bring the column back, and
  // students without a label then get an empty cell.
  const isOneSection = studentSummary.every(({ sectionLabel }) => !sectionLabel);
  // Table matches cells to columns by position, so this column and the label in each row must come
  // and go together.
  const section = isOneSection ? [] : [{ title: 'الشعبة', share: 3 }];
  // The blocks stay direct children of the fragment, because pdfOf looks only there for tables to
  // split between sheets.
  return pdfOf(institute, { title: 'التقرير الأكاديمي', about: coverOf(cover) }, [
    <>
      <Line kind="heading">متوسط الأداء حسب المادة</Line>
      {subjectSummary.length === 0 && <Line kind="note">لا علامات في هذه الفترة.</Line>}
      {subjectSummary.length > 0 && (
        <Table
          columns={[{ title: 'المادة', share: 4 }, { title: 'عدد العلامات' }, { title: 'المتوسط' }]}
          rows={subjectSummary.map(({ subjectName, gradesCount, averagePercent }) => [
            subjectName,
            gradesCount,
            pct(averagePercent),
          ])}
        />
      )}
      <Line kind="heading">الطلاب بمعدّلاتهم المرجّحة</Line>
      <Table
        columns={[{ title: '#', share: 0.6 }, { title: 'الطالب', share: 4 }, ...section, { title: 'المعدّل' }]}
        rows={byAverage(studentSummary).map((student, index) => [
          index + 1,
          student.studentName,
          ...(isOneSection ? [] : [student.sectionLabel ?? '']),
          hasNoMarks(student) ? 'لا علامات' : pct(student.weightedAveragePercent),
        ])}
      />
    </>,
  ]);
}
