/*
 * Maps each attendance operation to one HTTP call, for lessons, for a section's day, for staff,
 * and for the policies and settings behind them. Reads pass their filter on as the query, and
 * writes send a body. The three calls that save statuses go through `inTurn` under a key that says
 * what they overwrite, so that a correction can't be overtaken by the save it corrects. Saves with
 * different keys don't wait for each other.
 */
import type { YmdDate } from '../../core/dates';
import { post, read, remove, update } from '../../core/http/calls';
import { path } from '../../core/http/path';
import { inTurn } from '../../core/http/inTurn';
import type {
  AttendancePolicy,
  DailyAttendanceRecord,
  DailyConfirmBody,
  DailyRosterRow,
  DeriveResult,
  NewPolicyBody,
  PolicyChanges,
  SessionAttendance,
  SessionAttendanceBody,
  SessionAttendanceSettings,
  StaffAttendanceSettings,
  StaffSettingsBody,
  StaffConfirmBody,
  StaffWorkLog,
} from './records';

export type LessonFilter = { classScheduleId: string; date: YmdDate };
export type RosterFilter = { sectionId: string; date: YmdDate };
export type DailyFilter = { sectionId?: string; date: YmdDate; conflictsOnly: boolean };
export type DateSpan = { fromDate: YmdDate; toDate: YmdDate };
export type StaffFilter = DateSpan & { teacherId?: string; conflictsOnly: boolean };

export const fetchSessionAttendance = ({ classScheduleId, date }: LessonFilter) =>
  read<SessionAttendance>('/attendance/period', { classScheduleId, date });

/**
 * The key holds lesson and date, because the same lesson recurs on other dates and those saves are
 * independent.
 */
export const submitAttendanceBulk = (body: SessionAttendanceBody) =>
  inTurn(`lesson ${body.classScheduleId} ${body.date}`, () => post('/attendance/bulk', body));

export const fetchSessionAttendanceSettings = () => read<SessionAttendanceSettings>('/session-attendance-settings');

export const updateSessionAttendanceSettings = (body: SessionAttendanceSettings) =>
  update('/session-attendance-settings', body);

export const fetchDailyAttendanceRoster = (filter: RosterFilter) =>
  read<DailyRosterRow[]>('/daily-attendance/roster', filter);

/**
 * One turn per section and day: saves for `ninth-a` and `ninth-b` on the same date can be under
 * way together.
 */
export const confirmDailyAttendance = (body: DailyConfirmBody) =>
  inTurn(`section ${body.sectionId} ${body.date}`, () => post('/daily-attendance/confirm', body));

export const fetchDailyAttendanceList = (filter: DailyFilter) =>
  read<DailyAttendanceRecord[]>('/daily-attendance', filter);

/**
 * Takes nothing but a date, so it can't be limited to one section.
 */
export const deriveDailyAttendance = (date: YmdDate) => post<DeriveResult>('/daily-attendance/derive', { date });

export const fetchAttendancePolicies = (gradeId: string) =>
  read<AttendancePolicy[]>('/attendance-policies', { gradeId });

export const createAttendancePolicy = (body: NewPolicyBody) => post<AttendancePolicy>('/attendance-policies', body);

export const updateAttendancePolicy = (id: string, body: PolicyChanges) =>
  update<AttendancePolicy>(path`/attendance-policies/${id}`, body);

export const deleteAttendancePolicy = (id: string) => remove(path`/attendance-policies/${id}`);

export const fetchStaffAttendanceList = (filter: StaffFilter) => read<StaffWorkLog>('/staff-daily-attendance', filter);

/**
 * The path says `me` in place of a teacher's id, so the caller passes only the span.
 */
export const fetchMyWorkLog = (span: DateSpan) => read<StaffWorkLog>('/staff-daily-attendance/me', span);

export const fetchTeacherWorkLog = (teacherId: string, span: DateSpan) =>
  read<StaffWorkLog>(path`/staff-daily-attendance/${teacherId}`, span);

/**
 * The list of ids turns into text joined by commas: teachers a and b give `staff a,b` and the
 * date. Saves share a turn when the teachers, their order and the date are the same.
 */
export const confirmStaffAttendance = (body: StaffConfirmBody) =>
  inTurn(`staff ${body.records.map(({ teacherId }) => teacherId)} ${body.date}`, () =>
    post('/staff-daily-attendance/confirm', body),
  );

export const deriveStaffAttendance = (date: YmdDate) => post<DeriveResult>('/staff-daily-attendance/derive', { date });

export const fetchStaffAttendanceSettings = () => read<StaffAttendanceSettings>('/staff-attendance-settings');

export const updateStaffAttendanceSettings = (body: StaffSettingsBody) =>
  update<StaffAttendanceSettings>('/staff-attendance-settings', body);
