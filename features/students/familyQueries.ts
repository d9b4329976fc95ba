import { keepPreviousData, type QueryClient, skipToken, useQuery, useQueryClient } from '@tanstack/react-query';

import { cacheRoots } from '../../core/cacheRoots';
import { fetchClassSchedule } from '../academic/api';
import type { ClassScheduleEntry } from '../academic/records';
import {
  fetchGuardianChildren,
  fetchStudentAttendanceSummary,
  fetchStudentGateEvents,
  fetchStudentGrades,
  fetchStudentProfile,
  fetchStudentRank,
} from './api';

// What students and guardians read of one student. The office's screens have copies of their own.

type Id = string | undefined;

/** Nothing is asked while nobody is known to ask about. */
const useReadOf = <Answer>(root: readonly string[], id: Id, fetch: (id: string) => Promise<Answer>, staleTime = 0) =>
  useQuery({ queryKey: [...root, id], queryFn: id ? () => fetch(id) : skipToken, staleTime });

const PROFILE = ['student-profile'];

export const useShownStudent = (studentId: Id) => useReadOf(PROFILE, studentId, fetchStudentProfile);

export const useStudentAttendanceSummary = (studentId: Id) =>
  useReadOf(cacheRoots.attendanceSummaries, studentId, fetchStudentAttendanceSummary);

export const useStudentRank = (studentId: Id) => useReadOf(['student-rank'], studentId, fetchStudentRank);

export const useStudentGrades = (studentId: Id) => useReadOf(['student-grades'], studentId, fetchStudentGrades);

export function useStudentTimetable(studentId: Id) {
  const cache = useQueryClient();
  return useReadOf(['student-timetable'], studentId, (id) => fetchStudentTimetable(cache, id));
}

/** The lessons of the section that the student sits in at this moment, which a home is often asking for already. */
async function fetchStudentTimetable(cache: QueryClient, studentId: string): Promise<ClassScheduleEntry[]> {
  const { sectionId } = await cache.fetchQuery({
    queryKey: [...PROFILE, studentId],
    queryFn: () => fetchStudentProfile(studentId),
  });
  return sectionId ? fetchClassSchedule({ sectionId }) : [];
}

/** One page; the one before stays in sight while it loads. */
export const useStudentGateEvents = (studentId: Id, page: number) =>
  useQuery({
    queryKey: ['student-gate-events', studentId, page],
    queryFn: studentId ? () => fetchStudentGateEvents(studentId, { page, limit: 20 }) : skipToken,
    placeholderData: keepPreviousData,
  });

export const useGuardianChildren = (guardianId: Id, { staleTime = 0 } = {}) =>
  useReadOf(['guardian-children'], guardianId, fetchGuardianChildren, staleTime);
