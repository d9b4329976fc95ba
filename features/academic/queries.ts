import { type QueryClient, useQuery } from '@tanstack/react-query';

import { fetchStudents, type StudentFilter } from '../students/api';
import {
  fetchAcademicYears,
  fetchActiveAcademicYear,
  fetchClassSchedule,
  fetchGrades,
  fetchSections,
  fetchSubjects,
  fetchTeachingAssignments,
  type TeachingFilter,
} from './api';
import type { AcademicYear, Section } from './records';
import { activeYearOf } from './rules';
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

export const useAcademicYears = () => useQuery({ queryKey: m2Keys.academicYears, queryFn: fetchAcademicYears });

export const useActiveAcademicYear = () =>
  useQuery({ queryKey: m2Keys.activeAcademicYear, queryFn: fetchActiveAcademicYear });

export const useGrades = () => useQuery({ queryKey: m2Keys.grades, queryFn: fetchGrades });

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

export const useSubjects = () => useQuery({ queryKey: m2Keys.subjects, queryFn: fetchSubjects });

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
