import { type QueryKey, useQuery } from '@tanstack/react-query';

import { cacheRoots } from '../../core/cacheRoots';
import { showAdded } from '../../core/cachedRecords';
import { useWrite } from '../../core/useWrite';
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
  fetchTeacherOptions,
  fetchTeachingAssignments,
  type TeachingFilter,
  updateAcademicYear,
  updateClassScheduleEntry,
  updateGrade,
  updateSection,
  updateSubject,
  updateTeachingAssignment,
} from './api';
import { assignStudentToSection, fetchStudents, type StudentFilter, unassignStudentFromSection } from '../students/api';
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

/** What follows the active year. */
const SHOWN_BY_YEAR = [m2Keys.all, cacheRoots.users, cacheRoots.reports];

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

export const useCreateAcademicYear = () => useChange(createAcademicYear, m2Keys.academicYears);
export const useUpdateAcademicYear = () => useChange(byId(updateAcademicYear), m2Keys.academicYears);
export const useDeleteAcademicYear = () => useChange(deleteAcademicYear, m2Keys.academicYears);
export const useActivateAcademicYear = () => useChange(activateAcademicYear, ...SHOWN_BY_YEAR);
export const useArchiveAcademicYear = () => useChange(archiveAcademicYear, ...SHOWN_BY_YEAR);

export const useCreateGrade = () => useChange(createGrade, ...ACADEMIC_LISTS);
export const useUpdateGrade = () => useChange(byId(updateGrade), ...ACADEMIC_LISTS);
export const useDeleteGrade = () => useChange(deleteGrade, ...ACADEMIC_LISTS);

export const useCreateSection = () => useChange(createSection, ...ACADEMIC_LISTS);
export const useUpdateSection = () => useChange(byId(updateSection), ...ACADEMIC_LISTS);
export const useDeleteSection = () => useChange(deleteSection, ...ACADEMIC_LISTS);

export const useCreateSubject = () =>
  useWrite(createSubject, {
    refreshes: [m2Keys.subjects],
    shows: (cache, subject) => showAdded(cache, m2Keys.subjects, subject),
  });
export const useUpdateSubject = () => useChange(byId(updateSubject), m2Keys.subjects);
export const useDeleteSubject = () => useChange(deleteSubject, m2Keys.subjects);

export const useCreateTeachingAssignment = () => useChange(createTeachingAssignment, m2Keys.allTeachingAssignments);
export const useUpdateTeachingAssignment = () =>
  useChange(byId(updateTeachingAssignment), m2Keys.allTeachingAssignments);
export const useDeleteTeachingAssignment = () => useChange(deleteTeachingAssignment, m2Keys.allTeachingAssignments);

export const useCreateClassSchedule = () =>
  useChange(createClassScheduleEntry, m2Keys.allClassSchedules, m2Keys.allTeachingAssignments);
export const useUpdateClassSchedule = () =>
  useChange(byId(updateClassScheduleEntry), m2Keys.allClassSchedules, m2Keys.allTeachingAssignments);
export const useDeleteClassSchedule = () => useChange(deleteClassScheduleEntry, m2Keys.allClassSchedules);

export const useAssignStudentToSection = () =>
  useChange(
    ({ studentId, toSectionId }: { studentId: string; toSectionId: string }) =>
      assignStudentToSection(studentId, toSectionId),
    m2Keys.allStudents,
  );
export const useUnassignStudentFromSection = () => useChange(unassignStudentFromSection, m2Keys.allStudents);

const useChange = <Input, Result>(change: (input: Input) => Promise<Result>, ...refreshes: QueryKey[]) =>
  useWrite(change, { refreshes });
