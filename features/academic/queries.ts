import { type QueryClient, useQuery } from '@tanstack/react-query';

import { getErrorStatus } from '../../core/http/errors';
import { queryClient } from '../../core/queryClient';
import { cacheRoots } from '../../core/writes/cacheRoots';
import { holds, type RecordKind, useChange, useCreation, useCurrent, useRemoval } from '../../core/writes/recordWrites';
import { useWrite } from '../../core/writes/useWrite';
import {
  type AfterFailure,
  assignStudentsToSection,
  assignStudentToSection,
  fetchStudents,
  type StudentFilter,
  unassignStudentFromSection,
} from '../students/api';
import { profileQuery } from '../students/profileQuery';
import {
  activateAcademicYear,
  archiveAcademicYear,
  createAcademicYear,
  createClassScheduleEntry,
  createGrade,
  createSection,
  createSubject,
  createTeachingAssignment,
  deleteAcademicYear,
  deleteClassScheduleEntry,
  deleteGrade,
  deleteSection,
  deleteSubject,
  deleteTeachingAssignment,
  fetchAcademicYears,
  fetchActiveAcademicYear,
  fetchClassSchedule,
  fetchGrades,
  fetchSections,
  fetchSubjects,
  fetchTeachingAssignments,
  type TeachingFilter,
  updateAcademicYear,
  updateClassScheduleEntry,
  updateGrade,
  updateSection,
  updateSubject,
  updateTeachingAssignment,
} from './api';
import type {
  AcademicYear,
  AcademicYearBody,
  ClassScheduleBody,
  ClassScheduleEntry,
  Grade,
  GradeBody,
  Section,
  SectionBody,
  Subject,
  SubjectBody,
  TeachingAssignment,
  TeachingAssignmentBody,
} from './records';
import { activeYearOf, findGradeByName, findSectionByName, nextGradeOrder, type SectionName } from './rules';
import { sectionOptionKeys } from './sectionOptions';
import { useViewedYearId } from './viewedYear';

export const m2Keys = {
  all: ['m2'],
  academicYears: ['m2', 'academic-years'],
  activeAcademicYear: ['m2', 'academic-years', 'active'],
  grades: ['m2', 'grades'],
  allSections: ['m2', 'sections'],
  sections: (gradeId?: string, yearId?: string) => ['m2', 'sections', gradeId ?? null, yearId ?? 'active'],
  subjects: ['m2', 'subjects'],
  allTeachingAssignments: ['m2', 'teaching-assignments'],
  teachingAssignments: ({ teacherId, sectionId, academicYearId }: TeachingFilter = {}) => [
    'm2',
    'teaching-assignments',
    teacherId ?? null,
    sectionId ?? null,
    academicYearId ?? 'active',
  ],
  allClassSchedules: ['m2', 'class-schedule'],
  classSchedule: ({ sectionId, teacherId }: TeachingFilter = {}) => [
    'm2',
    'class-schedule',
    sectionId ?? null,
    teacherId ?? null,
  ],
  allStudents: ['m2', 'students'],
  students: ({ gradeId, sectionId, search, academicYearId }: StudentFilter) => [
    'm2',
    'students',
    gradeId ?? null,
    sectionId ?? null,
    search ?? '',
    academicYearId ?? 'active',
  ],
};

const yearsQuery = { queryKey: m2Keys.academicYears, queryFn: fetchAcademicYears };
const gradesQuery = { queryKey: m2Keys.grades, queryFn: fetchGrades };
const subjectsQuery = { queryKey: m2Keys.subjects, queryFn: fetchSubjects };

export const useAcademicYears = () => useQuery(yearsQuery);

export const useActiveAcademicYear = () =>
  useQuery({ queryKey: m2Keys.activeAcademicYear, queryFn: fetchActiveAcademicYear });

export const useGrades = () => useQuery(gradesQuery);

/** The sections of the viewed year. */
export const useSections = (gradeId?: string) => useSectionsOfYear(useViewedYearId(), gradeId);

/** Without a year: the sections of the active year, even if another one is viewed. */
export const useSectionsOfYear = (yearId?: string, gradeId?: string) =>
  useQuery({
    queryKey: m2Keys.sections(gradeId, yearId),
    queryFn: async ({ client }) => {
      const sections = await fetchSections(gradeId, yearId);
      if (!yearId) readYearsAfterSwitch(client, sections);
      return sections;
    },
  });

/** Otherwise, after another year was activated, its sections would appear under the former year's name. */
function readYearsAfterSwitch(cache: QueryClient, activeSections: Section[]) {
  const known = activeYearOf(cache.getQueryData<AcademicYear[]>(m2Keys.academicYears));
  if (known && activeSections.some(({ academicYearId }) => academicYearId !== known.id)) {
    void cache.invalidateQueries({ queryKey: m2Keys.academicYears });
  }
}

export const useSubjects = () => useQuery(subjectsQuery);

/** Without a filter: all assignments of the viewed year. */
export function useTeachingAssignments(filter?: Pick<TeachingFilter, 'teacherId' | 'sectionId'>) {
  const academicYearId = useViewedYearId();
  const asked = filter ?? { academicYearId };
  return useQuery({ queryKey: m2Keys.teachingAssignments(asked), queryFn: () => fetchTeachingAssignments(asked) });
}

