import type { YmdDate } from '../../core/dates';
import type { AttendancePolicy } from './records';

export type AttendanceAdminRoutes = {
  AttendanceAdminMenu: undefined;
  AttendancePolicyList: undefined;
  CreateAttendancePolicy: { gradeId: string; sectionId?: string; scopeLabel: string };
  EditAttendancePolicy: { item: AttendancePolicy };
  DailyAttendanceOversight: undefined;
  DailyAttendanceConfirm: { sectionId: string; sectionName: string; date: YmdDate };
  StaffAttendanceOversight: undefined;
  StaffAttendanceDetail: { teacherId: string; teacherName: string };
  StaffAttendanceSettings: undefined;
  SessionAttendanceSettings: undefined;
};

/** The attendance screens of the other roles. */
export type AttendanceEntryRoutes = {
  /** With a section, a date and a lesson it opens the roster at once. A new `openedAt` opens the same one again. */
  MarkAttendance:
    | {
        sectionId?: string;
        date?: YmdDate;
        classScheduleId?: string;
        sectionName?: string;
        lessonLabel?: string;
        openedAt?: unknown;
      }
    | undefined;
  DailyAttendanceRoster: { sectionId?: string; sectionName?: string; date?: YmdDate } | undefined;
  MyWorkLog: undefined;
};

declare module '../../core/navigation' {
  interface AllRoutes extends AttendanceAdminRoutes, AttendanceEntryRoutes {}
}
