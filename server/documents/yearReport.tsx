/*
 * Lays out the finished report of a school year as a PDF. The figures arrive already calculated,
 * so the code here only arranges and formats them: first the totals, subjects and teaching
 * assignments of the whole year, then a block for each section with its attendance, teachers and
 * students. `percent` and `attendanceLine` serve both levels, so that the year and its sections
 * are worded alike.
 */
import { formatChalkDate } from '../../core/dates';
import type { Percent, StatusCounts, YearReport } from '../../features/reports/records';
import type { Institute } from '../institute';
import { Line, pdfOf, Table } from './frame';

/** Not rounded, like on the screen. */
const percent = (value: Percent) => (value == null ? '—' : `${value}%`);

/**
 * Takes the attendance of the year as well as that of a section, and ignores the rate that comes
 * with the counts.
 */
const attendanceLine = ({ present, absent, late, excused }: StatusCounts) =>
  `حاضر ${present} · غائب ${absent} · متأخر ${late} · معذور ${excused}`;

/** The whole year first, then each section with its students. */
export function yearReportPdf(institute: Institute, { generatedAt, data }: YearReport) {
  // `teachers` may be absent from the data. The default turns that into an empty list, which
  // prints the note about no assignments instead of failing on `length`.
  const { year, totals, attendance, subjects, teachers = [], sections } = data;
  const about = `${formatChalkDate(year.startDate)} – ${formatChalkDate(year.endDate)} · صدر بتاريخ ${formatChalkDate(generatedAt)}`;
  // The first element holds the whole year and each section adds one of its own, so a year without
  // sections gives just the first. An empty list of subjects or teachers is replaced by a note,
  // not by a table with only its header. In a section, joining no teachers gives an empty text,
  // which is why `||` can supply the fallback there. The blank cells of the last summary row fill
  // up its four columns.
  return pdfOf(institute, { title: `تقرير نهاية السنة ${year.name}`, about }, [
    <>
      <Line kind="heading">ملخّص عام</Line>
      <Table
        columns={[{ share: 2 }, {}, { share: 2 }, {}]}
        rows={[
          ['الصفوف', totals.grades, 'الشعب', totals.sections],
          ['الطلاب', totals.students, 'الأساتذة', totals.teachers],
          ['المواد', totals.subjects, 'الحصص', totals.lessons],
          ['التقييمات', totals.assessments, 'العلامات', totals.assessmentGrades],
          ['سجلات الحضور', totals.attendanceRecords, 'نسبة الحضور', percent(attendance.ratePercent)],
          ['المعدّل العام', percent(data.averagePercent), '', ''],
        ]}
      />
      <Line>{attendanceLine(attendance)}</Line>
      <Line kind="heading">المواد</Line>
      {subjects.length === 0 && <Line kind="note">لا مواد مُقيَّمة هذه السنة.</Line>}
      {subjects.length > 0 && (
        <Table
          columns={[{ title: 'المادة', share: 3 }, { title: 'التقييمات' }, { title: 'العلامات' }, { title: 'المعدّل' }]}
          rows={subjects.map((subject) => [
            subject.name,
            subject.assessmentsCount,
            subject.gradesCount,
            percent(subject.averagePercent),
          ])}
        />
      )}
      <Line kind="heading">إسنادات التدريس</Line>
      {teachers.length === 0 && <Line kind="note">لا إسنادات تدريس هذه السنة.</Line>}
      {teachers.length > 0 && (
        <Table
          columns={[{ title: 'الأستاذ', share: 2 }, { title: 'الإسنادات', share: 5 }, { title: 'الحصص' }]}
          rows={teachers.map(({ fullName, assignments, lessonsCount }) => [
            fullName,
            assignments.map(({ sectionLabel, subjectName }) => `${sectionLabel} — ${subjectName}`).join('، '),
            lessonsCount,
          ])}
        />
      )}
    </>,
    ...sections.map((section) => (
      <>
        <Line kind="heading">
          {section.gradeName} · {section.name}
        </Line>
        <Line>
          {section.studentCount} طالب · حضور {percent(section.attendance.ratePercent)} · معدّل{' '}
          {percent(section.averagePercent)}
        </Line>
        <Line kind="note">{attendanceLine(section.attendance)}</Line>
        <Line kind="note">
          {`الأساتذة: ${section.teachers.map(({ fullName, subjects }) => `${fullName} (${subjects.join('، ')})`).join(' · ') || 'لا إسناد تدريس'}`}
        </Line>
        <Table
          columns={[
            { title: 'الطالب', share: 4 },
            { title: 'الرقم الأكاديمي', share: 2 },
            { title: 'الحضور' },
            { title: 'المعدّل' },
          ]}
          rows={section.students.map((student) => [
            student.fullName,
            student.academicNumber,
            percent(student.attendance.ratePercent),
            percent(student.averagePercent),
          ])}
        />
      </>
    )),
  ]);
}
