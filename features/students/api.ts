import { isCancel } from 'axios';

import { post, list, read, remove, update } from '../../core/http/calls';
import { apiClient } from '../../core/http/client';
import { path } from '../../core/http/path';
import type { PagedList } from '../../core/http/records';
import type { BulkDeleteReport } from '../accounts/records';
import type {
  AdminStudentFilter,
  AdminStudentRow,
  AttendanceSummary,
  Guardian,
  GuardianChild,
  NewGuardianBody,
  NewStudentBody,
  Student,
  StudentChanges,
  StudentGateEvent,
  StudentGrades,
  StudentRank,
  StudentRow,
} from './records';

/** Without a year, the students of the active one. */
export type StudentFilter = { gradeId?: string; sectionId?: string; search?: string; academicYearId?: string };

export const fetchStudents = (filter?: StudentFilter, signal?: AbortSignal) =>
  list<StudentRow>('/students', { ...filter, search: filter?.search || undefined }, { signal });

export async function assignStudentToSection(studentId: string, toSectionId: string): Promise<void> {
  await apiClient.post(path`/students/${studentId}/transfer`, { toSectionId });
}

/** Refused if the student is in another section by now. */
export async function unassignStudentFromSection({ studentId, sectionId }: { studentId: string; sectionId: string }) {
  await apiClient.delete(path`/students/${studentId}/section`, { params: { sectionId } });
}

export const fetchStudentProfile = (studentId: string) => read<Student>(path`/students/${studentId}`);

/** One page of the active year's students, with today's attendance. */
export const fetchAdminStudents = (filter?: AdminStudentFilter) =>
  read<PagedList<AdminStudentRow>>('/admin/students', { limit: 30, ...filter });

export const createStudent = (body: NewStudentBody) => post<{ accountReactivated: boolean }>('/students', body);

export const updateStudent = (studentId: string, changes: StudentChanges) =>
  update<unknown>(path`/students/${studentId}`, changes);

/** Only turns off the login. The student's record stays, with attendance and marks. */
export const deactivateStudent = (studentId: string) => remove(path`/students/${studentId}`);

/** Permanently deletes the students with all their records. */
export const bulkHardDeleteStudents = (ids: string[]) => post<BulkDeleteReport>('/students/bulk-delete', { ids });

export const createGuardian = (body: NewGuardianBody) => post<unknown>('/guardians', body);

export const fetchGuardianDetail = (guardianId: string) => read<Guardian>(path`/guardians/${guardianId}`);

/** The guardian who signs in with this account. */
export const fetchGuardianByUser = (userId: string) => read<Guardian>(path`/guardians/by-user/${userId}`);

export const addGuardianChildren = (guardianId: string, studentIds: string[]) =>
  post<unknown>(path`/guardians/${guardianId}/students`, { studentIds });

/** Removing the last child also deletes the guardian and the login. */
export const removeGuardianChild = async (guardianId: string, studentId: string) =>
  (await apiClient.delete<{ guardianDeleted: boolean }>(path`/guardians/${guardianId}/students/${studentId}`)).data;

/** Leaves out children whose year is archived. */
export const fetchGuardianChildren = (guardianId: string) =>
  read<GuardianChild[]>(path`/guardians/${guardianId}/students`);

export const fetchStudentAttendanceSummary = (studentId: string) =>
  read<AttendanceSummary>(path`/students/${studentId}/attendance-rate`);

export const fetchStudentRank = (studentId: string) => read<StudentRank>(path`/students/${studentId}/rank`);

export const fetchStudentGrades = (studentId: string) => read<StudentGrades>(path`/students/${studentId}/grades`);

/** Newest first. */
export const fetchStudentGateEvents = (studentId: string, paging: { page: number; limit: number }) =>
  read<PagedList<StudentGateEvent>>(path`/students/${studentId}/gate-events`, paging);

/** Whether to go on with the other students after one was refused. */
export type AfterFailure = 'stop' | 'go on';

export type AssignReport = { moved: string[]; missed: string[]; error?: unknown };

/** Moves the students one after the other; `error` is the last failure. Rejects only if the person has changed. */
export async function assignStudentsToSection(
  studentIds: string[],
  toSectionId: string,
  afterFailure: AfterFailure,
): Promise<AssignReport> {
  const moved = new Set<string>();
  let error: unknown;
  for (const studentId of studentIds) {
    try {
      await assignStudentToSection(studentId, toSectionId);
      moved.add(studentId);
    } catch (failure) {
      // The others would be moved in the next person's name.
      if (isCancel(failure)) throw failure;
      error = failure;
      if (afterFailure === 'stop') break;
    }
  }
  return { moved: [...moved], missed: studentIds.filter((id) => !moved.has(id)), error };
}
