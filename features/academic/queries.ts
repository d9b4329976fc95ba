import { type QueryKey, useMutation, useQuery, useQueryClient } from '@tanstack/react-query';

import {
  activateAcademicYear,
  archiveAcademicYear,
  assignStudentToSection,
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
  fetchStudents,
  fetchSubjects,
  fetchTeacherOptions,
  fetchTeachingAssignments,
  type StudentFilter,
  type TeachingFilter,
  unassignStudentFromSection,
  updateAcademicYear,
  updateClassScheduleEntry,
  updateGrade,
  updateSection,
  updateSubject,
  updateTeachingAssignment,
} from './api';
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
  teachingAssignments: ({ teacherId, sectionId }: TeachingFilter = {}) => [
    'm2',
    'teaching-assignments',
    teacherId ?? null,
    sectionId ?? null,
  ],
  allClassSchedules: ['m2', 'class-schedule'],
  classSchedule: ({ sectionId, teacherId }: TeachingFilter = {}) => [
    'm2',
    'class-schedule',
    sectionId ?? null,
    teacherId ?? null,
  ],
  teacherOptions: ['m2', 'teacher-options'],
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

const USERS_KEY = ['users'];

/** Grades and sections, and the section choices that other features build from them. */
const ACADEMIC_LISTS = [m2Keys.allSections, m2Keys.grades, ...Object.values(sectionOptionKeys)];

export const useAcademicYears = () => useQuery({ queryKey: m2Keys.academicYears, queryFn: fetchAcademicYears });

export const useActiveAcademicYear = () =>
  useQuery({ queryKey: m2Keys.activeAcademicYear, queryFn: fetchActiveAcademicYear });

export const useGrades = () => useQuery({ queryKey: m2Keys.grades, queryFn: fetchGrades });

/** The sections of the viewed year. */
export const useSections = (gradeId?: string) => useSectionsOfYear(useViewedYearId(), gradeId);

/** Without a year, the sections of the active one, whichever is viewed. */
export const useSectionsOfYear = (yearId?: string, gradeId?: string) =>
  useQuery({ queryKey: m2Keys.sections(gradeId, yearId), queryFn: () => fetchSections(gradeId, yearId) });

export const useSubjects = () => useQuery({ queryKey: m2Keys.subjects, queryFn: fetchSubjects });

export const useTeachingAssignments = (filter?: TeachingFilter) =>
  useQuery({ queryKey: m2Keys.teachingAssignments(filter), queryFn: () => fetchTeachingAssignments(filter) });

export const useClassSchedule = (filter?: TeachingFilter) =>
  useQuery({ queryKey: m2Keys.classSchedule(filter), queryFn: () => fetchClassSchedule(filter) });

export const useTeacherOptions = () => useQuery({ queryKey: m2Keys.teacherOptions, queryFn: fetchTeacherOptions });

/** The students of the viewed year. */
export const useStudents = (filter?: Omit<StudentFilter, 'academicYearId'>) =>
  useStudentsOfYear({ ...filter, academicYearId: useViewedYearId() });

/** Without a year, the students of the active one, whichever is viewed. */
export const useStudentsOfYear = (filter: StudentFilter, { enabled = true } = {}) =>
  useQuery({ queryKey: m2Keys.students(filter), queryFn: () => fetchStudents(filter), enabled });

type Update<Body> = { id: string; body: Body };

const byId =
  <Body, Result>(update: (id: string, body: Body) => Promise<Result>) =>
  ({ id, body }: Update<Body>) =>
    update(id, body);

export const useCreateAcademicYear = () => useWrite(createAcademicYear, m2Keys.academicYears);
export const useUpdateAcademicYear = () => useWrite(byId(updateAcademicYear), m2Keys.academicYears);
export const useDeleteAcademicYear = () => useWrite(deleteAcademicYear, m2Keys.academicYears);
export const useActivateAcademicYear = () => useWrite(activateAcademicYear, m2Keys.all, USERS_KEY);
export const useArchiveAcademicYear = () => useWrite(archiveAcademicYear, m2Keys.all, USERS_KEY);

export const useCreateGrade = () => useWrite(createGrade, ...ACADEMIC_LISTS);
export const useUpdateGrade = () => useWrite(byId(updateGrade), ...ACADEMIC_LISTS);
export const useDeleteGrade = () => useWrite(deleteGrade, ...ACADEMIC_LISTS);

export const useCreateSection = () => useWrite(createSection, ...ACADEMIC_LISTS);
export const useUpdateSection = () => useWrite(byId(updateSection), ...ACADEMIC_LISTS);
export const useDeleteSection = () => useWrite(deleteSection, ...ACADEMIC_LISTS);

export const useCreateSubject = () => useWrite(createSubject, m2Keys.subjects);
export const useUpdateSubject = () => useWrite(byId(updateSubject), m2Keys.subjects);
export const useDeleteSubject = () => useWrite(deleteSubject, m2Keys.subjects);

export const useCreateTeachingAssignment = () => useWrite(createTeachingAssignment, m2Keys.allTeachingAssignments);
export const useUpdateTeachingAssignment = () =>
  useWrite(byId(updateTeachingAssignment), m2Keys.allTeachingAssignments);
export const useDeleteTeachingAssignment = () => useWrite(deleteTeachingAssignment, m2Keys.allTeachingAssignments);

export const useCreateClassSchedule = () =>
  useWrite(createClassScheduleEntry, m2Keys.allClassSchedules, m2Keys.allTeachingAssignments);
export const useUpdateClassSchedule = () =>
  useWrite(byId(updateClassScheduleEntry), m2Keys.allClassSchedules, m2Keys.allTeachingAssignments);
export const useDeleteClassSchedule = () => useWrite(deleteClassScheduleEntry, m2Keys.allClassSchedules);

export const useAssignStudentToSection = () =>
  useWrite(
    ({ studentId, toSectionId }: { studentId: string; toSectionId: string }) =>
      assignStudentToSection(studentId, toSectionId),
    m2Keys.allStudents,
  );
export const useUnassignStudentFromSection = () => useWrite(unassignStudentFromSection, m2Keys.allStudents);

/**
 * A write that refreshes one kind of list is done when that list is up to date, so the screen beneath never shows it
 * stale. Several kinds are refreshed behind it: they'd keep the person waiting for lists that aren't on show.
 */
function useWrite<Input, Result>(write: (input: Input) => Promise<Result>, ...changedKeys: QueryKey[]) {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: (input: Input) => write(input),
    onSuccess: async () => {
      const refreshes = changedKeys.map((queryKey) => queryClient.invalidateQueries({ queryKey }));
      if (refreshes.length === 1) await refreshes[0];
    },
  });
}
