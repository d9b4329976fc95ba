/*
 * Checks the grouping, totals, severity limits and day counts of overdue instalments with small
 * made-up rows.
 */
import { arrearsTotals, daysOverdue, groupByStudent, severityOf } from './arrears';
import type { ArrearsRow } from './records';

const row = (studentId: string, daysOverdue: number, remaining: number): ArrearsRow => ({
  studentId,
  studentName: studentId,
  studentAcademicNumber: studentId,
  installmentSequence: 1,
  feePlanName: 'رسوم',
  dueDate: '2026-03-01',
  remaining,
  daysOverdue,
});

test('arrears are grouped by student and sorted by the longest delay, not by the amount', () => {
  // Students b and c tie at 61 days, and b stays first because the sort is stable and b occurs
  // earlier. The rows of b add up to 100 + 50 = 150.
  const rows = [row('a', 10, 900), row('b', 61, 100), row('c', 61, 500), row('b', 5, 50)];
  expect(groupByStudent(rows).map(({ studentId, remaining, worstDays }) => [studentId, remaining, worstDays])).toEqual([
    ['b', 150, 61],
    ['c', 500, 61],
    ['a', 900, 10],
  ]);
  expect(arrearsTotals(rows)).toEqual({ count: 4, students: 3, amount: 1550 });
});

// Both limits are exclusive: 60 is still medium and 30 still recent.
test.each([
  [61, 'severe'],
  [60, 'medium'],
  [31, 'medium'],
  [30, 'recent'],
])('%i days late is %s', (days, severity) => expect(severityOf(days)).toBe(severity));

// Future and unreadable due dates must give 0, not a negative number or NaN.
test.each([
  ['2026-03-10', 1],
  ['2026-03-10T00:00:00.000Z', 1],
  ['2026-03-11', 0],
  ['2026-04-01', 0],
  // A range across a daylight saving change.
  ['2025-10-01', 161],
  ['later', 0],
])('what was due on %s is %i days late on 11 March', (dueDate, days) => {
  expect(daysOverdue(dueDate, '2026-03-11')).toBe(days);
});
