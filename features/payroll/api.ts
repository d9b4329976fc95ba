/*
 * Sends the payroll requests for teachers and staff, each group under its own base path. Reads
 * that cover a single month pass it along. Payments are corrected by posting to a reverse path
 * with a reason, not by deleting, and only the decision on a session uses update. Ids go through
 * the path tag, while the fixed base is joined in front of it.
 */
import { post, read, update } from '../../core/http/calls';
import { path } from '../../core/http/path';
import type { YearMonth } from '../../core/money';
import type {
  ExtraSessionsBody,
  PayrollOverview,
  SessionDecision,
  StaffPayoutBody,
  StaffPayrollFile,
  StaffPayrollMonth,
  StaffSalaryBody,
  TeacherAdvanceBody,
  TeacherPayoutBody,
  TeacherPayrollMonth,
  TeacherRateBody,
} from './records';

const TEACHERS = '/finance/teacher-payroll';
const STAFF = '/finance/staff-payroll';

export const fetchPayrollOverview = (month: YearMonth) => read<PayrollOverview>(TEACHERS, { month });

export const fetchTeacherPayroll = (teacherId: string, month: YearMonth) =>
  read<TeacherPayrollMonth>(TEACHERS + path`/teachers/${teacherId}`, { month });

/**
 * The path ends in me instead of an id, and the answer has the same type as for a teacher looked
 * up by id, so the same components can show both.
 */
export const fetchMyPayroll = (month: YearMonth) => read<TeacherPayrollMonth>(`${TEACHERS}/me`, { month });

export const setTeacherRate = (teacherId: string, body: TeacherRateBody) =>
  post(TEACHERS + path`/teachers/${teacherId}/rates`, body);

export const addExtraSessions = (teacherId: string, body: ExtraSessionsBody) =>
  post(TEACHERS + path`/teachers/${teacherId}/extra-sessions`, body);

/**
 * A reason goes along only with a status other than AUTO: { status: 'AUTO', reason: 'x' } is sent
 * with reason undefined, so text left over in a form isn't passed on.
 */
export const decideTeacherSession = (sessionId: string, { status, reason }: SessionDecision) =>
  update(TEACHERS + path`/sessions/${sessionId}`, { status, reason: status === 'AUTO' ? undefined : reason });

export const createTeacherPayout = (teacherId: string, body: TeacherPayoutBody) =>
  post(TEACHERS + path`/teachers/${teacherId}/payouts`, body);

export const createTeacherAdvance = (teacherId: string, body: TeacherAdvanceBody) =>
  post(TEACHERS + path`/teachers/${teacherId}/advances`, body);

export const reverseTeacherAdvance = (advanceId: string, reason: string) =>
  post(TEACHERS + path`/advances/${advanceId}/reverse`, { reason });

export const reverseTeacherPayout = (payoutId: string, reason: string) =>
  post(TEACHERS + path`/payouts/${payoutId}/reverse`, { reason });

export const fetchStaffPayroll = (month: YearMonth) => read<StaffPayrollMonth>(STAFF, { month });

/**
 * Takes no month, unlike the teacher's own payroll: the answer is the same StaffPayrollFile that
 * fetchStaffPayrollDetail reads for a given user.
 */
export const fetchMyStaffPayroll = () => read<StaffPayrollFile>(`${STAFF}/me`);

export const fetchStaffPayrollDetail = (userId: string) => read<StaffPayrollFile>(STAFF + path`/users/${userId}`);

export const setStaffSalary = (userId: string, body: StaffSalaryBody) =>
  post(STAFF + path`/users/${userId}/salaries`, body);

export const createStaffPayout = (userId: string, body: StaffPayoutBody) =>
  post(STAFF + path`/users/${userId}/payouts`, body);

export const reverseStaffPayout = (payoutId: string, reason: string) =>
  post(STAFF + path`/payouts/${payoutId}/reverse`, { reason });
