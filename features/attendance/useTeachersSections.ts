import { sectionsOf } from '../academic/assignments';
import { useActingTeacherId } from '../accounts/actingTeacher';
import { useTeachingAssignments } from '../academic/queries';

/**
 * The sections of the teacher whom a secretary acts for. For teachers themselves, the server returns only their own.
 */
export function useTeachersSections() {
  const teacherId = useActingTeacherId();
  const assignments = useTeachingAssignments(teacherId ? { teacherId } : undefined);
  return { ...assignments, sections: sectionsOf(assignments.data) };
}
