import { sectionsOf } from '../academic/assignments';
import { useActingTeacherId } from '../accounts/actingTeacher';
import { useTeachingAssignments } from '../academic/queries';

/** The sections of the teacher whose work is being done, or all while nobody is acted for. */
export function useTeachersSections() {
  const teacherId = useActingTeacherId();
  const assignments = useTeachingAssignments(teacherId ? { teacherId } : undefined);
  return { ...assignments, sections: sectionsOf(assignments.data) };
}
