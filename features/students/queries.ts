import { keepPreviousData, skipToken, useQuery } from '@tanstack/react-query';

import { sectionOptionKeys } from '../academic/sectionOptions';
import { fetchAdminStudents, fetchGuardianByUser, fetchGuardianDetail, fetchStudentProfile } from './api';
import type { AdminStudentFilter } from './records';

export const m3Keys = {
  allAdminStudents: ['m3', 'admin-students'],
  adminStudents: ({ search, sectionId, status, page, limit }: AdminStudentFilter) => [
    'm3',
    'admin-students',
    search ?? null,
    sectionId ?? null,
    status ?? null,
    page ?? 1,
    limit ?? null,
  ],
  sectionOptions: sectionOptionKeys.students,
  studentProfile: (studentId?: string) => ['m3', 'student-profile', studentId],
  allGuardians: ['m3', 'guardian'],
  guardian: ({ guardianId, userId }: GuardianIds) => ['m3', 'guardian', guardianId ?? null, userId ?? null],
  allButGuardians: ['admin-students', 'section-options', 'student-profile'].map((part) => ['m3', part]),
};

/** A guardian is identified by the guardian's id or by the account's. */
export type GuardianIds = { guardianId?: string; userId?: string };

/** One page of the active year's students. The previous page stays visible while it loads. */
export const useAdminStudents = (filter: AdminStudentFilter) =>
  useQuery({ ...adminStudentsQuery(filter), staleTime: 30_000, placeholderData: keepPreviousData });

export const adminStudentsQuery = (filter: AdminStudentFilter) => ({
  queryKey: m3Keys.adminStudents(filter),
  queryFn: () => fetchAdminStudents(filter),
});

export const useStudentProfile = (studentId: string | undefined) =>
  useQuery({ ...profileQuery(studentId ?? ''), enabled: !!studentId });

export const profileQuery = (studentId: string) => ({
  queryKey: m3Keys.studentProfile(studentId),
  queryFn: () => fetchStudentProfile(studentId),
});

export const useGuardianDetail = ({ guardianId, userId }: GuardianIds) =>
  useQuery({
    queryKey: m3Keys.guardian({ guardianId, userId }),
    queryFn: guardianId
      ? () => fetchGuardianDetail(guardianId)
      : userId
        ? () => fetchGuardianByUser(userId)
        : skipToken,
  });
