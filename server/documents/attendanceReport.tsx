/*
 * Lays out a section's attendance for pdfOf: the average, a table of students by rate, and the
 * gate readings. Without any student summary, one sentence replaces all of it, the readings
 * included. The summary figures and the table come from the same student list, while the readings
 * arrive separately and keep the caller's order.
 */
import { formatDateTime } from '../../core/dates';
import { num, pct } from '../../core/figures';
import type { AttendanceReportData } from '../../features/reports/records';
import { attendanceSummary } from '../../features/reports/rules';
import type { Institute } from '../institute';
import { type Cover, coverOf } from './cover';
import { Line, pdfOf, Table } from './frame';

/**
 * `last` is null for a student without a reading, which prints as a dash.
 */
export type GateReadings = { studentName: string; days: number; last: string | null };

/** Students by attendance, lowest first, then the gate readings. */
export function attendanceReportPdf(
  institute: Institute,
  { studentSummary }: Required<AttendanceReportData>,
  readings: GateReadings[],
  cover: Cover,
) {
  const { average, below } = attendanceSummary(studentSummary);
  // A rate can be null. Counting it as 101, just above the highest percentage, puts such students
  // after those with 100% instead of among the lowest. The number serves the sorting only; the
  // table prints the original rate.
  const rateOf = ({ ratePercent }: (typeof studentSummary)[number]) => ratePercent ?? 101;
  // The list is copied before sorting, since sort would reorder the caller's array. By the printed
  // formula, 15 present, 3 late, 2 absent and 4 excused days make 18 / 20, or 90%.
  return pdfOf(institute, { title: 'تقرير الحضور', about: coverOf(cover) }, [
    studentSummary.length === 0 ? (
      <Line>لا توجد سجلات حضور لهذه الشعبة في المدى المحدّد.</Line>
    ) : (
      <>
        <Line kind="strong">
          متوسط نسبة الشعبة: {pct(average)} · طلاب تحت 75%: {num(below)}
        </Line>
        <Line kind="note">النسبة = (حاضر + متأخر) ÷ (حاضر + متأخر + غائب)، والغياب بعذر مستثنى منها.</Line>
        <Table
          columns={[
            { title: 'الطالب', share: 4 },
            { title: 'النسبة' },
            { title: 'حاضر' },
            { title: 'متأخر' },
            { title: 'غائب' },
            { title: 'بعذر' },
          ]}
          rows={[...studentSummary]
            .sort((a, b) => rateOf(a) - rateOf(b))
            .map(({ studentName, ratePercent, present, late, absent, excused }) => [
              studentName,
              pct(ratePercent),
              present,
              late,
              absent,
              excused,
            ])}
        />
        <Line kind="heading">قراءات البصمة</Line>
        <Table
          columns={[
            { title: 'الطالب', share: 4 },
            { title: 'أيام لها قراءة', share: 2 },
            { title: 'آخر قراءة', share: 4 },
          ]}
          rows={readings.map(({ studentName, days, last }) => [studentName, days, last ? formatDateTime(last) : '—'])}
        />
      </>
    ),
  ]);
}
