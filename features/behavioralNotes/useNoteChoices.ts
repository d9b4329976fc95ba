/*
 * Loads the sections, subjects and students that a note's form can offer, and shapes them for its
 * select fields. A teacher's sections and subjects both derive from one read of their teaching
 * assignments; the office reads sections, grades and subjects instead. `enabled` keeps the queries
 * of the other role idle. The selected section feeds back in: it decides which students are loaded
 * and, for a teacher, which subjects are listed.
 */
import { useQuery } from '@tanstack/react-query';

import { useAuth } from '../../core/session/operations';
import { choicesOf } from '../../ui/formkit';
import { fetchGrades, fetchSections, fetchSubjects, fetchTeachingAssignments } from '../academic/api';
import { sectionsOf, subjectsOf } from '../academic/assignments';
import { m2Keys, useStudentsOfYear } from '../academic/queries';
import { sectionLabel } from '../academic/rules';
import { useViewedYearId } from '../academic/viewedYear';

/**
 * The options for a note: teachers have their own sections and subjects, the office has all of them. With `isFixed`,
 * the student is given, and the sections aren't loaded.
 */
export function useNoteChoices(sectionId: string | undefined, { isFixed }: { isFixed: boolean }) {
  const { user } = useAuth();
  const isTeacher = user?.role === 'TEACHER';
  const yearId = useViewedYearId();
  const own = { teacherId: user?.id };
  const assignments = useQuery({
    queryKey: m2Keys.teachingAssignments(own),
    queryFn: () => fetchTeachingAssignments(own),
    enabled: isTeacher,
  });
  // Subjects aren't bound to this, as a note about a given student still offers them.
  const ofSchool = { enabled: !isTeacher && !isFixed };
  const sections = useQuery({
    queryKey: m2Keys.sections(undefined, yearId),
    queryFn: () => fetchSections(undefined, yearId),
    ...ofSchool,
  });
  const grades = useQuery({ queryKey: m2Keys.grades, queryFn: fetchGrades, ...ofSchool });
  const subjects = useQuery({ queryKey: m2Keys.subjects, queryFn: fetchSubjects, enabled: !isTeacher });
  // Teachers are offered the sections of the active year, whichever the office views.
  const ofSection = { sectionId, academicYearId: isTeacher ? undefined : yearId };
  // Students are loaded once a section is selected; until then the field's empty text asks for
  // one.
  const students = useStudentsOfYear(ofSection, { enabled: !isFixed && !!sectionId });

  const gradeNames = new Map(grades.data?.map(({ id, name }) => [id, name]));
  // Section names need both reads, so they act as one here: loading while either loads, failed if
  // either fails, and retried together.
  const sectionsWithGrades = {
    isLoading: sections.isLoading || grades.isLoading,
    error: sections.error ?? grades.error,
    refetch: () => Promise.all([sections.refetch(), grades.refetch()]),
  };
  const everySection = sections.data?.map(({ id, name, gradeId }) => ({
    id,
    name: sectionLabel(gradeNames.get(gradeId), name),
  }));
  // A missing number is dropped before joining, so no dot is left hanging: number 12 gives the
  // name, a dot and 12, none gives the name alone.
  const seated = students.data?.map(({ id, fullName, academicNumber }) => ({
    id,
    name: [fullName, academicNumber].filter(Boolean).join(' · '),
  }));
  const taught = subjectsOf(assignments.data, sectionId);
  return {
    isOfViewedYear: !isTeacher,
    sections: isTeacher
      ? { ...choicesOf(assignments, sectionsOf(assignments.data)), emptyText: 'لا شعب مسندة إليك' }
      : { ...choicesOf(sectionsWithGrades, everySection), emptyText: 'لا توجد شعب' },
    subjects: isTeacher
      ? { ...choicesOf(assignments, taught), emptyText: 'لا مواد مسندة لك بهذه الشعبة' }
      : { ...choicesOf(subjects, subjects.data), emptyText: 'لا توجد مواد' },
    students: { ...choicesOf(students, seated), emptyText: sectionId ? 'لا طلاب في هذه الشعبة' : 'اختر الشعبة أولاً' },
    /** Whether the selected subject can stay when another section is selected. */
    isTaughtIn: (subjectId: string, id: string) =>
      !isTeacher || subjectsOf(assignments.data, id).some((subject) => subject.id === subjectId),
  };
}
