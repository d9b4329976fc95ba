import { useActingTeacherId } from '../accounts/actingTeacher';
import { useTeachingAssignments } from '../academic/queries';
import type { TeachingAssignment } from '../academic/records';
import { sectionLabel } from '../academic/rules';

/** Each section once, by grade and name: a teacher may have two that are called "أ". */
export function sectionsOf(assignments: readonly TeachingAssignment[] = []) {
  const labels = new Map(
    assignments.map(({ section }) => [section.id, sectionLabel(section.grade?.name, section.name)]),
  );
  return [...labels].map(([id, name]) => ({ id, name }));
}

/** The sections of the teacher whose work is being done, or all while nobody is acted for. */
export function useTeachersSections() {
  const teacherId = useActingTeacherId();
  const assignments = useTeachingAssignments(teacherId ? { teacherId } : undefined);
  return { ...assignments, sections: sectionsOf(assignments.data) };
}
