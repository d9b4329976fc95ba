import { compareNames } from '../../core/text/arabic';
import { createSearchMatcher } from '../../core/text/search';
import type { Grade, TeachingAssignment } from './records';
import { sectionLabel, shortSectionLabel } from './rules';

/** By grade, then by section and subject; a section without a known grade comes last. */
export function assignmentsInOrder(assignments: TeachingAssignment[] = [], grades: Grade[] = []) {
  const orders = new Map(grades.map(({ id, order }) => [id, order]));
  const placeOf = ({ section }: TeachingAssignment) => orders.get(section.gradeId) ?? Number.MAX_SAFE_INTEGER;
  return [...assignments].sort(
    (a, b) =>
      placeOf(a) - placeOf(b) ||
      compareNames(a.section.name, b.section.name) ||
      compareNames(a.subject.name, b.subject.name),
  );
}

/** The distinct sections, labelled with their grade, because a teacher may have two that are called "أ". */
export const sectionsOf = (assignments: readonly TeachingAssignment[] = []) =>
  uniqueById(
    assignments.map(({ section }) => ({ id: section.id, name: sectionLabel(section.grade?.name, section.name) })),
  );

/** The distinct subjects that are taught in the section. */
export const subjectsOf = (assignments: readonly TeachingAssignment[] = [], sectionId: string | undefined) =>
  uniqueById(assignments.filter((assignment) => assignment.sectionId === sectionId).map(({ subject }) => subject));

const uniqueById = (records: readonly { id: string; name: string }[]) =>
  records.filter(({ id }, place) => records.findIndex((record) => record.id === id) === place);

type Owner = { id: string; name: string };
type Side = 'teacher' | 'subject';

/** All assignments of an owner, with a line for each teacher of the subject, or for each subject of the teacher. */
export interface AssignmentGroup<T extends Owner = Owner> {
  owner: T;
  lines: { partner: string; assignments: TeachingAssignment[] }[];
  sectionCount: number;
}

/** Groups the assignments by subject or by teacher. */
export function groupAssignments<T extends Owner>(
  side: Side,
  owners: T[],
  assignments: TeachingAssignment[],
): AssignmentGroup<T>[] {
  const partnerSide = side === 'subject' ? 'teacher' : 'subject';
  return owners
    .map((owner) => {
      const own = assignments.filter((assignment) => idOn(side, assignment) === owner.id);
      const partnerIds = [...new Set(own.map((assignment) => idOn(partnerSide, assignment)))];
      const lines = partnerIds.map((partnerId) => {
        const shared = own.filter((assignment) => idOn(partnerSide, assignment) === partnerId);
        return { partner: nameOn(partnerSide, shared[0]!), assignments: shared };
      });
      return { owner, lines, sectionCount: own.length };
    })
    .sort((a, b) => compareNames(a.owner.name, b.owner.name));
}

/** The search matches the names on both sides. */
export function findGroups<T extends Owner>(groups: AssignmentGroup<T>[], search: string) {
  const isFound = createSearchMatcher(search);
  return groups.filter(({ owner, lines }) => [owner.name, ...lines.map(({ partner }) => partner)].some(isFound));
}

const idOn = (side: Side, { teacherId, subjectId }: TeachingAssignment) => (side === 'teacher' ? teacherId : subjectId);

const nameOn = (side: Side, { teacher, subject }: TeachingAssignment) =>
  side === 'teacher' ? teacher.fullName : subject.name;

/** "التاسع · أ" */
export const assignedSection = ({ section }: TeachingAssignment) =>
  shortSectionLabel(section.grade?.name, section.name);

/** "أيمن الأحمد — الرياضيات" */
export const assignmentTitle = ({ teacher, subject }: TeachingAssignment) => `${teacher.fullName} — ${subject.name}`;

/** The teacher of a lesson: the only candidate, or the chosen one of several. */
export const lessonTeacherId = (candidates: { teacherId: string }[], chosenId?: string | null): string | undefined =>
  (candidates.length === 1 ? candidates[0] : candidates.find(({ teacherId }) => teacherId === chosenId))?.teacherId;
