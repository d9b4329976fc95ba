/*
 * Prints overdue instalments as a single table below their total, in the order the caller gives
 * them. The totals and the table come from the same rows, so the heading, the subtitle and the
 * list cannot disagree.
 */
import { formatDate } from '../../core/dates';
import { formatMoney } from '../../core/money';
import { arrearsTotals } from '../../features/fees/arrears';
import type { ArrearsRow } from '../../features/fees/records';
import type { Institute } from '../institute';
import { Line, pdfOf, Table } from './frame';

/** A list of overdue instalments, for calls to the families. */
export function arrearsReport(institute: Institute, rows: ArrearsRow[]): Promise<Buffer> {
  const { students, count, amount } = arrearsTotals(rows);
  // The shares add up to 18.5. Six columns lose 60 of the 523 points to padding, so a student's
  // name gets 463 × 4 / 18.5, about 100 points, before it wraps and makes the row taller.
  return pdfOf(institute, { title: 'الذمم المتأخّرة', about: `الطلاب: ${students} · الأقساط: ${count}` }, [
    <>
      <Line kind="heading">{`إجمالي المتأخّر: ${formatMoney(amount)}`}</Line>
      <Table
        columns={[
          { title: 'الطالب', share: 4 },
          { title: 'الرقم', share: 2 },
          { title: 'القسط', share: 4.4 },
          { title: 'الاستحقاق', share: 3.4 },
          { title: 'أيام التأخّر', share: 2 },
          { title: 'المتبقّي', share: 2.7 },
        ]}
        rows={rows.map((row) => [
          row.studentName,
          row.studentAcademicNumber,
          `${row.installmentSequence} · ${row.feePlanName}`,
          formatDate(row.dueDate),
          row.daysOverdue,
          formatMoney(row.remaining),
        ])}
      />
    </>,
  ]);
}
