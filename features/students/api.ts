import { list } from '../../core/http/calls';
import { apiClient } from '../../core/http/client';
import { path } from '../../core/http/path';
import type { GuardianChild, StudentRow } from './records';

/** Without a year, the students of the active one. */
export type StudentFilter = { gradeId?: string; sectionId?: string; search?: string; academicYearId?: string };

export const fetchGuardianChildren = async (guardianId: string) =>
  (await apiClient.get<GuardianChild[]>(path`/guardians/${guardianId}/students`)).data;

export const fetchStudents = (filter?: StudentFilter) =>
  list<StudentRow>('/students', { ...filter, search: filter?.search || undefined });

export async function assignStudentToSection(studentId: string, toSectionId: string): Promise<void> {
  await apiClient.post(path`/students/${studentId}/transfer`, { toSectionId });
}

export async function unassignStudentFromSection(studentId: string): Promise<void> {
  await apiClient.delete(path`/students/${studentId}/section`);
}
