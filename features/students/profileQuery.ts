/*
 * Pairs the key of a student's profile with its request, so that different callers share one cache
 * entry.
 */
import { cacheRoots } from '../../core/writes/cacheRoots';
import { fetchStudentProfile } from './api';

export const profileKey = (studentId?: string) => [...cacheRoots.students, 'student-profile', studentId];

/** The office's view of a student. */
export const profileQuery = (studentId: string) => ({
  queryKey: profileKey(studentId),
  queryFn: () => fetchStudentProfile(studentId),
});
