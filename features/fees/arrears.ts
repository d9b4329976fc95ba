import { daysBetween, type YmdDate } from '../../core/dates';
import type { ArrearsRow } from './records';

export type ArrearsGroup = {
  studentId: string;
  studentName: string;
  studentAcademicNumber: string;
  rows: ArrearsRow[];
  remaining: number;
  /** Days since the due date of the oldest overdue instalment. */
  worstDays: number;
};

/** Groups overdue instalments by student, the longest overdue first. */
export function groupByStudent(rows: readonly ArrearsRow[]): ArrearsGroup[] {
  const groups = new Map<string, ArrearsGroup>();
  for (const row of rows) {
    const { studentId, studentName, studentAcademicNumber } = row;
    const group = groups.get(studentId) ?? {
      studentId,
      studentName,
      studentAcademicNumber,
      rows: [],
      remaining: 0,
      worstDays: 0,
    };
    group.rows.push(row);
    group.remaining += row.remaining;
    group.worstDays = Math.max(group.worstDays, row.daysOverdue);
    groups.set(studentId, group);
  }
  return [...groups.values()].sort((a, b) => b.worstDays - a.worstDays);
}

export const arrearsTotals = (rows: readonly ArrearsRow[]) => ({
  count: rows.length,
  students: new Set(rows.map(({ studentId }) => studentId)).size,
  amount: rows.reduce((total, { remaining }) => total + remaining, 0),
});

export type Severity = 'severe' | 'medium' | 'recent';

export const severityOf = (days: number): Severity => (days > 60 ? 'severe' : days > 30 ? 'medium' : 'recent');

/** Invalid dates count as not overdue. The server calls this too, with the date of its own clock. */
export const daysOverdue = (dueDate: string, today: YmdDate) => Math.max(0, daysBetween(dueDate, today) || 0);
