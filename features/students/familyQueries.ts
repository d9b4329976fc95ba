import { type QueryClient, skipToken, useQuery, useQueryClient } from '@tanstack/react-query';

import { cacheRoots } from '../../core/writes/cacheRoots';
import { keepPreviousRows } from '../../core/http/keepPreviousRows';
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

// Queries of students and guardians about one student. The office's screens have cache entries of their own.

type Id = string | undefined;

/** Disabled until the id is known. */
const useQueryById = <Answer>(root: readonly string[], id: Id, fetch: (id: string) => Promise<Answer>, staleTime = 0) =>
  useQuery({ queryKey: [...root, id], queryFn: id ? () => fetch(id) : skipToken, staleTime });

const PROFILE = ['student-profile'];

export const useShownStudent = (studentId: Id) => useQueryById(PROFILE, studentId, fetchStudentProfile);

export const useStudentAttendanceSummary = (studentId: Id) =>
  useQueryById(cacheRoots.attendanceSummaries, studentId, fetchStudentAttendanceSummary);

export const useStudentRank = (studentId: Id) => useQueryById(['student-rank'], studentId, fetchStudentRank);

export const useStudentGrades = (studentId: Id) => useQueryById(cacheRoots.studentMarks, studentId, fetchStudentGrades);

export function useStudentTimetable(studentId: Id) {
  const cache = useQueryClient();
  return useQueryById(['student-timetable'], studentId, (id) => fetchStudentTimetable(cache, id));
}

/**
 * The timetable of the student's current section. The profile is fetched through the cache, because a home screen has
 * often requested it already.
 */
async function fetchStudentTimetable(cache: QueryClient, studentId: string): Promise<ClassScheduleEntry[]> {
  const { sectionId } = await cache.fetchQuery({
    queryKey: [...PROFILE, studentId],
    queryFn: () => fetchStudentProfile(studentId),
  });
  return sectionId ? fetchClassSchedule({ sectionId }) : [];
}

/** Keeps showing the previous page while the next one loads. */
export const useStudentGateEvents = (studentId: Id, page: number) =>
  useQuery({
    queryKey: ['student-gate-events', studentId, page],
    queryFn: studentId ? () => fetchStudentGateEvents(studentId, { page, limit: 20 }) : skipToken,
    placeholderData: keepPreviousRows,
  });

export const useGuardianChildren = (guardianId: Id, { staleTime = 5 * 60_000 } = {}) =>
  useQueryById(['guardian-children'], guardianId, fetchGuardianChildren, staleTime);