export const useClassSchedule = (filter?: TeachingFilter) =>
  useQuery({ queryKey: m2Keys.classSchedule(filter), queryFn: () => fetchClassSchedule(filter) });

/** The students of the viewed year. */
export const useStudents = (filter?: Omit<StudentFilter, 'academicYearId'>) =>
  useStudentsOfYear({ ...filter, academicYearId: useViewedYearId() });

/**
 * Without a year: the students of the active year, even if another one is viewed. Stops reading a search that is no
 * longer wanted, so that the next one needn't share the line with it.
 */
export const useStudentsOfYear = (filter: StudentFilter, { enabled = true } = {}) =>
  useQuery({ queryKey: m2Keys.students(filter), queryFn: ({ signal }) => fetchStudents(filter, signal), enabled });

/** Built from grades and sections by other features. */
const SECTION_OPTIONS = Object.values(sectionOptionKeys);

const years: RecordKind<AcademicYear, AcademicYearBody> = {
  lists: m2Keys.academicYears,
  async create(body) {
    // The wizard goes on with the year, but some servers answer with nothing.
    const year = (await createAcademicYear(body)) ?? (await fetchAcademicYears()).find((one) => holds(one, body));
    if (!year) throw new Error('The new school year is not in the list.');
    return year;
  },
  update: updateAcademicYear,
  remove: deleteAcademicYear,
  listOf: () => yearsQuery,
};

const grades: RecordKind<Grade, GradeBody> = {
  lists: m2Keys.grades,
  refreshes: [m2Keys.allSections, ...SECTION_OPTIONS],
  create: createGrade,
  update: updateGrade,
  remove: deleteGrade,
  listOf: () => gradesQuery,
  // Its order changes with each grade that is put before it.
  sameBy: ['name'],
};

const sections: RecordKind<Section, SectionBody> = {
  lists: m2Keys.allSections,
  refreshes: [m2Keys.grades, ...SECTION_OPTIONS],
  create: createSection,
  update: updateSection,
  remove: deleteSection,
  listOf: ({ gradeId, academicYearId }) => ({
    queryKey: m2Keys.sections(gradeId, academicYearId),
    queryFn: () => fetchSections(gradeId, academicYearId),
  }),
};

const subjects: RecordKind<Subject, SubjectBody> = {
  lists: m2Keys.subjects,
  create: createSubject,
  update: updateSubject,
  remove: deleteSubject,
  listOf: () => subjectsQuery,
  // The first letters make the code: two names may share one.
  sameBy: ['code', 'name'],
};

const teachingAssignments: RecordKind<TeachingAssignment, TeachingAssignmentBody> = {
  lists: m2Keys.allTeachingAssignments,
  // A section's new teacher takes over its lessons.
  refreshes: [m2Keys.allClassSchedules],
  create: createTeachingAssignment,
  update: updateTeachingAssignment,
  remove: deleteTeachingAssignment,
  listOf: ({ sectionId }) => ({
    queryKey: m2Keys.teachingAssignments({ sectionId }),
    queryFn: () => fetchTeachingAssignments({ sectionId }),
  }),
};

const lessons: RecordKind<ClassScheduleEntry, ClassScheduleBody> = {
  lists: m2Keys.allClassSchedules,
  refreshes: [m2Keys.allTeachingAssignments],
  create: createClassScheduleEntry,
  update: updateClassScheduleEntry,
  remove: deleteClassScheduleEntry,
  listOf: ({ sectionId }) => ({
    queryKey: m2Keys.classSchedule({ sectionId }),
    queryFn: () => fetchClassSchedule({ sectionId }),
  }),
};

export const useCurrentAcademicYear = (opened?: AcademicYear) =>
  useCurrent(years.lists, opened, () => queryClient.fetchQuery(yearsQuery));
export const useCreateAcademicYear = () => useCreation(years);
/** For the wizard, which proposes the year after the latest one. */
export const useCreateNextYear = () => useCreation({ ...years, proposesNext: true });
export const useUpdateAcademicYear = () => useChange(years);
export const useDeleteAcademicYear = () => useRemoval(years);

export const useCurrentGrade = (opened?: Grade) =>
  useCurrent(grades.lists, opened, () => queryClient.fetchQuery(gradesQuery));
export const useCreateGrade = () => useCreation(grades);
export const useUpdateGrade = () => useChange(grades);
export const useDeleteGrade = () => useRemoval(grades);

export const useCurrentSection = (opened?: Section) =>
  useCurrent(sections.lists, opened, ({ academicYearId }) => fetchSections(undefined, academicYearId));
export const useCreateSection = () => useCreation(sections);
export const useUpdateSection = () => useChange(sections);
export const useDeleteSection = () => useRemoval(sections);

/** Creates the grades that are missing and returns them all. */
export const useCreateMissingGrades = () =>
  useWrite(
    (names: string[]) =>
      createMissing(names, fetchGrades, findGradeByName, (name, grades) =>
        createGrade({ name, order: nextGradeOrder(grades) }),
      ),
    { refreshes: [m2Keys.grades] },
  );

