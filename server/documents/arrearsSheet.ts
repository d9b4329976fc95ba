/*
 * Turns overdue instalments into an Excel workbook with one sheet. A single column list drives the
 * header, the cells and the widths, so they stay aligned when a column is added or moved.
 */
import writeExcelFile from 'write-excel-file/node';
import { dayOf } from '../../core/dates';
import type { ArrearsRow } from '../../features/fees/records';

/**
 * Each `value` returns raw data, not formatted text, so that numbers and dates keep their type in
 * Excel and can be sorted there.
 */
const COLUMNS: { title: string; width: number; value: (row: ArrearsRow) => string | number | Date }[] = [
  { title: 'الطالب', width: 28, value: ({ studentName }) => studentName },
  { title: 'الرقم الأكاديمي', width: 16, value: ({ studentAcademicNumber }) => studentAcademicNumber },
  { title: 'خطة الرسوم', width: 26, value: ({ feePlanName }) => feePlanName },
  { title: 'القسط', width: 8, value: ({ installmentSequence }) => installmentSequence },
  // The library writes dates in UTC.
  { title: 'تاريخ الاستحقاق', width: 16, value: ({ dueDate }) => new Date(`${dayOf(dueDate)}T00:00Z`) },
  { title: 'أيام التأخّر', width: 12, value: ({ daysOverdue }) => daysOverdue },
  { title: 'المتبقّي (ل.س)', width: 16, value: ({ remaining }) => remaining },
];

/** The overdue instalments as a right-to-left Excel sheet. */
export const arrearsSheet = (rows: ArrearsRow[]): Promise<Buffer> =>
  writeExcelFile(
    [
      COLUMNS.map(({ title }) => ({ value: title, fontWeight: 'bold' as const })),
      ...rows.map((row) =>
        COLUMNS.map(({ value }) => {
          const content = value(row);
          // Excel stores a date as a serial number, so a date cell needs a format to be shown as a
          // day. Text and numbers go in without one.
          return content instanceof Date ? { value: content, format: 'yyyy-mm-dd' } : { value: content };
        }),
      ),
    ],
    {
      sheet: 'الذمم المتأخرة',
      rightToLeft: true,
      stickyRowsCount: 1,
      columns: COLUMNS.map(({ width }) => ({ width })),
    },
  ).toBuffer();
