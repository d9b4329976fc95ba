import type { SectionRecord } from './academic/records';
import type { Caller } from './caller';
import { forbidden } from './refusal';
import { childrenOf, isSameChild, studentOf } from './students/families';
import type { StudentRecord } from './students/records';

/** The sections that a student, a guardian's children or a teacher belong to; null for others, who may see all. */
export function ownSectionIds({ account, institute }: Caller): Set<string | null | undefined> | null {
  const { id, role } = account;
  if (role === 'STUDENT') return new Set([studentOf(institute, id)?.sectionId]);
  if (role === 'GUARDIAN') return new Set(childrenOf(institute, id).map(({ student }) => student.sectionId));
  if (role !== 'TEACHER') return null;
  return new Set(institute.assignments.where('teacherId', id).map(({ sectionId }) => sectionId));
}

/** Returns the section. Throws if the caller may not see it. */
export function requireSection(caller: Caller, id: string): SectionRecord {
  const section = caller.institute.sections.get(id);
  if (ownSectionIds(caller)?.has(id) === false) throw forbidden();
  return section;
}

/** Returns the student. Throws for other students, other guardians and teachers of other sections. */
export function requireStudent(caller: Caller, id: string): StudentRecord {
  const { account, institute } = caller;
  const student = institute.students.get(id);
  const isOwn = {
    STUDENT: () => student.userId === account.id,
    GUARDIAN: () => childrenOf(institute, account.id).some((child) => isSameChild(institute, id, child.student.id)),
    TEACHER: () => !!student.sectionId && !!ownSectionIds(caller)?.has(student.sectionId),
  };
  const { role } = account;
  if (role in isOwn && !isOwn[role as keyof typeof isOwn]()) throw forbidden();
  return student;
}
