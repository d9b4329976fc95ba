import { compareNames } from '../../core/text/arabic';
import type { AttendanceStatus, StaffAttendanceDay } from './records';
import { wholeRate } from './rules';

/** The totals of a teacher's days in a period. */
export interface TeacherRollup extends Record<AttendanceStatus, number> {
  teacherId: string;
  fullName: string;
  /** Days whose status the administration has overridden. */
  conflicts: number;
  totalMinutesLate: number;
  days: number;
}

const blank = (teacherId: string, fullName: string): TeacherRollup => ({
  teacherId,
  fullName,
  PRESENT: 0,
  LATE: 0,
  ABSENT: 0,
  EXCUSED: 0,
  conflicts: 0,
  totalMinutesLate: 0,
  days: 0,
});

/** Sorted by name. Includes teachers without any days, and those who have days but aren't in the list. */
export function rollupByTeacher(
  teachers: readonly { id: string; fullName: string }[],
  days: readonly StaffAttendanceDay[],
): TeacherRollup[] {
  const rollups = new Map(teachers.map(({ id, fullName }) => [id, blank(id, fullName)]));
  for (const { teacherId, teacher, finalStatus, minutesLate, hasConflict } of days) {
    const rollup = rollups.get(teacherId) ?? blank(teacherId, teacher.fullName);
    rollups.set(teacherId, rollup);
    rollup.days += 1;
    rollup.totalMinutesLate += minutesLate ?? 0;
    if (hasConflict) rollup.conflicts += 1;
    if (finalStatus && finalStatus in rollup) rollup[finalStatus] += 1;
  }
  return [...rollups.values()].sort((a, b) => compareNames(a.fullName, b.fullName));
}

export const ratePercent = (rollup: TeacherRollup) => wholeRate(rollup);
