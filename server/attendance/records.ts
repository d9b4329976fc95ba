import type { YmdDate } from '../../core/dates';
import type { AttendanceStatus } from '../../features/attendance/records';
import { Collection } from '../collection';

export type AttendanceRecord = {
  id: string;
  studentId: string;
  /** Where the student sat on that day. */
  sectionId: string;
  date: YmdDate;
  status: AttendanceStatus;
};

export const attendanceRecords = () => ({ attendance: new Collection<AttendanceRecord>('attendance') });

declare module '../institute' {
  interface Institute extends ReturnType<typeof attendanceRecords> {}
}