/** Creates the sections of one year that are missing and returns all of the year. */
export const useCreateMissingSections = (academicYearId = '') =>
  useWrite(
    ({ sections, onCreated }: { sections: SectionName[]; onCreated?: (all: Section[]) => void }) =>
      createMissing(
        sections,
        () => fetchSections(undefined, academicYearId),
        findSectionByName,
        (section) => createSection({ ...section, academicYearId }),
        onCreated,
      ),
    { refreshes: [m2Keys.allSections, ...SECTION_OPTIONS], endsRefreshed: true },
  );

/**
 * Creates one record after the other, so that a retry after a failure sends only what is still missing. A request that
 * the browser has repeated by itself is refused with 409: the record is there then.
 */
async function createMissing<Wanted, Row>(
  wanted: readonly Wanted[],
  read: () => Promise<Row[]>,
  find: (all: Row[], wanted: Wanted) => Row | undefined,
  create: (wanted: Wanted, all: Row[]) => Promise<Row | null>,
  onCreated?: (all: Row[]) => void,
) {
  let all = await read();
  for (const one of wanted) {
    if (!find(all, one)) {
      try {
        const created = await create(one, all);
        // Some servers answer with nothing.
        all = created ? [...all, created] : await read();
      } catch (failure) {
        if (getErrorStatus(failure) !== 409) throw failure;
        all = await read();
        if (!find(all, one)) throw failure;
      }
    }
    onCreated?.(all);
  }
  return all;
}

export const useCurrentSubject = (opened?: Subject) =>
  useCurrent(subjects.lists, opened, () => queryClient.fetchQuery(subjectsQuery));
export const useCreateSubject = () => useCreation(subjects);
export const useUpdateSubject = () => useChange(subjects);
export const useDeleteSubject = () => useRemoval(subjects);

export const useCurrentTeachingAssignment = (opened?: TeachingAssignment) =>
  useCurrent(
    teachingAssignments.lists,
    opened,
    ({ sectionId }) => fetchTeachingAssignments({ sectionId }),
    () => fetchTeachingAssignments({}),
  );
export const useCreateTeachingAssignment = (about?: string) => useCreation(teachingAssignments, about);
export const useUpdateTeachingAssignment = () => useChange(teachingAssignments);
export const useDeleteTeachingAssignment = () => useRemoval(teachingAssignments);

export const useCurrentClassSchedule = (opened?: ClassScheduleEntry) =>
  useCurrent(
    lessons.lists,
    opened,
    ({ sectionId }) => fetchClassSchedule({ sectionId }),
    () => fetchClassSchedule(),
  );
export const useCreateClassSchedule = (about?: string) => useCreation(lessons, about);
export const useUpdateClassSchedule = () => useChange(lessons);
export const useDeleteClassSchedule = () => useRemoval(lessons);

export const useActivateAcademicYear = () => useYearSwitch(activateAcademicYear);
export const useArchiveAcademicYear = () => useYearSwitch(archiveAcademicYear);

const useYearSwitch = (switchYear: typeof activateAcademicYear) =>
  useWrite(switchYear, {
    refreshes: [
      m2Keys.all,
      cacheRoots.students,
      cacheRoots.users,
      cacheRoots.reports,
      cacheRoots.assessments,
      cacheRoots.finance,
      cacheRoots.calendar,
    ],
    // Otherwise the lists of the former year would be on show until they are refetched.
    shows: (cache) =>
      void cache.resetQueries({ queryKey: m2Keys.all, predicate: ({ queryKey }) => queryKey.at(-1) === 'active' }),
    endsRefreshed: true,
  });

/** Only the server knows the new rosters and student counts. */
const effects = { refreshes: [m2Keys.allStudents, m2Keys.allSections, cacheRoots.students], endsRefreshed: true };

export const useAssignStudentToSection = (...about: (string | undefined)[]) =>
  useWrite(
    ({ studentId, toSectionId }: { studentId: string; toSectionId: string }): Promise<unknown> =>
      assignStudentToSection(studentId, toSectionId),
    {
      about,
      refreshes: [...effects.refreshes, cacheRoots.users, cacheRoots.adminFigures],
      endsRefreshed: true,
      // A repeated transfer would appear twice in the student's history.
      finds: {
        kind: ({ studentId }) => ['transfer', studentId],
        list: ({ studentId }) => profileQuery(studentId),
        equal: (student, { toSectionId }) => (student.sectionId === toSectionId ? [student] : []),
      },
    },
  );

/** Moves the students one by one and refreshes the lists once. The report lists the failures. */
export const useAssignStudentsToSection = (afterFailure: AfterFailure, sectionName?: string) =>
  useWrite(
    ({ studentIds, toSectionId }: { studentIds: string[]; toSectionId: string }) =>
      assignStudentsToSection(studentIds, toSectionId, afterFailure),
    { ...effects, about: sectionName },
  );

export const useUnassignStudentFromSection = () => useWrite(unassignStudentFromSection, effects);
