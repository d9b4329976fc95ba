import type { AttendanceStatus } from './records';

/** Students are excused for a reason, which they and their guardians read. */
export const EXCUSE_REASON_MAX_LENGTH = 300;

/** How many records there are of each status. */
export type AttendanceCounts = Record<AttendanceStatus, number>;

export function countStatuses(records: readonly { status: AttendanceStatus }[]): AttendanceCounts {
  const counts: AttendanceCounts = { PRESENT: 0, LATE: 0, ABSENT: 0, EXCUSED: 0 };
  for (const { status } of records) counts[status] += 1;
  return counts;
}

/** In percent, to two decimals. Who was excused counts neither for nor against; null when nothing counts. */
export function attendanceRate({ PRESENT, LATE, ABSENT }: Omit<AttendanceCounts, 'EXCUSED'>): number | null {
  const counted = PRESENT + LATE + ABSENT;
  return counted === 0 ? null : Math.round(((PRESENT + LATE) * 10_000) / counted) / 100;
}

/** The same to a whole number, as a teacher's days show it. */
export function wholeRate({ PRESENT, LATE, ABSENT }: Omit<AttendanceCounts, 'EXCUSED'>): number | null {
  const counted = PRESENT + LATE + ABSENT;
  return counted === 0 ? null : Math.round(((PRESENT + LATE) / counted) * 100);
}
