import type { YmdDate } from '../../core/dates';
import type { AttendancePolicy } from './records';

/** The administration's screens and what each is opened with. */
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

/** What other roles have of attendance. */
export type AttendanceEntryRoutes = {
  /** With section, date and lesson it opens on the roster. A new `openedAt` opens the same one again. */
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
