import type { AttendanceStatus } from './records';

/** Students and their guardians can read the reason. */
export const EXCUSE_REASON_MAX_LENGTH = 300;

export type AttendanceCounts = Record<AttendanceStatus, number>;

export function countStatuses(records: readonly { status: AttendanceStatus | null }[]): AttendanceCounts {
  const counts: AttendanceCounts = { PRESENT: 0, LATE: 0, ABSENT: 0, EXCUSED: 0 };
  for (const { status } of records) if (status) counts[status] += 1;
  return counts;
}

/** In percent, to two decimals. Excused days aren't counted. Null if there is nothing to count. */
export function attendanceRate({ PRESENT, LATE, ABSENT }: Omit<AttendanceCounts, 'EXCUSED'>): number | null {
  const counted = PRESENT + LATE + ABSENT;
  return counted === 0 ? null : Math.round(((PRESENT + LATE) * 10_000) / counted) / 100;
}

/** The same as a whole number, for the days of teachers. */
export function wholeRate({ PRESENT, LATE, ABSENT }: Omit<AttendanceCounts, 'EXCUSED'>): number | null {
  const counted = PRESENT + LATE + ABSENT;
  return counted === 0 ? null : Math.round(((PRESENT + LATE) / counted) * 100);
}
